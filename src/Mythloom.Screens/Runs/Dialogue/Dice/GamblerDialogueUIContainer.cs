using Mythloom.Game.Save;

namespace Mythloom.Screens.Dialogue;

/// <summary>Shows the single die that a stage event has stored.</summary>
public sealed class GamblerDialogueUIContainer() : StoredDiceDialogueUIContainer(1)
{
    /// <summary>From 1 to 6 it is shown in place of the stored value.</summary>
    public int actorID { get; set; }

    protected override int[] ReadResult() =>
        [actorID is >= 1 and <= 6 ? actorID : DataAPIController.GetData<int>(DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER)];
}
