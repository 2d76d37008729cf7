using System.Globalization;
using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>In a battle, the tooltips of skills and effects name numbers, and these come true.</summary>
public sealed partial class ExplainedNumberTests : IDisposable
{
    /// <summary>Lasts for a battle, so that nothing interrupts the effects.</summary>
    const int StrawMan = 1;

    readonly SeenBattle _battle = new(hero: 19, mainClass: 304);

    float Health => _battle.Arena.Monster.unitHealthManager.CurrentHP + _battle.Arena.Monster.armorManager.CurrentBlock;

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_skill_says_how_much_damage_it_deals()
    {
        const int Strike = 111;
        _battle.Arena.Skills = [Strike];
        _battle.Arena.Begin(StrawMan);
        var skill = InSight.Seen<SkillUIContainer>().First();
        _battle.Player.RestOn(skill.ScreenPlace, 1);
        float said = Damage(InSight.Words()), before = Health;
        skill.OnActive();
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        Assert.InRange(before - Health, said - .6f, said + .6f);
    }

    /// <summary>Burn is as strong as the hero who laid it, and the text names the share of one stack.</summary>
    [Fact]
    public void An_effect_says_how_much_damage_each_stack_deals()
    {
        const int Burn = 1501, Stacks = 4;
        _battle.Arena.Begin(StrawMan);
        _battle.Arena.Monster.passiveManager.InitPassive(_battle.Arena.Hero, Burn, Stacks, EffectSource.General);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        float said = Damage([_battle.View.EnemyPanel.Effects.Icons[^1].Tooltip.ContentText]), before = Health;
        _battle.Arena.EndTurn();
        _battle.Arena.WaitForPlayer();
        Assert.InRange(before - Health, Stacks * (said - .06f), Stacks * (said + .06f));
    }

    /// <summary>The Straw Man has no Element, and would lay a Burn that does nothing.</summary>
    [Fact]
    public void Burn_that_the_hero_has_from_himself_is_as_strong_as_he_is()
    {
        const int Burn = 1501, Stacks = 4, Fury = 11;
        _battle.Arena.Begin(StrawMan);
        var hero = _battle.Arena.Hero;
        hero.passiveManager.InitPassive(hero, Burn, Stacks, EffectSource.General);
        hero.passiveManager.InitBuff(Fury, Stacks, EffectSource.General);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        float said = Damage([_battle.View.PlayerPanel.Effects.Icons.Single(icon => icon.LocalizeID == "burn").Tooltip.ContentText]);
        Assert.Equal(hero.GetStatValue(StatType.ElementalPower) / 10, said, .06f);
    }

    [Fact]
    public void An_effect_that_heals_less_than_one_says_so()
    {
        const int FiveStones = 701711;
        _battle.Arena.Begin(StrawMan);
        var hero = _battle.Arena.Hero;
        hero.passiveManager.InitPassive(hero, FiveStones, 1, EffectSource.General);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        string said = _battle.View.PlayerPanel.Effects.Icons.Single(icon => icon.LocalizeID == "hero_five_stones").Tooltip.ContentText;
        Assert.Contains(string.Create(CultureInfo.InvariantCulture, $">{hero.GetStatValue(StatType.AmplifyHealing) * .05f:0.#}\u00A0Health<"), said);
    }

    /// <summary>Charybdis hits half as hard if the hero keeps Mana, but only begins to do so in her own turn.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_card_of_the_enemy_says_how_much_damage_it_will_deal(int mana)
    {
        const int Charybdis = 735;
        _battle.Arena.Begin(Charybdis);
        var hero = _battle.Arena.Hero;
        hero.OnAddMana(mana - (int)hero.GetEnergy(CardCostType.Mana), default);
        float said = Damage([RulesOfNext(0)]), before = hero.unitHealthManager.CurrentHP;
        _battle.Arena.EndTurn();
        Assert.InRange(before - hero.unitHealthManager.CurrentHP, said - .51f, said + .51f);
    }

    /// <summary>Cipactli grows stronger with its first card, and bites with the second.</summary>
    [Fact]
    public void An_effect_says_the_same_damage_as_the_card_that_it_names()
    {
        const int Cipactli = 5651;
        _battle.Arena.Begin(Cipactli);
        string card = RulesOfNext(1), mouth = _battle.View.EnemyPanel.Effects.Icons.Single(icon => icon.LocalizeID == "mouth").Tooltip.ContentText;
        Assert.Equal(Strength().Matches(card)[^1].Value, Strength().Matches(mouth)[^1].Value);
    }

    /// <summary>The text of a card that the enemy will play, which the pointer rests on.</summary>
    string RulesOfNext(int place)
    {
        var (low, _, high, _) = InSight.Seen<EnemyActionElement>().ElementAt(place).ScreenCorners;
        _battle.Player.RestOn((low + high) / 2, 1);
        int id = _battle.Arena.Monster.CurrentCardBehaviorData[place].id.x;
        return InSight.Seen<CardContainerUI>().Single(card => card.data?.id.x == id).Rules;
    }

    static float Damage(IEnumerable<string> words) => float.Parse(Strength().Match(string.Join(' ', words)).Value, CultureInfo.InvariantCulture);

    [GeneratedRegex("(?<=>)[0-9.]+(?=\\s([a-z]+\\s)?damage<)")]
    private static partial Regex Strength();
}
