namespace Mythloom.Game.Config;

/// <summary>What happens when the souls of one colour reach a threshold.</summary>
public sealed class ConfigComboPowerTriggerRecord
{
    public int id;
    public int milestone;
    public List<ExecuterTargetData> executerData = [];
}
