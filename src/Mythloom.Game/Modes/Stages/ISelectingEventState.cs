using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Whoever offers the events of a stage and hears which one the player takes.</summary>
public interface ISelectingEventState
{
    /// <summary>The player takes the event at this place.</summary>
    /// <returns>The entry, changed, when the offer stays and shows it anew.</returns>
    CurrentStageEventSelectionData? OnSelect(int index);
}
