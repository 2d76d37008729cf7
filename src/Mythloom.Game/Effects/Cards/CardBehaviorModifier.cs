using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>One modifier with its stacks, on one card or on a whole hand.</summary>
public sealed partial class CardBehaviorModifier : IEffect, ICardModifier, ICloneable
{
    public readonly ConfigCardBehaviorModifierRecord record;

    /// <summary>For a rolled cost or value the rolled number, -1 before the roll.</summary>
    public int currentStack;

    /// <summary>True if it affected the card in the last calculation, so the description must mention it.</summary>
    public bool isActive = true;

    public CardBehaviorModifier(int id, int stack) : this(ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(id)!, stack) { }

    public CardBehaviorModifier(ConfigCardBehaviorModifierRecord record, int stack)
    {
        this.record = record;
        currentStack = stack;
    }

    public int ID => record.id;

    public int CurrentStack { get => currentStack; set => currentStack = value; }

    public int CurrentCooldown => 0;

    public int MaxStack => record.maxStack;

    public string EffectID => "card_mod_" + ID;

    public string KeyLocalize => EffectID;

    public int Affectivity => record.affectivity;

    public bool IsStackable => true;

    public bool IsCleanable => false;

    public bool IsShowIcon => true;

    public string? KeyIcon => null;

    public bool IsIconActive => true;

    public CardBehaviorModifierType modifierType => record.modifierType;

    public bool IsDirty => false;

    public IReadOnlyList<float> Params => record.parameter;

    string ICardModifier.ID => ID.ToString();

    bool ICardModifier.IsActive => isActive;

    public void AddModStack(int stack) => SetStack(currentStack + stack);

    /// <summary>Returns false when no stack is left.</summary>
    public bool MulStack(float mul)
    {
        SetStack(UtilitiesFunction.IntValue(currentStack * mul));
        return currentStack > 0;
    }

    public void SetStack(int stack) => currentStack = MaxStack >= 1 ? Math.Min(stack, MaxStack) : stack;

    /// <summary>Returns true when no stack is left.</summary>
    public bool RemoveModStack(int stack) => (currentStack -= stack) < 1;

    public bool OnCheckStack(StatModLifeTimeType lifeTimeType) =>
        lifeTimeType == record.lifeTimeType ? RemoveModStack(1) : lifeTimeType == StatModLifeTimeType.EndPhase && IsOtherPriceForNextCards;

    /// <summary>
    /// Whether the next cards are paid with something other than mana. This ends with the turn as well, or a hand that can't pay that way could be stuck for
    /// good.
    /// </summary>
    bool IsOtherPriceForNextCards => record.lifeTimeType == StatModLifeTimeType.UseTime
        && modifierType is CardBehaviorModifierType.ChangeCardCostType or CardBehaviorModifierType.UseArmorInsteadOfHealth;

    public CardBehaviorModifierData ToData() => new(ID, currentStack);

    public CardBehaviorModifier Clone() => (CardBehaviorModifier)MemberwiseClone();

    object ICloneable.Clone() => Clone();

    public bool Transform(int to) => true;

    public string GetStackText(float stack) => "";

    public void AddSource(EffectSource source) { }

    public void RemoveSource(EffectSource source) { }

    public IReadOnlyList<EffectStackData>? GetRawData() => null;

    public IEffectLocalizeData? GetIconData() => null;

    public override string ToString() => $"{EffectID} {modifierType} stack: {currentStack}";
}
