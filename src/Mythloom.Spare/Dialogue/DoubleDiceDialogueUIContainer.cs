using Mythloom.Game.Save;

namespace Mythloom.Spare;

/// <summary>Shows the two stored dice of a stage event.</summary>
public sealed class DoubleDiceDialogueUIContainer() : StoredDiceDialogueUIContainer(2)
{
    protected override int[] ReadResult()
    {
        var pair = DataAPIController.GetData<Int2>(DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        return [pair.x, pair.y];
    }
}
