using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Information;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>The hero's panel: earth essence, effects and the second form.</summary>
public sealed class BattlePanelTests : IDisposable
{
    const int Mark = 4, Fury = 11, Enkidu = 18, Wear = 303;

    readonly SeenBattle _battle = new();

    PlayerUnit Hero => _battle.Arena.Hero;

    PlayerUIManager Panel => _battle.View.PlayerPanel;

    Headless Player => _battle.Player;

    public void Dispose()
    {
        string[] errors = [.. _battle.Arena.Errors];
        _battle.Dispose();
        Assert.Empty(errors);
    }

    [Fact]
    public void Earth_essence_beyond_eight_is_counted_as_filled_empty_and_overcharged()
    {
        _battle.Arena.Begin();
        Assert.Empty(InSight.Seen<UnitEarthEsscenceContainer>());
        Panel.ChangeMaxEarth(4);
        var row = Assert.Single(InSight.Seen<UnitEarthEsscenceContainer>());
        (int Current, int Max, string Counters)[] cases =
        [
            (6, 4, ""), (11, 4, "Overcharge +3"), (3, 10, "Empty +2"), (10, 10, "Filled +2"), (13, 10, "Overcharge +3, Filled +2"),
            (9, 10, "Empty +1, Filled +1"),
        ];
        foreach (var (current, max, counters) in cases)
        {
            Panel.ChangeMaxEarth(max);
            Panel.ChangeEarth(current);
            Assert.Equal(counters, string.Join(", ", InSight.Seen<Row>(row).Select(counter => $"{counter.Name} {InSight.Words(counter)[0]}")));
        }
    }

    [Fact]
    public void Absorbed_damage_is_named_over_the_unit()
    {
        _battle.Arena.Begin();
        InSight.Seen<UnitFeedbackManager>().First().OnAbsorb();
        Player.Step();
        Assert.Contains("Absorb", InSight.Words());
    }

    [Theory]
    [InlineData(3, 3, "5")] // heals as much as he burns
    [InlineData(3, 5, "5 2")]
    public void A_forecast_has_no_sign_for_what_comes_to_nothing(float lost, float healed, string signs)
    {
        PredictContainer forecast = new();
        forecast.Init(new() { isHasDamageToEnemy = true, damageToEnemy = 5, isHasDamageToOwner = true, damageToOwner = lost - healed });
        Assert.Equal(signs, string.Join(' ', InSight.Words(forecast)));
    }

    /// <summary>The last forecast said that the hero would fall, and then he won.</summary>
    [Fact]
    public void A_battle_begins_without_the_signs_of_the_last_one()
    {
        _battle.Arena.Begin();
        Panel.SetEnemyPredictData(new() { isOwnerDead = true, shown = { ownerLoss = 28 } });
        Player.Step();
        Assert.Equal((1, true), (InSight.Seen<DeathSign>(Panel).Count(), InSight.Words(Panel).Contains("-28")));
        Panel.Init(hp: 80, maxHp: 80, earth: 0, maxEarth: 0);
        Player.Step();
        Assert.Equal((0, false), (InSight.Seen<DeathSign>(Panel).Count(), InSight.Words(Panel).Contains("-28")));
    }

    [Fact]
    public void The_tooltip_counts_stacks_even_if_the_icon_shows_a_bonus()
    {
        const int woundedWolf = 20211;
        _battle.Arena.Begin();
        Show(() => Hero.passiveManager.InitBuff(woundedWolf, 1, EffectSource.General));
        var icon = Panel.Effects.Icons[^1];
        Assert.Equal("Wounded Wolf", icon.Tooltip.HeaderText);
        Assert.EndsWith("Stacks: 1", icon.Tooltip.ContentText);
    }

    /// <summary>Some enemies copy the hero's cards, whose effects then say "you" to the enemy.</summary>
    [Theory]
    [InlineData(30302, true)]
    [InlineData(1501, false)] // speaks of its bearer to everyone
    [InlineData(6341, false)] // a monster's own, which speaks to the player
    public void The_tooltip_of_a_copied_effect_says_whom_it_addresses(int passive, bool isExplained)
    {
        _battle.Arena.Begin();
        var monster = _battle.Arena.Monster;
        Show(() => monster.passiveManager.InitPassive(monster, passive, 1, EffectSource.General));
        var entries = EffectLocalizeCollection.GetTooltipData(_battle.View.EnemyPanel.Effects.Icons[^1].parent, monster);
        Assert.Equal(isExplained, entries.Exists(static entry => entry.ContentText == Texts.General("enemy_has_your_effect")));
    }

