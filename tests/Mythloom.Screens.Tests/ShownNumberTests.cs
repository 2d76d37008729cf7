using System.Text.RegularExpressions;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>The numbers over the units say what the bars on the screen lose and gain.</summary>
public sealed partial class ShownNumberTests : IDisposable
{
    const int MostTurns = 8;

    /// <summary>With Graft, hits with Might deal earth damage, with Element. A Pincushion makes the next hit stronger.</summary>
    const int Graft = 40205, Pincushion = 62;

    /// <summary>The last one hits with a share of the enemy's Might.</summary>
    const int Peck = 1004, FeatherStorm = 1009, Basilisk = 1075;

    /// <summary>Hits three times, and harder each time.</summary>
    const int MarchMadness = 1061;

    /// <summary>Until the enemy's turn starts, it takes half of each hit, or half as much again.</summary>
    const int TakesHalf = 7302, TakesMore = 7303;

    const int Counterweight = 2010, FarHills = 2078, SlickStones = 3033;

    const int SwordStance = 700253, ShieldStance = 700254;

    const int Bound = 1053, Lunge = 2029, DeepDraught = 4009, Lead = 10401, BloodMoon = 20201;

    SeenBattle _battle = null!;

    /// <summary>What the numbers over both units have said since the last deed.</summary>
    int _lost, _gained, _blocked;

    public ShownNumberTests() => Label.TextChanged += Read;

    CombatView View => _battle.View;

    bool IsOver => _battle.Arena.IsWon is not null;

    Bars Shown => new(Points(View.PlayerPanel.healthBar.Text), BlockOf(View.PlayerPanel), Points(View.EnemyPanel.healthBar.Text), BlockOf(View.EnemyPanel));

    public void Dispose()
    {
        Label.TextChanged -= Read;
        _battle.Dispose();
    }

    [Theory]
    [InlineData(17, 101, 606)] // Its enemy survives the first deadly hit.
    [InlineData(18, 201, 603)]
    [InlineData(19, 304, 608)]
    [InlineData(17, 401, 621)]
    [InlineData(19, 103, 604)]
    [InlineData(17, 102, 601, 510211)] // Each discarded card hurts the enemy,
    [InlineData(19, 303, 605, 530311)] // and here each new card.
    public void Every_number_of_a_battle_is_the_difference_of_the_bars(int hero, int mainClass, int monster, int classPassive = 0)
    {
        _battle = new(hero, mainClass);
        _battle.Arena.Begin(monster, seed: 3);
        if (classPassive > 0) _battle.Arena.GiveClassPassive(classPassive);
        List<string> faults = [];
        int played = 0;
        for (int turn = 0; turn < MostTurns && !IsOver; turn++)
        {
            for (; !IsOver && NextCard() is { } card; played++) faults.AddRange(Play(card));
            if (!IsOver) faults.AddRange(EndTurn());
        }
        Assert.InRange(played, 8, 100);
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
    }

    [Fact]
    public void Health_that_is_set_directly_shows_what_it_costs()
    {
        _battle = new();
        _battle.Arena.Begin();
        var before = Shown;
        Forget();
        _battle.Arena.Hero.SetHPByPercent(.5f, default);
        _battle.Arena.Monster.SetHP(1, default);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        Assert.InRange(_lost, 2, int.MaxValue);
        Assert.Equal(before.Hero - Shown.Hero + before.Enemy - Shown.Enemy, _lost);
    }

    /// <summary>The deadly hit lets the hero draw, which ends what is shown, but one more hit follows it.</summary>
    [Fact]
    public void The_bar_is_right_after_a_second_form_has_saved_the_hero()
    {
        const int Form = 71, FinePoint = 306, TwelveWinters = 700255, Fury = 5, Boss = 772, Health = 25;
        _battle = new();
        _battle.Arena.Stats[StatType.MaxHP] = Health;
        _battle.Arena.Begin(Boss, form: Form);
        _battle.Arena.EndTurn();
        _battle.Arena.Hero.SetHP(Health, default);
        _battle.Arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        _battle.Arena.Hero.passiveManager.InitPassive(_battle.Arena.Hero, TwelveWinters, 1, EffectSource.General);
        _battle.Arena.Monster.passiveManager.InitPassive(_battle.Arena.Monster, FinePoint, 1, EffectSource.General);
        _battle.Arena.Monster.passiveManager.InitBuff(Fury, 6, EffectSource.General);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        _battle.Arena.EndTurn();
        Assert.True(_battle.Arena.Hero.IsOutOfCombat());
        Assert.Equal((int)ShownPoints.Of(_battle.Arena.Hero.unitHealthManager.CurrentHP), Shown.Hero);
    }

