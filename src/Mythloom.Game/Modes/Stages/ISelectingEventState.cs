using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Offers the events of a stage and receives the player's choice.</summary>
public interface ISelectingEventState
{
    /// <summary>Called when the player chooses the event at this index.</summary>
    /// <returns>The changed entry if the offer stays open and must show it again.</returns>
    CurrentStageEventSelectionData? OnSelect(int index);
}