    [Fact]
    public void The_tooltip_of_souls_has_the_numbers_of_this_battle()
    {
        const int guildMark = 20302;
        _battle.Arena.Begin();
        Assert.Contains("Every 5: draw 1 card.\nEvery 15:", SoulTexts.RewardsOf(ComboType.GreenCombo).ContentText);
        Show(() => Hero.passiveManager.InitBuff(guildMark, 2, EffectSource.General));
        Assert.Contains("Every 3: draw 1 card.\nEvery 5:", SoulTexts.RewardsOf(ComboType.GreenCombo).ContentText);
    }

    [Theory]
    [InlineData(20310, 0, "Every 5 red souls")]
    [InlineData(20311, 1, "Every 3 red souls")]
    [InlineData(30104, 2, "Every 3: 1 Chill on the enemy. Every 9: it loses a turn.")]
    public void The_tooltip_of_an_effect_that_changes_what_souls_pay_has_the_numbers_of_this_battle(int buff, int guildMarks, string said)
    {
        const int guildMark = 20302;
        _battle.Arena.Begin();
        Show(() => Hero.passiveManager.InitBuff(buff, 1, EffectSource.General));
        if (guildMarks > 0) Show(() => Hero.passiveManager.InitBuff(guildMark, guildMarks, EffectSource.General));
        Assert.Contains(Panel.Effects.Icons, icon => Regex.Replace(icon.Tooltip.ContentText, "<[^>]*>", "").Contains(said));
    }

    [Fact]
    public void The_list_of_all_effects_is_the_only_tooltip_and_closes_for_that_of_a_card()
    {
        _battle.Arena.Begin();
        Show(() => Hero.passiveManager.InitBuff(Mark, 3, EffectSource.General));
        Player.Tap(Panel.Effects.Icons[^1]);
        Player.Run(1);
        Assert.Equal((true, false), (MultipleColumnTooltipSystem.instance.IsActive, TooltipSystem.instance.IsActive));
        Player.RestOn(_battle.View.playerDeck.listCard[^1], 1);
        Assert.Equal((false, true), (MultipleColumnTooltipSystem.instance.IsActive, TooltipSystem.instance.IsActive));
    }

    [Fact]
    public void An_effect_that_becomes_another_is_drawn_anew_and_leaves_with_its_last_stack()
    {
        _battle.Arena.Begin();
        int before = Panel.Effects.Icons.Count;
        Show(() => Hero.passiveManager.InitBuff(Mark, 3, EffectSource.General));
        var icon = Panel.Effects.Icons[^1];
        Assert.EndsWith("Stacks: 3", icon.Tooltip.ContentText);

        Show(() => Hero.passiveManager.OnTransformBuff(Mark, Fury, null));
        icon = Panel.Effects.Icons[^1];
        Assert.Equal((before + 1, "Fury"), (Panel.Effects.Icons.Count, icon.Tooltip.HeaderText));
        Show(() => Hero.passiveManager.DeactiveBuff(Fury, 3));
        Assert.Equal(before, Panel.Effects.Icons.Count);

        icon.Init(icon.parent, stack: 3, cooldown: 2);
        Assert.Equal([icon.parent.GetStackText(3), "2"], InSight.Words(icon.Numbers));
        Assert.EndsWith("Stacks: 3", icon.Tooltip.ContentText);
    }

