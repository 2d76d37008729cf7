using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public sealed partial class CardBehaviorModifier
{
    public void Apply(ref CardExecutingInfo target, CardBehaviorData dataOwner, IUnit? owner, DeckIndex deck)
    {
        isActive = true;
        switch (modifierType)
        {
            case CardBehaviorModifierType.ChangeManaCost:
                if (IsOnMana(target) && !target.isSetMana) target.cost = AtLeast(target.cost + currentStack * Whole(0), target, dataOwner, owner);
                break;
            case CardBehaviorModifierType.MultiplyManaCost:
                if (IsOnMana(target) && !target.isSetMana) target.cost = AtLeast(target.cost * Number(0), target, dataOwner, owner);
                break;
            case CardBehaviorModifierType.SetManaCost:
                if (!IsOnMana(target)) break;
                // Of several, the lowest counts, so that their order doesn't matter.
                float set = AtLeast(Whole(0), target, dataOwner, owner);
                target.cost = target.isSetMana ? Math.Min(target.cost, set) : set;
                target.isSetMana = true;
                break;
            case CardBehaviorModifierType.LightingCharge:
                if (currentStack >= CardBehaviorData.LIGHTNING_CHARGE_FULL) target.executeTime++;
                break;
            case CardBehaviorModifierType.ChangeCardCostType:
                if (target.cost < 0 || target.costType != (CardCostType)Whole(0)) break;
                target.cost *= Whole(2);
                target.costType = (CardCostType)Whole(1);
                target.costModifier = Number(3);
                break;
            case CardBehaviorModifierType.AddexecuterTime:
                target.executeTime += currentStack;
                break;
            case CardBehaviorModifierType.AddCardEffect:
                isActive = target.Add((CardEffect)Whole(0));
                break;
            case CardBehaviorModifierType.AddCardType:
                if (deck == DeckIndex.InHand) target.Add((CardType)Whole(0));
                break;
            case CardBehaviorModifierType.HydroCharge:
                isActive = dataOwner.HydroChargeCount >= CardBehaviorData.HYDRO_CHARGE_FIRST_STAGE && target.Add(CardEffect.ActiveWhenDiscard);
                break;
            case CardBehaviorModifierType.RemoveCardEffect:
                isActive = target.Remove((CardEffect)Whole(0));
                break;
            case CardBehaviorModifierType.ChangeCardConsumeType:
                target.consumeType = (CardConsumeType)Whole(0);
                break;
            case CardBehaviorModifierType.LightingMaster:
                if (dataOwner.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID) >= Number(0))
                    target.cost = Math.Max(Floor(target, dataOwner), target.cost + CombatConfig.ConvertCost(target.costType, Whole(1)));
                break;
            case CardBehaviorModifierType.DynamicCost:
                if (target.cost >= 0 && !target.isSetMana) target.cost = currentStack;
                break;
            case CardBehaviorModifierType.Escalate:
                if (target.cost < 0) break;
                int played = (int)(owner?.GetCounter(CounterType.Turn, UnitCounterType.CardPlayed, PlayedKey(dataOwner.id)) ?? 0);
                target.cost += CombatConfig.ConvertCost(target.costType, played) * Whole(0, 1);
                dataOwner.IsEscalated = true;
                break;
            case CardBehaviorModifierType.ChangeManaCostByPercent:
                if (target.cost >= 0 && target.costType == (CardCostType)Whole(0))
                    target.cost = AtLeast(target.cost * (1 - Number(1) * currentStack), target, dataOwner, owner);
                break;
        }
    }

    /// <summary>The key under which a unit counts how often a card was played.</summary>
    public static int PlayedKey(Int2 id) => id.y == 0 ? id.x : id.x * 10 + id.y;

    /// <summary>False for a cost below 0: such a card spends all mana, so its price can't change.</summary>
    static bool IsOnMana(CardExecutingInfo info) => info.cost >= 0 && info.costType == CardCostType.Mana;

    static float AtLeast(float cost, CardExecutingInfo info, CardBehaviorData card, IUnit? owner) =>
        Math.Max(Math.Max(owner?.drawManager.MinimumManaCost ?? 0, Floor(info, card)), cost);

    /// <summary>The lowest price: an echo card never becomes free, unless the table says so.</summary>
    static int Floor(CardExecutingInfo info, CardBehaviorData card) => info.cardEffects.Contains(CardEffect.Echo) ? Math.Min(card.record!.cost, 1) : 0;

    float Number(int index, float missing = 0) => index < record.parameter.Count ? record.parameter[index] : missing;

    int Whole(int index, int missing = 0) => (int)Number(index, missing);
}
