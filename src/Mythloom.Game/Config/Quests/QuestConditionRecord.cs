namespace Mythloom.Game.Config;

/// <summary>A condition under which a daily quest can be drawn.</summary>
public sealed class QuestConditionRecord
{
    public int id;
    public List<int> data = [];
    public ConditionExecuteType type;
}
