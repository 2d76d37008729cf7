using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>Estimates what blue and yellow cards and effects are worth after the turn that the forecast covers, measured in plain attacks.</summary>
static class BlueAndYellowWorth
{
    /// <summary>The later value of one point of Earth Essence, and of one stack on the enemy that counts towards the ten needed for its effect.</summary>
    const float Essence = .5f, IceStack = .22f, WetStack = .17f, ParalysisStack = .3f;

    static readonly string Ice = Buff(BuffBehavior.FREEZE_BUFF_ID), Wet = Buff(BuffBehavior.WET_BUFF_ID), Paralysis = Buff(BuffBehavior.PARALYZE_ID);

    static readonly (string Key, float Worth)[] PassivesEachTurn =
    [
        (Passive(30103), .9f), (Passive(30201), .2f), (Passive(30202), .6f), (Passive(30203), 1.1f), (Passive(30204), .6f), (Passive(30302), 1),
        (Passive(40101), .5f), (Passive(40102), .7f), (Passive(40103), .3f), (Passive(40201), .7f), (Passive(40202), .3f), (Passive(40203), 1.3f),
        (Passive(40206), .55f), (Passive(40301), .7f), (Passive(40302), .7f), (Passive(40303), 1), (Passive(40401), .8f),
    ];

    static readonly (string Key, float Worth)[] BuffsEachTurn = [(Buff(40104), .6f), (Buff(40204), .1f), (Buff(40304), .3f)];

    /// <summary>Cards that roll dice, reveal the next cards, or create and change other cards.</summary>
    static readonly Dictionary<int, float> Cards = new()
    {
        [3014] = .8f, [3071] = .6f, [3023] = .25f, [3025] = .9f, [3026] = .2f, [3027] = .3f, [3037] = 1, [3038] = 1, [3043] = .5f, [3044] = .9f,
        [3045] = .3f, [3047] = .3f, [3048] = 1, [4013] = .6f, [4032] = 1.15f, [4033] = .3f, [4034] = .6f, [4035] = 1.2f, [4036] = .3f, [4040] = .8f,
        [4041] = .5f, [4042] = 2, [4044] = .3f, [4075] = 1, [4047] = .4f, [4048] = .25f, [4053] = .7f, [4055] = .4f, [4056] = .2f, [4058] = .4f,
        [4059] = .2f, [4061] = 3, [4062] = 1.4f, [4064] = 2.6f, [4065] = .3f,
    };

    public static float OfCards(CardBehaviorData[] line) => line.Sum(card => Cards.GetValueOrDefault(card.id.x));

    /// <summary>What the hero's effects are worth in each turn to come.</summary>
    public static float EachTurnOf(IUnit hero) => PassivesEachTurn.Sum(effect => hero.GetStackPassive(effect.Key) * effect.Worth)
        + BuffsEachTurn.Sum(effect => hero.GetStackBuff(effect.Key) * effect.Worth);

    /// <summary>What the other effects are worth.</summary>
    public static float OfEffects(IUnit hero, IUnit enemy)
    {
        // The effect of ten Ice is part of the forecast already, and they are removed afterwards.
        float laid = enemy.GetStackBuff(Ice) % 10 * IceStack + enemy.GetStackBuff(Wet) * WetStack + enemy.GetStackBuff(Paralysis) * ParalysisStack;
        return laid + hero.GetEnergy(CardCostType.EarthEssence) * Essence;
    }

    static string Passive(int id) => StringUtility.ToPassiveKey(id);

    static string Buff(int id) => StringUtility.ToBuffKey(id);
}
