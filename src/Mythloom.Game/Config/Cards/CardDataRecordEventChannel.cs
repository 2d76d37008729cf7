namespace Mythloom.Game.Config;

public sealed class CardDataRecordEventChannel : EventChannel<ConfigCardDataRecord>;
