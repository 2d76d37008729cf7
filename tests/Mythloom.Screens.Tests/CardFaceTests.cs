using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Config;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

/// <summary>A card view that is reused for different cards.</summary>
public sealed class CardFaceTests : IDisposable
{
    const int Cheaper = ChangedTables.NewId, Dearer = Cheaper + 1, Repeat = 11, Chill = 6, Tinder = 134;

    static readonly Int2 Attack = new(1004, 0);

    readonly Arena _arena = new(hero: 19, mainClass: 0, isSaved: false);
    readonly ChangedTables _tables = new();
    readonly CardCollectionBase _face = Layers.Canvas(LayerOrder.RunViews).Add(new CardCollectionBase());

    public CardFaceTests()
    {
        _arena.Begin(monster: 1, deck: [Attack]);
        foreach (var (id, change) in new[] { (Cheaper, -1), (Dearer, 1) })
            _tables.Add(ConfigController.ConfigCardBehaviorModifier,
                new() { id = id, modifierType = CardBehaviorModifierType.ChangeManaCost, parameter = [change] });
    }

    public void Dispose()
    {
        Texts.Language = Texts.English;
        _arena.Dispose();
        _tables.Dispose();
    }

    [Theory]
    [InlineData(3056, "4\u00A0Block", "0.8\u00A0Block")] // Smoke Screen: more for each Burn
    [InlineData(2071, "1.8\u00A0damage")] // Roll: three times
    [InlineData(3016, "5\u00A0fire\u00A0damage")] // Ice Breaks: for each Ice
    public void A_small_amount_that_counts_many_times_keeps_its_decimal(int card, params string[] amounts)
    {
        _face.InitCardInCombat(new(new Int2(card, 0), _arena.Hero, DeckIndex.InHand));
        Assert.All(amounts, amount => Assert.Contains('>' + amount, _face.Rules));
    }

    /// <summary>The shield counts only whole points: 2.55 Block are 2 there, and 2 on the card.</summary>
    [Theory]
    [InlineData(2026, 8.5f)] // Headbutt: 30 % of Guard
    [InlineData(2026, 3)]
    [InlineData(2001, 8.5f)]
    public void A_card_promises_the_Block_that_the_shield_then_shows(int card, float guard)
    {
        using Arena arena = new(mainClass: 0, isSaved: false) { Stats = { [StatType.AmplifyBlock] = guard } };
        arena.Begin(monster: 1, deck: [new(card, 0)]);
        _face.InitCardInCombat(new(new Int2(card, 0), arena.Hero, DeckIndex.InHand));
        arena.Play(0);
        Assert.Contains($">{ShownPoints.Of(arena.Hero.armorManager.CurrentBlock)}\u00A0Block", _face.Rules);
    }

    /// <summary>It lets a card for 2 Mana cost a fifth of her 81 Health.</summary>
    [Theory]
    [InlineData(DeckIndex.InHand, "17")]
    [InlineData(DeckIndex.InDrawPipe, "20%")]
    public void A_card_with_a_thorn_bead_shows_what_it_costs_wherever_it_lies(DeckIndex pile, string cost)
    {
        CardBehaviorData card = new(new Int2(2025, 0), _arena.Hero, pile);
        card.AddGem(14);
        _face.InitCardInCombat(card);
        Assert.Equal(cost, _face.Cost);
    }

    [Theory]
    [InlineData(3001, "6\u00A0fire\u00A0damage", "7\u00A0fire\u00A0damage")] // Flashover: for each Burn
    [InlineData(3061, "2.5\u00A0fire\u00A0damage", "3\u00A0fire\u00A0damage")] // Candle Clock: for each Burn
    public void A_hit_that_counts_many_times_also_meets_the_resistance_of_the_enemy(int card, string plain, string changed)
    {
        CardBehaviorData held = new(new Int2(card, 0), _arena.Hero, DeckIndex.InHand);
        _face.InitCardInCombat(held);
        Assert.Contains('>' + plain, _face.Rules);
        _arena.Monster.passiveManager.InitBuff(Tinder, 1, EffectSource.General);
        _face.InitCardInCombat(held);
        Assert.Contains('>' + changed, _face.Rules);
    }

    [Fact]
    public void A_small_amount_has_the_comma_of_the_players_language()
    {
        Texts.Language = "de";
        _face.InitCardInCombat(new(new Int2(2071, 0), _arena.Hero, DeckIndex.InHand));
        Assert.Contains(">1,8\u00A0", _face.Rules);
    }

    /// <summary>“Inflige un 50 % de daño de fuego” becomes “Inflige 5 de daño de fuego”.</summary>
    [Fact]
    public void An_amount_does_not_keep_the_article_of_its_share()
    {
        const int Match = 3052;
        Texts.Language = "es";
        _face.InitCardInCombat(new(new Int2(Match, 0), _arena.Hero, DeckIndex.InHand));
        Assert.Matches(@"^Inflige <style=elemental_power>[0-9,]+\sde\sdaño\sde\sfuego</style>\.$", _face.Rules);
    }

