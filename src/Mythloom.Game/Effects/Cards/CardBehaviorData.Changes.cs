using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// Changes to the card: modifiers, gems, transformation, and what turns and plays do to it.
public sealed partial class CardBehaviorData
{
    public void AddMod(int id, int stack) => AddMod(ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(id)!, stack);

    public void AddMod(ConfigCardBehaviorModifierRecord rc, int stack)
    {
        IsDirty = true;
        if (rc.id == LIGHTNING_CHARGE_ID && HydroChargeCount >= HYDRO_CHARGE_FIRST_STAGE) stack *= 2;
        var mod = Find(rc.id);
        // Stacks that would exceed the limit are refused entirely, unless they reach it by themselves.
        if (mod is not null && rc.maxStack > stack && mod.currentStack + stack > rc.maxStack) return;
        int before = mod?.currentStack ?? 0;
        if (mod is null) mods.Add(mod = new(rc, stack));
        else mod.AddModStack(stack);
        if (rc.modifierType == CardBehaviorModifierType.LightingCharge)
            owner?.Ledger.ReportInRun(TaskType.NumberOfLightningChargeInCard, mod.currentStack - before);
        CountHydroCharges(mod);
        Refresh();
    }

    [UnusedByGame]
    public void AddMod(CardBehaviorModifier mod)
    {
        IsDirty = true;
        if (!mods.Contains(mod)) mods.Add(mod);
        CountHydroCharges(mod);
        Refresh();
    }

    /// <summary>Adds modifiers without recalculating the card.</summary>
    [UnusedByGame]
    public void AddMods(List<CardBehaviorModifier> additionalMods)
    {
        IsDirty = true;
        foreach (var mod in additionalMods)
        {
            if (mods.Contains(mod)) continue;
            mods.Add(mod);
            CountHydroCharges(mod);
        }
    }

    public void MulMod(int id, float mul)
    {
        IsDirty = true;
        if (Find(id) is not { } mod) return;
        if (mod.MulStack(mul)) CountHydroCharges(mod);
        else mods.Remove(mod);
        Refresh();
    }

    /// <summary>Removes a modifier without recalculating the card.</summary>
    public void RemoveMod(int idMod) => IsDirty = Find(idMod) is { } mod && mods.Remove(mod);

    /// <summary>Does nothing when the card has a gem already.</summary>
    public void AddGem(int id)
    {
        if (gems.Count > 0) return;
        gems.Add(new(id));
        IsDirty = true;
        Refresh();
    }

    public void Transform(ConfigCardDataRecord record)
    {
        this.record = record;
        IsDirty = true;
        IsEcho = IsEscalated = false;
        IsDynamicCost = IsDynamicValue = -1;
        defaultMod = null;
        if (owner is not null) InitDefaultMod(-1, -1);
        Refresh();
    }

    public void Transform(Int2 id)
    {
        if (id != this.id && ConfigController.ConfigCardData.GetRecordByKeySearch(id) is { } record) Transform(record);
    }

    /// <summary>Turns the card into the one that a modifier has picked for it. False when none is waiting.</summary>
    public bool TryTransform()
    {
        if (NeededToTransformTo.x < 1) return false;
        Transform(NeededToTransformTo);
        NeededToTransformTo = Int2.Zero;
        return true;
    }

    public void SetListener(CardDataUIListerner? listener)
    {
        listerner = listener;
        if (CostType == CardCostType.HP && owner is not null) OnHPChanged(0, owner.unitHealthManager.GetCurrentHPPercent());
    }

    /// <summary>Called just before the card is played automatically.</summary>
    public void SetAutoActive()
    {
        if (owner is null || owner.GetStackBuff(AutomaticCardsKey) < 1) return;
        IsDirty = true;
        cardExecutingInfo.executeTime--;
    }

    /// <summary>Called when the card was drawn, or created in the hand or a pile.</summary>
    public void OnAdded()
    {
        RollIfUnset(IsDynamicCost);
        RollIfUnset(IsDynamicValue);
        foreach (var mod in defaultMod ?? []) PickTransformation(mod);
        if (NeededToTransformTo.x == 0)
        {
            foreach (var mod in mods) PickTransformation(mod);
        }
        GetCardExecuterInfo(isFirstTime: true);
    }

    public void OnSwapPipe(DeckIndex index)
    {
        if (deckIndex == index) return;
        listerner = null;
        IsDirty = true;
        IsEcho = false;
        deckIndex = index;
        lifeTime = 0;
        RemoveMods(CardModifyRemoveType.OnSwapPile);
        GetCardExecuterInfo(isFirstTime: true);
    }

    /// <summary>Called for cards in hand. Returns true when the card's view must be redrawn or the card is about to transform.</summary>
    public bool OnStartTurn()
    {
        IsDirty |= IsEscalated || MinimumCost != MinimumCost.None;
        foreach (var mod in defaultMod ?? [])
        {
            if (PickTransformation(mod)) return true;
        }
        foreach (var mod in mods)
        {
            if (PickTransformation(mod)) return true;
        }
        Refresh();
        return IsDirty;
    }

