using Mythloom.Game.Save;

namespace Mythloom.Spare;

/// <summary>Shows the stored die of a stage event.</summary>
public sealed class GamblerDialogueUIContainer() : StoredDiceDialogueUIContainer(1)
{
    /// <summary>If it is 1 to 6, it is shown instead of the stored value.</summary>
    public int actorID { get; set; }

    protected override int[] ReadResult() =>
        [actorID is >= 1 and <= 6 ? actorID : DataAPIController.GetData<int>(DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER)];
}