    /// <summary>The fractions of the Health and of the blow decide about one point.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(5.05f)]
    [InlineData(5.9f)]
    public void The_card_and_the_forecast_of_an_enemys_blow_agree_even_if_it_is_deadly(float health)
    {
        const int Ammit = 612;
        _battle = new();
        _battle.Arena.Begin(Ammit);
        _battle.Arena.Hero.SetHP(health, default);
        _battle.Battle.BlockJob(null);
        _battle.Player.Run(1.5);
        CardContainerUI card = new();
        card.InitCardInCombat(_battle.Arena.Monster.CurrentCardBehaviorData[0]);
        Assert.Equal(OnlyHit().Match(card.Rules).Groups[1].Value, InSight.Words(View.EnemyPanel.predictContainer).First());
    }

    /// <summary>The fractions of several hits may add up to a point.</summary>
    [Theory]
    [InlineData(Peck, 0, 1)]
    [InlineData(Peck, Graft, 1)]
    [InlineData(FeatherStorm, 0, 1)]
    [InlineData(FeatherStorm, Pincushion, 2)]
    [InlineData(Basilisk, 0, 1)]
    [InlineData(MarchMadness, Pincushion, 3)]
    public void A_card_says_how_strong_each_of_its_hits_is(int id, int buff, int numbers)
    {
        const int HitsOfStorm = 4;
        _battle = new();
        _battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(id, 0), 8)]);
        if (buff > 0) _battle.Arena.Hero.passiveManager.InitBuff(buff, 1, EffectSource.General);
        CardContainerUI card = new();
        card.InitCardInCombat(View.playerDeck.listCard[0].cardData);
        float[] hits = [.. Strengths().Matches(card.Rules).SelectMany(static match => match.Value.Split('/')).Select(float.Parse)];
        Assert.Equal(numbers, hits.Length);

        int before = Shown.Enemy;
        float sum = id == FeatherStorm ? hits[0] + (HitsOfStorm - 1) * hits[^1] : hits.Sum();
        View.playerDeck.ExecuteCurrentCardIndex(0);
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        Assert.InRange(before - Shown.Enemy, sum - 1, sum + 1);
    }

    /// <summary>With three Mana, Bolt hits four times. Each stack of Terror halves one hit.</summary>
    [Theory]
    [InlineData(3, 2)]
    [InlineData(4, 1)]
    public void A_card_that_costs_all_Mana_counts_the_hits_that_this_pays_for(int stacks, int numbers)
    {
        const int Bolt = 1056, Terror = 7;
        _battle = new();
        _battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(Bolt, 0), 8)]);
        _battle.Arena.Monster.passiveManager.InitBuff(Terror, stacks, EffectSource.General);
        CardContainerUI card = new();
        card.InitCardInCombat(View.playerDeck.listCard[0].cardData);
        Assert.Equal(numbers, Strengths().Match(card.Rules).Value.Split('/').Length);
    }

    /// <summary>Counterweight hits when the hero is attacked, Slick Stones when the enemy misses, and Far Hills at the start of the next turn.</summary>
    [Theory]
    [InlineData(Counterweight, TakesHalf)]
    [InlineData(Counterweight, TakesMore)]
    [InlineData(SlickStones, TakesHalf)]
    [InlineData(FarHills, TakesHalf)]
    public void What_an_enemy_has_until_its_turn_changes_no_hit_that_comes_later(int id, int buff)
    {
        _battle = new();
        _battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(id, 0), 8)]);
        string before = Rules();
        _battle.Arena.Monster.passiveManager.InitBuff(buff, 1, EffectSource.General);
        Assert.Equal(before, Rules());

        string Rules()
        {
            CardContainerUI card = new();
            card.InitCardInCombat(View.playerDeck.listCard[0].cardData);
            return card.Rules;
        }
    }

    /// <summary>The stances give stronger hits and more Block, but only in the hero's own turn.</summary>
    [Theory]
    [InlineData(700602)]
    [InlineData(702330)]
    [InlineData(702310)]
    [InlineData(700622)]
    public void What_the_hero_has_until_the_enemys_turn_changes_no_number_that_counts_then(int passive)
    {
        _battle = new();
        _battle.Arena.Stats[StatType.AmplifyBlock] = 40;
        _battle.Arena.Begin();
        var hero = _battle.Arena.Hero;
        hero.passiveManager.InitPassive(hero, passive, 1, EffectSource.General);
        _battle.Battle.BlockJob(null);
        string before = Rules();
        foreach (int stance in new[] { SwordStance, ShieldStance }) hero.passiveManager.InitBuff(stance, 1, EffectSource.General);
        _battle.Battle.BlockJob(null);
        Assert.Equal(before, Rules());

        string Rules() =>
            EffectLocalizeCollection.GetTooltipData(hero.passiveManager.GetCurrent().passives[StringUtility.ToPassiveKey(passive)], hero)[0].ContentText;
    }

    /// <summary>
    /// Bound doubles the Lead with which it then hits, Lunge costs Health, which a Blood Moon turns into Fury, and Deep Draught makes its own healing stronger.
    /// </summary>
    [Theory]
    [InlineData(Bound, Lead, 0)]
    [InlineData(Lunge, 0, BloodMoon)]
    [InlineData(DeepDraught, 0, 0)]
    public void A_card_counts_what_it_changes_first(int id, int buff, int passive)
    {
        const int Stacks = 4;
        _battle = new();
        _battle.Arena.Stats[StatType.AmplifyHealing] = 40;
        _battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(id, 0), 8)]);
        var hero = _battle.Arena.Hero;
        hero.SetHPByPercent(.5f, default);
        if (buff > 0) hero.passiveManager.InitBuff(buff, Stacks, EffectSource.General);
        if (passive > 0) hero.passiveManager.InitPassive(hero, passive, Stacks, EffectSource.General);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        CardContainerUI card = new();
        card.InitCardInCombat(View.playerDeck.listCard[0].cardData);
        int said = int.Parse(Strengths().Match(card.Rules).Value);

        var before = Shown;
        View.playerDeck.ExecuteCurrentCardIndex(0);
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        Assert.InRange(id == DeepDraught ? Shown.Hero - before.Hero : before.Enemy - Shown.Enemy, said - 1, said + 1);
    }

    /// <summary>The deadly hit uses up the Pincushion, which would weaken the others for the moment in which the enemy falls.</summary>
    [Fact]
    public void A_card_that_wins_the_battle_changes_no_number_on_the_others()
    {
        _battle = new();
        _battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(FeatherStorm, 0), 8)]);
        _battle.Arena.Hero.passiveManager.InitBuff(Pincushion, 1, EffectSource.General);
        _battle.Arena.Monster.SetHP(1, default);
        _battle.Battle.BlockJob(null);
        _battle.Arena.WaitForPlayer();
        _battle.Player.Run(1);
        var before = Rules();
        View.playerDeck.ExecuteCurrentCardIndex(0);
        _battle.Player.Run(.8);
        Assert.Equal(before[1..], Rules());

        List<string> Rules() => View.playerDeck.listCard.ConvertAll(static card => InSight.Seen<CardContainerUI>(card).First().Rules);
    }

    CardContainer? NextCard()
    {
        // The forecasts are made when everything rests.
        _battle.Player.Run(1.5);
        return View.playerDeck.listCard.Find(card => HandRules.IsHasEnoughMana(card.cardData) && HandRules.IsAllowToPlay(_battle.Arena.Hero, card.cardData)
            && card.cardData.record!.requiredDiscardTime == 0);
    }

    IEnumerable<string> Play(CardContainer card)
    {
        var before = Shown;
        Forget();
        View.playerDeck.ExecuteCurrentCardIndex(card.HandIndex);
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        if (IsOver) yield break;
        var (after, name) = (Shown, card.cardData.id.x);
        int lost = before.Enemy - after.Enemy + before.Hero - after.Hero, broken = Math.Max(before.EnemyBlock - after.EnemyBlock, 0);
        if (_lost - _gained != lost) yield return $"Card {name}: the numbers say {_lost - _gained} instead of {lost}";
        if (_blocked != broken) yield return $"Card {name}: the numbers of Block say {_blocked} instead of {broken}";
    }

    IEnumerable<string> EndTurn()
    {
        var before = Shown;
        Forget();
        _battle.Arena.EndTurn();
        _battle.Player.Run(1);
        if (IsOver) yield break;
        int lost = before.Hero - Shown.Hero + before.Enemy - Shown.Enemy;
        if (_lost - _gained != lost) yield return $"In the enemy's turn the numbers say {_lost - _gained} instead of {lost}";
    }

    void Forget() => (_lost, _gained, _blocked) = (0, 0, 0);

    static int BlockOf(UnitUIManager panel) => panel.shieldContainer.On ? Points(panel.shieldContainer.Text) : 0;

    static int Points(string text) => int.Parse(text.Split('/')[0]);

    void Read(Label label)
    {
        if (label.Parent is not FloatingTextComponent || label.Text.Length == 0) return;
        foreach (Match number in Flying().Matches(label.Text))
        {
            int points = int.Parse(number.Groups["points"].Value);
            if (number.Groups["sign"].Value == "+") _gained += points;
            else if (number.Groups["shield"].Success) _blocked += points;
            else _lost += points;
        }
        // The labels are used again, and the same text as before would not be reported.
        label.Text = "";
    }

    /// <summary>Numbers at the start of the text or after a tag, but not within one.</summary>
    [GeneratedRegex("(?<=^|>)(?<sign>\\+?)(?<points>[0-9]+)(?<shield><sprite name=\"Blocked\">)?")]
    private static partial Regex Flying();

    [GeneratedRegex("^Deal <style=[a-z_]+>([0-9]+)[a-z\\s]*\\sdamage</style>\\.$")]
    private static partial Regex OnlyHit();

    [GeneratedRegex("(?<=>)[0-9./]+(?=(\\s(damage|Health))?<)")]
    private static partial Regex Strengths();

    readonly record struct Bars(int Hero, int HeroBlock, int Enemy, int EnemyBlock);
}
