using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Tests.Screens;

/// <summary>The hand must not cover its own cards, the end-turn button or the forecast.</summary>
public sealed class HandLayoutTests
{
    /// <summary>Where the name and the rules end on a whole card.</summary>
    const float NameEnd = 246, RulesEnd = 278;

    /// <summary>Where two types begin above the rules, and where the name ends below the upper edge.</summary>
    const float TypesHeight = 60, NameDepth = 54;

    /// <summary>The bead with the longest text.</summary>
    const int FireBead = 8;

    static readonly Vector2 Sky = new(960, 800);
    static readonly int[] Cards = [1004, 1005, 3003, 1001, 1006, 1033, 1010, 2014, 1012, 1029, 1002, 1008];

    [Theory]
    [InlineData(5)]
    [InlineData(8)]
    [InlineData(12)]
    public void No_card_lies_over_the_end_of_the_turn_or_a_health_bar(int count)
    {
        using StartedGame game = new();
        game.BeginAtChoice();
        var view = game.BeginBattle();
        var player = game.Stage;
        var hero = CombatController.instance.playerUnit;
        var hand = view.playerDeck;
        hero.drawManager.RemoveHand();
        foreach (int card in Cards[..count]) hero.AddCardById(new Int2(card, 0), false, null);
        player.RestOn(Sky, 3);
        player.Picture($"hand-of-{count}");
        foreach (var (card, next) in hand.listCard.Zip(hand.listCard.Skip(1)))
        {
            float seen = (next.Place.X - card.Place.X) / CardContainer.FaceScale;
            Assert.True(WidthOf(card) <= seen || seen > RulesEnd, $"{card.Name} shows its rules below the next card.");
            Assert.DoesNotContain(InSight.Seen<Label>(card), static label => label.CutsWords);
        }
        Assert.All(hand.listCard, static card =>
        {
            var face = InSight.Seen<CardContainerUI>(card).First();
            var (left, _, _, right) = InSight.Seen<Label>(face).First(label => label.Text == face.Rules).ScreenCorners;
            Assert.True(Math.Min(left.Y, right.Y) > -1, $"{card.Name} has its rules below the window.");
        });
        for (int i = 0; i < count; i++)
        {
            player.RestOn(Sky, .4);
            player.RestOn(new Vector2(900 + hand.deckUI.PosInHand(i).X, 150), .6);
            var raised = hand.listCard[i];
            Assert.Same(raised, hand.RaisedCard);
            Assert.Equal(CardFace.FullSize.X, WidthOf(raised));
            if (i == 1 || i == count - 2) player.Picture($"hand-of-{count}-raised-{i}");
            Assert.DoesNotContain(hand.listCard, card => Overlap(card, view.endButtonUI));
            Assert.False(Overlap(raised, view.EnemyPanel.healthBar) || Overlap(raised, view.PlayerPanel.healthBar), $"Card {i} hides a bar.");
        }
        player.RestOn(view.endButtonUI.ScreenPlace - new Vector2(110, 0), .4);
        Assert.Null(hand.RaisedCard);
        Assert.True(Pointer.Hit?.Parent == view.endButtonUI);
    }

