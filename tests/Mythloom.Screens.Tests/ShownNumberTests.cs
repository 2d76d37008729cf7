using System.Text.RegularExpressions;
using Mythloom.Game.Combat;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>What cards, forecasts and the numbers over the units say is what the bars on the screen lose and gain.</summary>
public sealed partial class ShownNumberTests : IDisposable
{
    const int MostTurns = 8, SoulsForReward = 5;

    /// <summary>Hits with Might deal earth damage, with Element.</summary>
    const int Graft = 40205;

    SeenBattle _battle = null!;

    /// <summary>What the numbers over both units have said since the last deed.</summary>
    int _lost, _gained, _blocked;

    bool _isMissed;

    public ShownNumberTests() => Label.TextChanged += Read;

    CombatView View => _battle.View;

    bool IsOver => _battle.Arena.IsWon is not null;

    /// <summary>How often the current souls have been rewarded.</summary>
    int SoulRewards => _battle.Arena.Hero.playerComboManager.GetCurrentCombo().Item2 / SoulsForReward;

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
    [InlineData(17, 101, 601, 0, Graft)]
    public void Every_number_of_a_battle_is_the_difference_of_the_bars(int hero, int mainClass, int monster, int classPassive = 0, int buff = 0)
    {
        _battle = new(hero, mainClass);
        _battle.Arena.Begin(monster, seed: 3);
        if (classPassive > 0) _battle.Arena.GiveClassPassive(classPassive);
        if (buff > 0) _battle.Arena.Hero.passiveManager.InitBuff(buff, 1, EffectSource.General);
        List<string> faults = [];
        int played = 0;
        for (int turn = 0; turn < MostTurns && !IsOver; turn++)
        {
            for (; !IsOver && NextCard() is { } card; played++) faults.AddRange(Play(card));
            if (!IsOver) faults.AddRange(EndTurn());
        }
        Assert.InRange(played, 10, 100);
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
        Forget();
        CardContainerUI card = new();
        card.InitCardInCombat(_battle.Arena.Monster.CurrentCardBehaviorData[0]);
        Assert.Equal(Badges(View.EnemyPanel).Damage, OnCard(OnlyHit(), card.Rules));
    }

    [Fact]
    public void Hits_of_different_strength_are_each_on_the_card()
    {
        const int FeatherStorm = 1009, Pincushion = 62;
        _battle = new();
        _battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(FeatherStorm, 0), 8)]);
        string alike = RulesInHand();
        _battle.Arena.Hero.passiveManager.InitBuff(Pincushion, 1, EffectSource.General);
        var (before, rules) = (Shown, RulesInHand());
        int[] hits = [.. Strengths().Match(rules).Value.Split('/').Select(int.Parse)];
        Assert.DoesNotContain('/', Strengths().Match(alike).Value);
        Assert.Equal((4, 2), (hits.Length, hits.Distinct().Count()));
        _battle.View.playerDeck.ExecuteCurrentCardIndex(0);
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        Assert.InRange(before.Enemy - Shown.Enemy, hits.Sum() - 1, hits.Sum() + 1);

        string RulesInHand()
        {
            CardContainerUI card = new();
            card.InitCardInCombat(_battle.View.playerDeck.listCard[0].cardData);
            return card.Rules;
        }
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
        var (foretold, rules, before) = (card.PredictData!.shown, InSight.Seen<CardContainerUI>(card).First().Rules, Shown);
        bool isOpen = card.PredictData.isOpen;
        int rewards = SoulRewards;
        Forget();
        View.playerDeck.ExecuteCurrentCardIndex(card.HandIndex);
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        if (IsOver || isOpen) yield break;
        var after = Shown;
        int enemy = before.Enemy - after.Enemy, hero = before.Hero - after.Hero;
        int broken = Math.Max(before.EnemyBlock - after.EnemyBlock, 0), hit = enemy + broken, block = after.HeroBlock - before.HeroBlock;
        (string What, float Said, int Happened)[] numbers =
        [
            ("the forecast for the enemy", foretold.hitLoss + foretold.pureLoss, enemy), ("the forecast for its Block", foretold.blockLoss, broken),
            ("the forecast for the hero", foretold.ownerLoss, hero), ("the forecast for his Block", foretold.ownerBlock, block),
            ("the numbers over the units", _lost - _gained, enemy + hero), ("the numbers of Block", _blocked, broken),
            ("the damage on the card", after.Enemy > 1 ? OnCard(OnlyHit(), rules) ?? hit : hit, hit),
            // Yellow souls give Block of their own.
            ("the Block on the card", SoulRewards != rewards ? block : OnCard(OnlyBlock(), rules) ?? block, block),
        ];
        foreach (var (what, said, happened) in numbers)
            if (said != happened) yield return $"{rules}: {what} says {said} instead of {happened}";
    }

    /// <summary>The badges over the enemy foretell its turn, those over the hero the start of his next one.</summary>
    IEnumerable<string> EndTurn()
    {
        var (foe, start, before) = (Badges(View.EnemyPanel), Badges(View.PlayerPanel), Shown);
        Forget();
        _battle.Arena.EndTurn();
        _battle.Player.Run(1);
        if (IsOver) yield break;
        int hero = before.Hero - Shown.Hero, enemy = before.Enemy - Shown.Enemy;
        if (_lost - _gained != enemy + hero) yield return $"In the enemy's turn the numbers say {_lost - _gained} instead of {enemy} + {hero}";
        if (foe.Damage - _blocked - start.Health != hero) yield return $"The forecast of {foe} and {start} came true as {hero} with {_blocked} blocked";
        if (start.Damage - foe.Health != enemy) yield return $"The forecast of {foe} and {start} came true as {enemy} for the enemy";
    }

    void Forget() => (_lost, _gained, _blocked, _isMissed) = (0, 0, 0, false);

    int? OnCard(Regex only, string rules) => !_isMissed && only.Match(rules) is { Success: true } match ? int.Parse(match.Groups[1].Value) : null;

    /// <summary>The badges in a forecast are damage, damage that ignores Block, Health and Block.</summary>
    static (int Damage, int Health) Badges(UnitUIManager panel)
    {
        int[] numbers = [.. panel.predictContainer.Children.Select(badge => panel.predictContainer.On && badge.On ? int.Parse(InSight.Words(badge)[0]) : 0)];
        return (numbers[0] + numbers[1], numbers[2]);
    }

    static int BlockOf(UnitUIManager panel) => panel.shieldContainer.On ? Points(panel.shieldContainer.Text) : 0;

    static int Points(string text) => int.Parse(text.Split('/')[0]);

    void Read(Label label)
    {
        if (label.Parent is not FloatingTextComponent || label.Text.Length == 0) return;
        _isMissed |= label.Text == "Missed";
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

    [GeneratedRegex("(?<=>)[0-9/]+(?=\\sdamage<)")]
    private static partial Regex Strengths();

    [GeneratedRegex("^Gain <style=[a-z_]+>([0-9]+)\\sBlock</style>\\.$")]
    private static partial Regex OnlyBlock();

    readonly record struct Bars(int Hero, int HeroBlock, int Enemy, int EnemyBlock);
}
