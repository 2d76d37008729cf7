using Mythloom.Game.Config;

namespace Mythloom.Spare;

public sealed class CardDataRecordEventChannel : EventChannel<ConfigCardDataRecord>;