    [Fact]
    public void In_a_full_hand_every_card_shows_its_cost_and_that_it_misses_and_none_lies_over_the_number_of_an_effect()
    {
        // The second card has two types and costs Poison.
        const int effects = 14, charges = 2, peck = 1004, spit = 1042;
        using SeenBattle battle = new();
        battle.Arena.Begin(deck: [.. Enumerable.Range(0, 20).Select(static i => new Int2(i % 2 == 0 ? peck : spit, 0))]);
        var (hero, player, view) = (battle.Arena.Hero, battle.Player, battle.View);
        foreach (var copy in hero.playerDeckManager.GetPile(DeckIndex.InDrawPipe))
        {
            copy.IsMirrored = true;
            copy.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, charges);
        }
        hero.drawManager.RemoveHand();
        hero.playerDeckManager.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND, null);
        player.Run(4);
        var buffs = ConfigController.ConfigBuffData.Records.Where(static buff => buff is { isShowIcon: true, maxStack: -1 }).Take(effects).ToList();
        foreach (var unit in (UnitIngame[])[hero, battle.Arena.Monster])
            hero.AddJob("", () => buffs.ForEach(buff => unit.passiveManager.InitBuff(buff.id, 128, EffectSource.General)));
        battle.Battle.BlockJob(null);
        player.Run(4);
        player.Picture("full-hand-misses");

        var hand = view.playerDeck.listCard;
        Assert.Equal(PlayerDeckDataManager.MAX_CARD_IN_HAND, hand.Count);
        foreach (var (card, next) in hand.Zip(hand.Skip(1)))
        {
            foreach (string text in (string[])[InSight.Seen<CardContainerUI>(card).First().Cost, Texts.General("misses")])
                Assert.True(RightOf(InSight.Seen<Label>(card).First(label => label.Text == text)) < next.ScreenCorners.Item1.X, $"{text} on {card.Name}");
            var face = InSight.Seen<CardContainerUI>(card).First();
            var labels = InSight.Seen<Label>(face).ToList();
            var (low, high) = BoxOf(InSight.Seen<Tag>(card).First(), face);
            Assert.True(high.Y < face.Height / 2 - NameDepth, $"The name of {card.Name} is covered.");
            card.SetDiscardLock(true);
            Assert.Equal(0, InSight.Seen<Tag>(card).First().Alpha);
            var seal = InSight.Seen<Seal>(card).First();
            float types = BoxOf(labels.First(label => label.Text == face.Rules), face).High.Y + TypesHeight;
            Assert.True(Math.Min(low.Y, BoxOf(seal, face).Low.Y) > types, $"The types of {card.Name} are covered.");
            Assert.True(seal.ScreenCorners.Item3.X < next.ScreenCorners.Item1.X, $"The next card covers the lock on {card.Name}.");
            var counter = labels.Last(static label => label.Text == $"{charges}");
            Assert.True(low.Y > face.FromScreen(counter.ScreenPlace).Y + counter.Style.Size * .36f, $"The charges of {card.Name} are covered.");
            if (card.cardData.id.x != spit) continue;
            var costSign = BoxOf(InSight.Seen<Surface>(face).First(static node => node.Name == "CostSign"), face);
            Assert.True(low.X > costSign.High.X - 8, $"The kind of cost of {card.Name} is covered.");
        }
        float top = hand.Max(static card => Math.Max(card.ScreenCorners.Item2.Y, card.ScreenCorners.Item3.Y));
        foreach (var icon in view.PlayerPanel.Effects.Icons.Concat(view.EnemyPanel.Effects.Icons))
            Assert.All(InSight.Seen<Label>(icon.Numbers), number => Assert.True(number.ScreenPlace.Y - number.Style.Size * .36f > top, number.Text));

        static float RightOf(Label word) => word.ToScreen(new(word.TextSize.X / 2, 0)).X;

        static (Vector2 Low, Vector2 High) BoxOf(Node node, Node face)
        {
            var (low, _, high, _) = node.ScreenCorners;
            return (face.FromScreen(low), face.FromScreen(high));
        }
    }

    [Fact]
    public void Water_in_the_picture_of_a_covered_card_leaves_its_types_free()
    {
        const int spit = 1042, halfLetters = 30;
        using SeenBattle battle = new();
        battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(spit, 0), 20)]);
        var hero = battle.Arena.Hero;
        foreach (var copy in hero.playerDeckManager.GetPile(DeckIndex.InDrawPipe)) copy.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, 10);
        hero.drawManager.RemoveHand();
        hero.playerDeckManager.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND, null);
        battle.Player.Run(4);
        var card = battle.View.playerDeck.listCard[0];
        var face = InSight.Seen<CardContainerUI>(card).First();
        using var wet = SKBitmap.Decode(battle.Player.Picture("wet-card"));
        InSight.Named<Node>("Water", card)!.On = false;
        using var dry = SKBitmap.Decode(battle.Player.Picture("dry-card"));

        var (before, after) = (wet.Pixels, dry.Pixels);
        var water = Enumerable.Range(0, before.Length).Where(i => before[i] != after[i])
            .Select(i => face.FromScreen(new(i % wet.Width, wet.Height - i / wet.Width))).ToList();
        Assert.NotEmpty(water);
        float top = face.FromScreen(InSight.Seen<Label>(face).First(label => label.Text == face.Rules).ScreenCorners.Item2).Y + TypesHeight;
        float middle = (face.ShownWidth - face.Width) / 2;
        Assert.DoesNotContain(water, place => Math.Abs(place.X - middle) < halfLetters && place.Y > top - TypesHeight && place.Y < top - 4);
    }

    /// <summary>In a list, with an empty socket or any bead, and in each width that hands give to a card, with a bead that adds a line.</summary>
    [Fact]
    public void The_rules_of_every_card_fit_into_their_box_in_every_language()
    {
        using SeenBattle battle = new();
        battle.Arena.Begin();
        var face = battle.View.Add(new CardContainerUI());
        var hand = battle.View.playerDeck;
        HashSet<float> widths = [];
        for (int count = 5; count <= 12; count++)
        {
            battle.Arena.Hero.drawManager.RemoveHand();
            foreach (int card in Cards[..count]) battle.Arena.Hero.AddCardById(new Int2(card, 0), false, null);
            battle.Player.Run(2);
            widths.Add(WidthOf(hand.listCard[0]));
        }
        SortedSet<string> faults = [];
        try
        {
            foreach (string language in GameSettingConfig.OfferedLanguages)
            {
                Texts.Language = language;
                foreach (var card in ConfigController.ConfigCardData.Records.Where(static card => card.id.x < ConfigCardData.FirstEnemyCard))
                {
                    face.ShownWidth = CardFace.FullSize.X;
                    face.Init(card, isShowGem: true);
                    Check(card.id, "in a list");
                    foreach (int bead in card.listAvailableGem)
                    {
                        face.Init(new CardInHandData(card.id) { gems = [bead] }, isShowGem: true);
                        Check(card.id, $"in a list with bead {bead}");
                    }
                    CardBehaviorData held = new(card.id, battle.Arena.Hero, DeckIndex.InHand);
                    held.AddGem(FireBead);
                    face.InitCardInCombat(held);
                    foreach (float width in widths)
                    {
                        face.ShownWidth = width;
                        Check(card.id, $"{width} wide");
                    }
                }

                void Check(Int2 card, string where)
                {
                    if (InSight.Seen<Label>(face).FirstOrDefault(label => label.Text == face.Rules && label.Length > 0) is not { } rules) return;
                    float height = rules.LetterAt(0).TopRight.Y - rules.LetterAt(rules.Length - 1).BottomLeft.Y;
                    if (height > rules.Height + .1f || rules.VisibleLetters < rules.Length || rules.CutsWords) faults.Add($"{language} {card.x} {where}");
                }
            }
        }
        finally
        {
            Texts.Language = Texts.English;
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Up_to_eight_cards_hide_only_each_others_margins()
    {
        for (int count = 2; count <= 8; count++)
        {
            var places = new HandBender().CalculatePos(count);
            Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second.X - pair.First.X > NameEnd * CardContainer.FaceScale));
        }
    }

    [Fact]
    public void In_a_tall_window_the_first_hand_lies_near_the_fighters_and_no_turn_is_shown_yet()
    {
        using StartedGame game = new(900, 1600);
        game.BeginAtChoice();
        var view = RunScene.Current!.Views.GetView<CombatView>(ViewIndex.CombatView)!;
        view.SetTurnNumber(7);
        game.Choose(0);
        game.Stage.RunUntil(() => view.StartingHand.IsAsking);
        game.Stage.Run(1);
        game.Stage.Picture("first-hand-tall");
        Assert.Equal("", view.TurnText);
        game.Stage.Hover("Keep");
        Assert.InRange(Pointer.Place.Y, 0, view.EnemyPanel.healthBar.ScreenPlace.Y);
    }

    [Fact]
    public void A_wide_window_gives_a_large_hand_more_room()
    {
        HandBender bender = new() { HalfWindow = 1280 };
        var places = bender.CalculatePos(12);
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second.X - pair.First.X > 160));
    }

    static float WidthOf(CardContainer card) => InSight.Seen<CardContainerUI>(card).First().ShownWidth;

    static bool Overlap(Node one, Node other)
    {
        var gap = Vector2.Abs(one.ScreenPlace - other.ScreenPlace) - (one.Size * one.Scale + other.Size * other.Scale) / 2;
        return gap is { X: < 0, Y: < 0 };
    }
}