    /// <summary>Called for cards in hand.</summary>
    public void OnEndTurn()
    {
        lifeTime++;
        foreach (var mod in mods)
        {
            if (mod.record.lifeTimeType == StatModLifeTimeType.EndPhase && mod.currentStack > 0) mod.currentStack--;
        }
        Refresh();
    }

    /// <summary>Called after the card was played.</summary>
    public void OnExecuted()
    {
        RemoveMods(CardModifyRemoveType.OnExecute);
        Refresh();
    }

    public void SetDynamicValue(int cost, int value)
    {
        if (IsDynamicCost >= 0) defaultMod![IsDynamicCost].currentStack = (int)(cardExecutingInfo.cost = cost);
        if (IsDynamicValue >= 0 && defaultMod![IsDynamicValue].currentStack != value)
        {
            defaultMod[IsDynamicValue].currentStack = value;
            IsNeedToRefreshDes = true;
        }
        IsDirty = true;
    }

    public void RerollDynamicCost() => Reroll(IsDynamicCost);

    public void RerollDynamicValue() => Reroll(IsDynamicValue);

    public void SetDynamicValueAsTheirRange(bool isHighest)
    {
        if (IsDynamicCost >= 0)
        {
            cardExecutingInfo.cost = SetToEnd(IsDynamicCost, isHighest);
            IsDirty = true;
        }
        if (IsDynamicValue >= 0)
        {
            SetToEnd(IsDynamicValue, isHighest);
            IsNeedToRefreshDes = IsDirty = true;
        }
        if (IsDirty) Refresh();
    }

    /// <summary>Modifiers that every copy of the card has, with their saved rolls. In hand, missing rolls are made now.</summary>
    void InitDefaultMod(int dynamicCost, int dynamicValue)
    {
        if (record is not { defaultCardMod: { Length: > 0 } built }) return;
        defaultMod = new CardBehaviorModifier[built.Length];
        for (int i = 0; i < built.Length; i++)
        {
            var mod = defaultMod[i] = new(built[i].x, 1);
            CountHydroCharges(mod);
            if (mod.modifierType is not (CardBehaviorModifierType.DynamicCost or CardBehaviorModifierType.DynamicValue)) continue;
            bool isCost = mod.modifierType == CardBehaviorModifierType.DynamicCost;
            if (isCost) IsDynamicCost = i;
            else IsDynamicValue = i;
            mod.currentStack = isCost ? dynamicCost : dynamicValue;
            if (deckIndex == DeckIndex.InHand && mod.currentStack < 0) Roll(mod);
        }
    }

    /// <summary>Outside a battle a card shows only values that were rolled already.</summary>
    void InitRolledMod(int dynamicCost, int dynamicValue)
    {
        List<CardBehaviorModifier> rolled = [];
        foreach (var built in record?.defaultCardMod ?? [])
        {
            CardBehaviorModifier mod = new(built.x, 1);
            if (mod.modifierType == CardBehaviorModifierType.DynamicCost)
            {
                IsDynamicCost = rolled.Count;
                mod.currentStack = dynamicCost;
                rolled.Add(mod);
            }
            else if (mod.modifierType == CardBehaviorModifierType.DynamicValue)
            {
                IsDynamicValue = rolled.Count;
                mod.currentStack = dynamicValue;
                rolled.Add(mod);
            }
        }
        defaultMod = [.. rolled];
    }

    void CountHydroCharges(CardBehaviorModifier mod)
    {
        if (mod.ID == HYDRO_CHARGE_ID) HydroChargeCount = mod.currentStack;
    }

    void RemoveMods(CardModifyRemoveType moment)
    {
        for (int i = mods.Count - 1; i >= 0; i--)
        {
            if (mods[i].record.cardModifyRemoveType == moment) mods.RemoveAt(i);
        }
    }

    /// <summary>Picks the card that this one turns into. False if the modifier doesn't transform cards, or there is no other card.</summary>
    bool PickTransformation(CardBehaviorModifier mod)
    {
        if (mod.modifierType != CardBehaviorModifierType.TransformIntoOther) return false;
        var ids = mod.Params;
        List<Int2> others = [];
        for (int i = 0; i + 1 < ids.Count; i += 2)
        {
            Int2 other = new((int)ids[i], (int)ids[i + 1]);
            if (other != id) others.Add(other);
        }
        if (others.Count == 0) return false;
        NeededToTransformTo = others[CombatController.instance.combatRNG.Next(0, others.Count)];
        return true;
    }

    void RollIfUnset(int slot)
    {
        if (slot < 0 || defaultMod![slot].currentStack >= 0) return;
        Roll(defaultMod[slot]);
        IsDirty = true;
    }

    void Reroll(int slot)
    {
        if (slot < 0) return;
        int before = defaultMod![slot].currentStack;
        Roll(defaultMod[slot]);
        IsDirty |= defaultMod[slot].currentStack != before;
    }

    int SetToEnd(int slot, bool isHighest) => defaultMod![slot].currentStack = (int)defaultMod[slot].Params[isHighest ? 1 : 0];

    static void Roll(CardBehaviorModifier mod) =>
        mod.currentStack = CombatController.instance.combatRNG.Next((int)mod.Params[0], (int)mod.Params[1] + 1);
}
