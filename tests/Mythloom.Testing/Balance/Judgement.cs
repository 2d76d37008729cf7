using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Rates the situation after a line of play and the enemy's answer, in points of the hero's health. The weights were chosen by which values win most.
/// Changing them changes the results of all surveys, although the game stays the same.
/// </summary>
public sealed class Judgement
{
    const float Decided = 1000;

    /// <summary>How much health each remaining point of the enemy's health will cost the hero.</summary>
    const float Wound = .35f;

    /// <summary>Values measured in plain attacks: a whole turn, a point of mana, the souls of a card, a drawn card, and the first card left in hand.</summary>
    const float Turn = 3, Mana = 1.4f, Souls = .07f, Drawn = .3f, Held = .7f;

    /// <summary>The factor for each further card in hand, and for a card drawn when the mana is spent.</summary>
    const float Crowding = .75f, Late = .4f;

    /// <summary>How much faster a battle ends than the effects that act every turn would end it by themselves.</summary>
    const float Hurry = 1.25f;

    const int Flashover = 3001, Loop = 1033, Updraft = 1002;

    static readonly string Burn = Passive(1501), Braced = Passive(20101);
    static readonly string Mark = Buff(4), Terror = Buff(7), Fury = Buff(11), Dodge = Buff(29), Nest = Buff(10102);

    /// <summary>Effects that act every turn: the value of one stack per remaining turn, in plain attacks.</summary>
    static readonly (string Key, float Worth)[] Engines =
        [(Passive(12), .2f), (Passive(10103), 1.1f), (Passive(20103), .6f), (Passive(30401), .9f), (Passive(30402), 1.2f)];

    readonly List<CardBehaviorData> _hand = Real.GetHand()!;
    readonly float _mana = Real.GetEnergy(CardCostType.Mana);
    readonly float _attack = Math.Max(Real.GetStatValue(StatType.PhysicalPower), Real.GetStatValue(StatType.ElementalPower));

    static PlayerUnit Real => CombatController.instance.playerUnit;

    static PredictionManager Forecast => PredictionManager.instance;

    static IUnit Hero => Forecast.GetUnitSelfOf(TargetType.Self);

    static IUnit Enemy => Forecast.GetUnitSelfOf(TargetType.Enemy);

    /// <summary>Null for a line that can't be paid.</summary>
    public Line? Of(CardBehaviorData[] cards)
    {
        if (!Forecast.SimulateCards(cards)) return null;
        float mana = Hero.GetEnergy(CardCostType.Mana);
        List<CardBehaviorData> left = [.. _hand];
        foreach (var card in cards) left.Remove(card);
        if (!GivingUp.Foretell(Hero, cards, left)) return null;
        // What the enemy's hits would give doesn't count, because it is never worth being hit for.
        float fury = Hero.GetStackBuff(Fury);
        if (Health(Enemy) > 0 && Health(Hero) > 0) Forecast.SimulateEnemyTurn(left);
        if (Health(Hero) > 0 && Health(Enemy) <= 0) return new(cards, mana, Decided + Health(Hero), Decided + Health(Hero), IsWon: true);

        float toCome = Guarded()
            + (OfEffects(left, fury) + OfCards(cards, left) + GreenAndRedWorth.OfCards(cards) + BlueAndYellowWorth.OfCards(cards)) * _attack;
        float worth = Health(Hero) + (toCome - Health(Enemy)) * Wound - (Health(Hero) > 0 ? 0 : Decided);
        return new(cards, mana, worth, worth + mana * Mana * _attack * Wound, IsWon: false);
    }

    static string Passive(int id) => StringUtility.ToPassiveKey(id);

    static string Buff(int id) => StringUtility.ToBuffKey(id);

    static float Health(IUnit unit) => unit.unitHealthManager.CurrentHP;

    /// <summary>The Block that remains for the next turn, minus the damage from the hero's own fire.</summary>
    static float Guarded() => (Hero.GetStackPassive(Braced) > 0 ? Hero.armorManager.CurrentBlock : 0) - Hero.GetStackPassive(Burn) * 2;

    static float Draws(CardBehaviorData card)
    {
        if (card.id.x is Loop or Updraft) return 1;
        float draws = 0;
        foreach (var step in card.record!.executerData)
        {
            if (step is { id: (int)ExecuterType.Draw, idCondition: 0 }) draws += step.parameters.parameters[0];
        }
        return draws;
    }

    /// <summary>The remaining value of both sides' effects, in plain attacks.</summary>
    float OfEffects(List<CardBehaviorData> left, float fury)
    {
        float eachTurn = fury * Turn * .1f + Engines.Sum(engine => Hero.GetStackPassive(engine.Key) * engine.Worth)
            + GreenAndRedWorth.EachTurnOf(Hero) + BlueAndYellowWorth.EachTurnOf(Hero);
        // Strong effects shorten the battle. If they didn't, their value would grow with the enemy's health, and the player would stop attacking.
        float turns = Math.Max(Health(Enemy) / (Math.Max(Turn, eachTurn * Hurry) * _attack), 1);
        float marked = Math.Min(Enemy.GetStackBuff(Mark), turns) * Turn * .25f;
        // An enemy's Dodge costs an attack. Otherwise the player would never begin to attack, because the first hit seems to do nothing.
        float once = Hero.GetStackBuff(Dodge) * 2 - Enemy.GetStackBuff(Dodge) + Hero.GetStackBuff(Nest) * Drawn - Enemy.GetStackBuff(Terror) * .3f;
        float eachBurn = Math.Min(turns - .5f, 4) * .1f + (_hand.Exists(card => card.id.x == Flashover) ? .4f : .2f);
        return eachTurn * (turns - .5f) + marked + once + Enemy.GetStackPassive(Burn) * eachBurn
            + GreenAndRedWorth.OfEffects(Hero, Enemy, left, turns, _attack) + BlueAndYellowWorth.OfEffects(Hero, Enemy);
    }

    /// <summary>The value of the cards that the line draws or leaves in hand, in plain attacks.</summary>
    float OfCards(CardBehaviorData[] line, List<CardBehaviorData> left)
    {
        float worth = line.Length * Souls, mana = _mana, held = left.Count(card => !card.CardType.Contains(CardType.Cursed));
        foreach (var card in line)
        {
            if (card.CostType == CardCostType.Mana) mana -= card.GetCost();
            float draws = Draws(card);
            held += draws;
            worth += draws * Drawn * (mana > 0 ? 1 : Late);
        }
        return worth + Held * (1 - MathF.Pow(Crowding, held)) / (1 - Crowding);
    }
}
