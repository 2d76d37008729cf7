using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>The fixed and the inserted events that belong together.</summary>
public sealed class DataCofigFixEvent
{
    public int id;
    public ConfigFixEvent? fixedEventData;
    public ConfigInsertedStageEvent? insertedEventData;
}
