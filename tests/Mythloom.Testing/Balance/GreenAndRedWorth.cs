using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>Estimates what green, red and colourless cards and effects are worth after the turn that the forecast covers, measured in plain attacks.</summary>
static class GreenAndRedWorth
{
    /// <summary>Poison loses so many stacks each turn, and each takes this share of full Health.</summary>
    const float PoisonDecay = 2, PoisonShare = .01f;

    static readonly string Poison = Passive(1), Lead = StringUtility.ToBuffKey(10401);

    static readonly (string Key, float Worth)[] EachTurn =
    [
        (Passive(10301), .6f), (Passive(10302), 1), (Passive(10404), .8f), (Passive(10405), .15f), (Passive(10406), 1),
        (Passive(20201), .5f), (Passive(20401), 1.8f),
    ];

    static readonly (string Key, float Worth)[] Once = [(Passive(10403), -1.1f), (Passive(10407), 1), (Passive(10408), 1.1f), (Passive(20403), .38f)];

    /// <summary>Cards that change, draw or count other cards.</summary>
    static readonly Dictionary<int, float> Cards = new()
    {
        [13] = .6f, [15] = .2f, [19] = .6f, [20] = 1.8f, [21] = 1.2f, [23] = 1, [1007] = 1.6f, [1030] = .6f, [1031] = 1.2f, [1032] = 2.5f, [1037] = .6f,
        [1038] = 1, [1068] = 1.3f, [1072] = .6f, [2044] = .8f, [2045] = .35f, [2046] = 1.7f, [2047] = 1.5f, [2050] = .8f, [2051] = .2f,
        [2052] = .9f, [2054] = 1, [2055] = 3, [2056] = 1, [2057] = 1, [2059] = 1.5f, [2060] = 1, [2077] = 1.5f, [2081] = .5f,
        // Until two more cards are paid with Health, mana buys nothing, and a player who finds them too dear would end every turn at once.
        [2039] = -20,
    };

    /// <summary>Worth more when played early, because they can improve the cards after them.</summary>
    public static float OfCards(CardBehaviorData[] line) => line.Index().Sum(card => Cards.GetValueOrDefault(card.Item.id.x) * (1 - .05f * card.Index));

    /// <summary>What the hero's effects are worth in each turn to come.</summary>
    public static float EachTurnOf(IUnit hero) => EachTurn.Sum(effect => hero.GetStackPassive(effect.Key) * effect.Worth);

    /// <summary>What the other effects are worth.</summary>
    public static float OfEffects(IUnit hero, IUnit enemy, List<CardBehaviorData> left, float turns, float attack)
    {
        float once = Once.Sum(effect => hero.GetStackPassive(effect.Key) * effect.Worth) + hero.GetStackBuff(Lead) * .25f;
        return once + OwnPoison(hero, left, attack) + PoisonToCome(enemy, enemy.GetStackPassive(Poison), turns) / attack;
    }

    /// <summary>Poison on the hero is nearly worth a card if a card in hand can spend it; the rest costs Health.</summary>
    static float OwnPoison(IUnit hero, List<CardBehaviorData> left, float attack)
    {
        const float Spent = .12f, HealthInDamage = 1.5f;
        float stacks = hero.GetStackPassive(Poison);
        if (stacks == 0) return 0;
        float wanted = Math.Min(stacks, left.Where(card => card.CostType == CardCostType.Posion).Sum(card => card.Cost < 0 ? stacks : card.Cost));
        return wanted * Spent - PoisonToCome(hero, stacks - wanted, turns: 2) * HealthInDamage / attack;
    }

    static float PoisonToCome(IUnit unit, float stacks, float turns)
    {
        float sum = 0;
        // Poison added later slows the decrease, so only half of the normal decrease is used.
        for (; turns > 0 && stacks > 0; turns--, stacks -= PoisonDecay / 2) sum += stacks * Math.Min(turns, 1);
        return sum * PoisonShare * unit.unitHealthManager.MaxHp;
    }

    static string Passive(int id) => StringUtility.ToPassiveKey(id);
}