    [Fact]
    public void A_saved_card_shows_its_modifiers_and_nothing_of_the_card_before()
    {
        CardBehaviorData live = new(Saved((Dearer, 8), (CardBehaviorData.LIGHTNING_CHARGE_ID, 7)), _arena.Hero, DeckIndex.InHand);
        _face.InitCardInCombat(live);
        Assert.Equal(("9", Colour.OutOfMana, true), (_face.Cost, _face.CostColour, InSight.Words().Contains("7")));

        _face.Init(Saved(), isShowGem: false);
        Assert.Equal(("1", null, false), (_face.Cost, _face.CostColour, InSight.Words().Contains("7")));
        _face.Init(Saved((Cheaper, 1), (Repeat, 4)), isShowGem: false);
        Assert.Equal(("0", Colour.Good, true), (_face.Cost, _face.CostColour, InSight.Words().Contains("5")));
        var mirrored = Saved((Dearer, 1), (Repeat, 1));
        mirrored.isMirrored = true;
        _face.Init(mirrored, isShowGem: false);
        Assert.Equal(("2", Colour.Bad), (_face.Cost, _face.CostColour));
        _arena.Player.Run(.2);
        _arena.Player.Picture("card-mirrored");

        _face.SetData(new CardCollectionData { id = Attack, amount = 3 }, isSelecting: true);
        Assert.Equal((null, Colour.Lamp, true), (_face.CostColour, _face.Glow, InSight.Words().Contains("x3")));
    }

    [Theory]
    [InlineData(5420, "0")]
    [InlineData(6001, "")]
    public void A_coloured_card_in_the_hand_says_that_it_gives_no_souls(int card, string souls)
    {
        _face.InitCardInCombat(new(new CardInHandData(new Int2(card, 0)), _arena.Hero, DeckIndex.InHand));
        Assert.Equal(souls, _face.Souls);
        _face.Init(new CardInHandData(new Int2(card, 0)), isShowGem: false);
        Assert.Equal("", _face.Souls);
    }

    [Fact]
    public void The_tooltip_of_a_card_in_battle_says_where_its_number_comes_from()
    {
        var card = _arena.Hero.GetHand()![0];
        _face.InitCardInCombat(card);
        Assert.Equal(["7\u00A0damage: 100% of 7 Might."], _face.GetDescriptionKeywordData().Select(entry => entry.ContentText));
        _arena.Hero.passiveManager.InitBuff(Chill, 2, EffectSource.General);
        Assert.EndsWith("changed by effects.", _face.GetDescriptionKeywordData()[0].ContentText);
        Texts.Language = "ko";
        Assert.StartsWith("4: 힘 7의", _face.GetDescriptionKeywordData()[0].ContentText);
    }

    /// <summary>In German, the rules of this card fill their last line.</summary>
    [Fact]
    public void The_tick_on_a_picked_card_leaves_its_rules_and_the_next_cards_free()
    {
        const int Flock = 1008;
        Texts.Language = "de";
        var list = Layers.Canvas(LayerOrder.RunViews).Add(new CardPreviewContainer(columns: 2));
        list.Setup([.. Enumerable.Range(0, 3).Select(static _ => new CardInHandData(new Int2(Flock, 0)))]);
        list.Mark(0, true);
        var card = list.PreviewAt(0)!;
        var tick = InSight.Seen<Icon>(card).Single(static icon => icon.Kind == MaterialIconKind.CheckBold).Parent!;
        var rules = InSight.Seen<Label>(card).MaxBy(static label => label.Length)!;
        var (middle, radius) = (Sight.MiddleOf(tick), (tick.ScreenCorners.Item3.X - tick.ScreenCorners.Item1.X) / 2);
        var ends = Enumerable.Range(0, rules.Length).Select(letter => rules.ToScreen(new(rules.LetterAt(letter).TopRight.X, rules.LetterAt(letter).Baseline)));
        Assert.DoesNotContain(ends, end => Vector2.Distance(end, middle) < radius);
        Assert.True(middle.X + radius < list.PreviewAt(1)!.ScreenCorners.Item1.X);
        Assert.True(middle.Y - radius > list.PreviewAt(2)!.ScreenCorners.Item3.Y);
    }

    /// <summary>They become souls of ice while she wears her winter plumage, and those of the shield pay more often at each level of their class.</summary>
    [Theory]
    [InlineData(3001, 0, "Blue souls")]
    [InlineData(3001, 30104, "Souls of ice")]
    [InlineData(2001, 20310, "Every 5: gain")]
    [InlineData(2001, 20312, "Every 3: gain")]
    public void A_card_seen_in_detail_says_what_its_souls_pay(int card, int buff, string souls)
    {
        if (buff > 0) _arena.Hero.passiveManager.InitBuff(buff, 1, EffectSource.General);
        var popup = Layers.Canvas(LayerOrder.Popups).Add(new IngameCardInfoPopup());
        popup.OnSetup(new IngameCardInfoPopupParam(new CardBehaviorData(new Int2(card, 0), _arena.Hero, DeckIndex.InHand)));
        Assert.Contains(InSight.Words(popup), words => words.Contains(souls));
    }

    /// <summary>The hero's lasts until the player's next turn, an enemy's until its own.</summary>
    [Theory]
    [InlineData(false, "your next turn")]
    [InlineData(true, "this enemy’s next turn")]
    public void A_card_seen_in_detail_says_how_long_its_Block_stays(bool isOfEnemy, string end)
    {
        const int Headbutt = 2026;
        var popup = Layers.Canvas(LayerOrder.Popups).Add(new IngameCardInfoPopup());
        IUnit owner = isOfEnemy ? _arena.Monster : _arena.Hero;
        popup.OnSetup(new IngameCardInfoPopupParam(new CardBehaviorData(new Int2(Headbutt, 0), owner, DeckIndex.InHand)));
        Assert.Contains(end, Assert.Single(InSight.Words(popup), static words => words.Contains("before Health")));
    }

    static CardInHandData Saved(params (int Id, int Stack)[] mods) =>
        new(Attack) { mods = [.. mods.Select(mod => new CardBehaviorModifierData(mod.Id, mod.Stack))] };
}
