namespace Mythloom.Game.Config;

/// <summary>What must hold for a daily quest to be drawn.</summary>
public sealed class QuestConditionRecord
{
    public int id;
    public List<int> data = [];
    public ConditionExecuteType type;
}
