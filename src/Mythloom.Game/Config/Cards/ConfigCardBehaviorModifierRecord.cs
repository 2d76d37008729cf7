namespace Mythloom.Game.Config;

/// <summary>A change that a card can carry while it is in play.</summary>
public sealed class ConfigCardBehaviorModifierRecord
{
    public int id;
    public CardBehaviorModifierType modifierType;
    [NumbersOf(nameof(modifierType))] public List<float> parameter = [];
    public StatModLifeTimeType lifeTimeType;
    public int maxStack;

    /// <summary>Negative for harmful modifiers, positive for helpful ones.</summary>
    public int affectivity;
    public CardModifyRemoveType cardModifyRemoveType;
    public bool isShowIcon;
}
