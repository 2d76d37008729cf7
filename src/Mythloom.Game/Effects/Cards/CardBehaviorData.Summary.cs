using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// Calculates the card's current cost, keywords and other values.
public sealed partial class CardBehaviorData
{
    /// <summary>A list for sorting modifiers, kept so that each calculation needn't create one.</summary>
    static List<ICardModifier>? _spare;

    /// <summary>The modifiers of the whole hand that affect this card. They are shared by its cards, so they only know about the last one.</summary>
    readonly List<ICardModifier> _handModifiers = [];

    /// <summary>Recalculates the card.</summary>
    public void Refresh() => GetCardExecuterInfo(isFirstTime: false);

    void GetCardExecuterInfo(bool isFirstTime)
    {
        if (record is null) return;
        var before = cardExecutingInfo;
        cardExecutingInfo = new(record);
        if (owner is null)
        {
            ApplyModifiers(null);
            foreach (var gem in gems) gem.Apply(ref cardExecutingInfo);
            IsDirty = false;
        }
        else
        {
            bool wasPlayable = IsPlayable;
            var minimumBefore = MinimumCost;
            ApplyModifiers(owner);
            foreach (var gem in gems) gem.Apply(ref cardExecutingInfo);
            ApplyMinimumCost(owner);
            if (deckIndex == DeckIndex.InHand && CostType == CardCostType.HP) CheckHealth();
            IsEcho |= CardEffects.Contains(CardEffect.Echo);
            IsPlayable = owner.IsPlayable(this);
            IsDirty = !isFirstTime && (IsDirty || !cardExecutingInfo.LooksLike(before)) || IsPlayable != wasPlayable || MinimumCost != minimumBefore
                || cardExecutingInfo.executeTime != 1;
        }
        if (CostType != CardCostType.HP) SetCostMod();
    }

    /// <summary>Raises the cost to the minimum that the cards played this turn demand, even if the card spends all energy.</summary>
    void ApplyMinimumCost(IUnit unit)
    {
        MinimumCost = MinimumCost.None;
        IsFree = Cost <= 0 && OwnCost(unit) <= 0;
        if (deckIndex != DeckIndex.InHand) return;
        var (mana, rule) = HandRules.LeastCost(unit, this, IsFree);
        int least = CombatConfig.ConvertCost(CostType, mana);
        if (least <= Math.Max(Cost, 0)) return;
        cardExecutingInfo.cost = least;
        MinimumCost = rule;
    }

    /// <summary>The cost without the discounts that other cards and effects have given it.</summary>
    float OwnCost(IUnit unit)
    {
        if (mods.Count == 0 && _handModifiers.Count == 0) return Cost;
        CardExecutingInfo own = new(record!);
        for (int i = 0; i < (defaultMod?.Length ?? 0); i++)
        {
            if (IsInForce(record!.defaultCardMod[i].y, unit)) defaultMod![i].Apply(ref own, this, unit, deckIndex);
        }
        foreach (var gem in gems) gem.Apply(ref own);
        return own.cost;
    }

    void SetCostMod()
    {
        int baseCost = IsDynamicCost >= 0 ? GetDefaultModStackByIndex(IsDynamicCost) : record!.cost;
        cardExecutingInfo.costMod = Math.Sign(baseCost - Cost);
    }

    /// <summary>Sorted by type with the rolled cost first, so that the order in which they were added doesn't matter.</summary>
    void ApplyModifiers(IUnit? owner)
    {
        _handModifiers.Clear();
        if (mods.Count == 0 && defaultMod is null && (owner is null || deckIndex != DeckIndex.InHand || owner.globalCardModifiers.Count == 0)) return;

        var sorted = _spare ?? [];
        _spare = null;
        foreach (var mod in mods)
        {
            // A modifier that has run out stays on the card until the card moves, but has no effect.
            mod.isActive = mod.currentStack > 0 || mod.record.lifeTimeType != StatModLifeTimeType.EndPhase;
            if (mod.isActive) Insert(sorted, mod);
        }
        if (owner is not null && deckIndex == DeckIndex.InHand)
        {
            foreach (var mod in owner.globalCardModifiers) Insert(sorted, mod);
        }
        for (int i = 0; i < (defaultMod?.Length ?? 0); i++)
        {
            if (owner is null || IsInForce(record!.defaultCardMod[i].y, owner)) Insert(sorted, defaultMod![i]);
        }
        foreach (var mod in sorted) mod.Apply(ref cardExecutingInfo, this, owner, deckIndex);
        if (owner is not null && deckIndex == DeckIndex.InHand) _handModifiers.AddRange(owner.globalCardModifiers.Where(static mod => mod.IsActive));
        sorted.Clear();
        _spare = sorted;
    }

    bool IsInForce(int condition, IUnit owner) =>
        condition <= 0 || ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(condition) is { } asked &&
        CheckCondition.CheckConditionExecuter(owner.self, this, asked, false, false, -1);

    static void Insert(List<ICardModifier> sorted, ICardModifier mod)
    {
        int at = sorted.Count;
        while (at > 0 && Order(sorted[at - 1]) > Order(mod)) at--;
        sorted.Insert(at, mod);
    }

    static int Order(ICardModifier mod) => mod.modifierType == CardBehaviorModifierType.DynamicCost ? int.MinValue : (int)mod.modifierType;

    /// <summary>
    /// Called with the owner's old and new Health in percent, which is too rough to tell what can be paid. With a certain modifier, cards in hand cost Block
    /// instead while Health is too low to pay.
    /// </summary>
    public void OnHPChanged(float old, float current)
    {
        // Cards whose own cost is Block keep it.
        if (deckIndex != DeckIndex.InHand || record!.costType == CardCostType.Block) return;
        if (CostType is CardCostType.HP or CardCostType.Block) CheckHealth();
    }

    void CheckHealth()
    {
        if (BlockForHealth() is not { } mod) return;
        // In points and with the last one left, as it will be paid.
        bool isEnough = owner!.GetEnergy(CardCostType.HP) >= GetCost();
        if (isEnough == (CostType == CardCostType.HP)) return;
        cardExecutingInfo.costType = isEnough ? CardCostType.HP : CardCostType.Block;
        cardExecutingInfo.costModifier = isEnough ? 1 : mod.Params[0];
        listerner?.OnCostTypeChange();
    }

    ICardModifier? BlockForHealth()
    {
        foreach (var mod in mods)
        {
            if (mod.modifierType == CardBehaviorModifierType.UseArmorInsteadOfHealth) return mod;
        }
        foreach (var mod in owner?.globalCardModifiers ?? [])
        {
            if (mod.modifierType == CardBehaviorModifierType.UseArmorInsteadOfHealth) return mod;
        }
        return null;
    }
}
