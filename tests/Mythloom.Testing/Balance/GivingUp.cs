using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>Decides which cards the simulated player discards, and adds what these cards do then to the forecast, which doesn't know the choice.</summary>
public static class GivingUp
{
    static readonly int[] Discarding = [(int)ExecuterType.DiscardAllHand, (int)ExecuterType.DiscardAllHandMul, (int)ExecuterType.GlideByCard];

    static readonly int[] Removing =
    [
        (int)ExecuterType.BurnHandThenExecute, (int)ExecuterType.BurnHandThenExecuteByCount, (int)ExecuterType.BurnHandThenExecuteByColorCount,
        (int)ExecuterType.ActiveAllCardInHand, (int)ExecuterType.Glide,
    ];

    public static bool EmptiesHand(CardBehaviorData card) => Has(card, Discarding) || Has(card, Removing);

    /// <summary>Cards with the lowest value are discarded first: those made to be discarded, then curses, then the worst others.</summary>
    public static float KeepValue(CardBehaviorData card) => IsOffering(card) ? -20 : card.CardType.Contains(CardType.Cursed) ? -10 : CardTaste.Plain(card.id);

    /// <summary>Removes what a line gives up from <paramref name="left"/> and foretells its effects. False if too few cards are left.</summary>
    public static bool Foretell(IUnit hero, CardBehaviorData[] line, List<CardBehaviorData> left)
    {
        foreach (var card in line)
        {
            int count = EmptiesHand(card) ? left.Count : card.record!.requiredDiscardTime;
            if (count > left.Count) return false;
            if (count < 1) continue;
            List<CardBehaviorData> given = [.. left.OrderBy(KeepValue).Take(count)];
            given.ForEach(each => left.Remove(each));
            if (card.record!.modifyHandType == ModifyHandType.NormalDiscard && left.Count > 0) PlayForFree(hero, given.Where(IsOffering));
        }
        return true;
    }

    static void PlayForFree(IUnit hero, IEnumerable<CardBehaviorData> cards)
    {
        var chance = CombatController.instance.combatRNG;
        ulong state = chance.State;
        foreach (var card in cards) hero.drawManager.AddThenExecute(card.Clone(), isAuto: true);
        chance.State = state;
    }

    static bool IsOffering(CardBehaviorData card) => card.CardEffects.Contains(CardEffect.ActiveWhenDiscard);

    static bool Has(CardBehaviorData card, int[] kinds)
    {
        foreach (var step in card.record!.executerData)
        {
            if (kinds.Contains(step.id)) return true;
        }
        return false;
    }
}
