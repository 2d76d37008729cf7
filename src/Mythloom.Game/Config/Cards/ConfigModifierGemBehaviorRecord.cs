namespace Mythloom.Game.Config;

/// <summary>One thing a gem does to its card.</summary>
public sealed class ConfigModifierGemBehaviorRecord
{
    public int id;
    public ModifierGemType modifierGemType;
    [NumbersOf(nameof(modifierGemType))] public List<float> parameters = [];
    public List<ExecuterTargetData> executerData = [];
}