    [Fact]
    public void A_sign_announces_that_both_sides_will_wear_out_before_they_do()
    {
        const int straw = 1;
        _battle.Arena.Stats[StatType.MaxHP] = 2000;
        _battle.Arena.Begin(straw);
        List<(bool IsAnnounced, bool IsWorn)> turns = [];
        for (int turn = 1; turn <= 7; turn++)
        {
            turns.Add((InSight.Seen<EffectBadge>(InSight.Named<Node>("TurnTag")).Any(), Hero.GetStackBuff(StringUtility.ToBuffKey(Wear)) > 0));
            _battle.Arena.EndTurn();
        }
        Assert.Equal([(false, false), (false, false), (false, false), (false, false), (true, false), (true, false), (true, true)], turns);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(11)]
    [InlineData(14)]
    [InlineData(28)]
    public void However_many_effects_there_are_their_numbers_keep_their_size_and_off_the_next_icon(int effects)
    {
        const float readable = .85f;
        _battle.Arena.Begin();
        var buffs = ConfigController.ConfigBuffData.Records.Where(buff => buff is { isShowIcon: true, maxStack: -1 }).Take(effects).ToList();
        foreach (var unit in (UnitIngame[])[Hero, _battle.Arena.Monster])
            Show(() => buffs.ForEach(buff => unit.passiveManager.InitBuff(buff.id, 128, EffectSource.General)));
        foreach (var icons in new[] { Panel.Effects.Icons, _battle.View.EnemyPanel.Effects.Icons })
        {
            Assert.InRange(icons.Count, effects, effects + 3);
            foreach (var row in icons.GroupBy(icon => icon.Place.Y))
            {
                foreach (var (icon, next) in row.Zip(row.Skip(1)))
                {
                    float room = next.Place.X - next.Width / 2 - icon.Place.X;
                    Assert.All(InSight.Seen<Label>(icon.Numbers), number =>
                    {
                        Assert.InRange(number.Scale.X, readable, 1);
                        Assert.True(number.Place.X + number.TextSize.X * number.Scale.X / 2 < room + 1, number.Text);
                        // Only two full rows leave no room beside the pictures.
                        Assert.True(effects > 14 || number.Text.Length == 0 || number.Place.X > 0, number.Text);
                    });
                }
            }
        }
    }

    [Fact]
    public void The_form_is_switched_only_after_the_second_button_and_once_a_turn()
    {
        Stage.Root.Add(new InputController());
        GlobalTooltipController.RegisterInputEvent();
        _battle.Arena.Begin(form: Enkidu);
        var figure = InSight.Seen<UnitFeedbackManager>().Single(unit => !unit.Figure.LooksLeft).Figure;
        Player.Run(.5);
        Player.TapEach(.4, "ChangeForm");
        Player.Picture("battle-form");
        Player.TapEach(.4, new Vector2(960, 900));
        Assert.Equal((true, "enkidu", null), (Hero.isUsingForm, figure.Puppet!.Id, InSight.Named<Node>("ConfirmForm")));

        Player.TapEach(1.5, "ChangeForm", "ConfirmForm", "ChangeForm");
        Assert.Equal((false, "atalanta", null), (Hero.isUsingForm, figure.Puppet!.Id, InSight.Named<Node>("ConfirmForm")));

        _battle.Arena.EndTurn();
        float mana = Hero.GetEnergy(CardCostType.Mana);
        Player.TapEach(1.5, "ChangeForm", "ConfirmForm");
        Assert.Equal((true, mana - PlayerUnit.COST_TO_TRANSFORM), (Hero.isUsingForm, Hero.GetEnergy(CardCostType.Mana)));

        Show(() => Hero.AddLog(UnitChange.SetSpecialForm(Hero, 78)));
        Assert.Equal("wukong_form", figure.Puppet!.Id);
        Show(() => Hero.AddLog(UnitChange.ReturnToNormalForm(Hero)));
        Assert.Equal("enkidu", figure.Puppet!.Id);
    }

    [Fact]
    public void A_card_shows_with_what_it_is_paid_unless_that_is_mana()
    {
        var card = Stage.Root.Add(new CardContainerUI());
        foreach (var record in ConfigController.ConfigCardData.Records.DistinctBy(record => record.costType).Reverse())
        {
            card.Init(record, isShowGem: false);
            Assert.Equal(record.costType != CardCostType.Mana, InSight.Named<Node>("CostSign", card) != null);
        }
    }

    void Show(Action change)
    {
        Hero.AddJob("", change);
        _battle.Battle.BlockJob(null);
        Player.Run(1.5);
    }
}
