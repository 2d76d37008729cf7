using System.Globalization;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Effects;

/// <summary>A battle in the player's turn, for tests of single cards: set up the hand, play, and check what has changed.</summary>
sealed class Table : IDisposable
{
    readonly Arena _arena;
    Dictionary<string, float> _before = [];
    int _played;

    /// <param name="hero">By default Isis (Might 7, Element 10, Guard 10, Mending 8, Health 83), whose passives don't change her hits.</param>
    /// <param name="monster">By default the Straw Man, who has a lot of health.</param>
    public Table(int hero = 19, int monster = 1, params int[] skills)
    {
        _arena = new(hero, mainClass: 0) { Skills = skills };
        _arena.Begin(monster, deck: [.. Enumerable.Repeat(new Int2(1, 0), 20)]);
        RememberState();
    }

    public PlayerUnit Hero => _arena.Hero;

    public EnemyUnit Monster => _arena.Monster;

    public bool? IsWon => _arena.IsWon;

    public IEnumerable<string> Errors => _arena.Errors;

    /// <summary>Replaces the hand by these cards, and gives enough mana for all of them.</summary>
    public Table Hold(params int[] cards)
    {
        Hero.drawManager.RemoveHand();
        foreach (int card in cards) Hero.AddCardById(new Int2(card, 0), false, null);
        Hero.OnAddMana(20, default);
        RememberState();
        return this;
    }

    /// <summary>Plays the first card with this number in hand.</summary>
    public Table Play(int card)
    {
        int index = Hero.GetHand()!.FindIndex(held => held.id.x == card);
        Assert.True(_arena.Play(index), $"{card} can't be played");
        _played++;
        return this;
    }

    /// <summary>Makes the monster play a card during the player's turn.</summary>
    public Table Act(int card)
    {
        CardBehavior play = new();
        play.Init(TargetType.Enemy, new(new Int2(card, 0), Monster, DeckIndex.InHand), -1, 0, -1);
        play.OnExecute(default, isAuto: true, isPlayed: true, isFirstExecute: true);
        return this;
    }

    public Table Give(TargetType side, PassiveActiveEffect kind, int id, int stacks)
    {
        var unit = side == TargetType.Self ? (IUnit)Hero : Monster;
        if (kind == PassiveActiveEffect.ActivePassive) unit.passiveManager.InitPassive(Hero, id, stacks, EffectSource.General);
        else unit.passiveManager.InitBuff(id, stacks, EffectSource.General);
        RememberState();
        return this;
    }

    /// <summary>Ends the turn and runs the monster's turn until the player can act again.</summary>
    public Table EndTurn()
    {
        _arena.EndTurn();
        return this;
    }

    /// <summary>Remembers the current state. <see cref="Changes"/> compares with it.</summary>
    public void RememberState() => _before = Now();

    /// <summary>
    /// "monster -7, mana -1, hand 1, monster's buff 4 3": everything that differs since the last look. Cards that were played aren't missed in hand.
    /// </summary>
    /// <param name="aside">Changes to leave out.</param>
    public string Changes(params string[] aside)
    {
        var now = Now();
        return string.Join(", ", now.Keys.Union(_before.Keys).Except(aside)
            .Select(key => (key, change: now.GetValueOrDefault(key) - _before.GetValueOrDefault(key)))
            .Where(each => MathF.Abs(each.change) > 0.001f)
            .Select(each => string.Create(CultureInfo.InvariantCulture, $"{each.key} {each.change:0.##}")));
    }

    public void Dispose() => _arena.Dispose();

    Dictionary<string, float> Now()
    {
        Dictionary<string, float> now = new()
        {
            ["monster"] = Monster.unitHealthManager.CurrentHP,
            ["shell"] = Monster.armorManager.CurrentBlock,
            ["health"] = Hero.unitHealthManager.CurrentHP,
            ["block"] = Hero.armorManager.CurrentBlock,
            ["mana"] = Hero.GetEnergy(CardCostType.Mana),
            ["hand"] = Hero.drawManager.CardNumber + _played,
        };
        foreach (var unit in new UnitIngame[] { Hero, Monster })
        {
            string whose = unit == Hero ? "" : "monster's ";
            (var passives, var buffs) = unit.passiveManager.GetCurrent();
            foreach (var passive in passives.Values) now[$"{whose}passive {passive.id}"] = passive.CurrentStack;
            foreach (var buff in buffs.Values) now[$"{whose}buff {buff.id}"] = buff.CurrentStack;
        }
        return now;
    }
}
