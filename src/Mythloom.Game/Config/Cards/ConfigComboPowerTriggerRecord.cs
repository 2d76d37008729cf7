namespace Mythloom.Game.Config;

/// <summary>What happens when souls of one colour reach a mark.</summary>
public sealed class ConfigComboPowerTriggerRecord
{
    public int id;
    public int milestone;
    public List<ExecuterTargetData> executerData = [];
}
