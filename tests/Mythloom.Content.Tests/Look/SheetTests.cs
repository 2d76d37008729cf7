using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.Save;
using SkiaSharp;

using Type = Mythloom.Screens.Theme.Type;

namespace Mythloom.Tests.Look;

/// <summary>Saves pictures of all widgets and other graphics in "artifacts" next to the tests.</summary>
public class SheetTests
{
    [Fact]
    public void The_sheet_of_widgets()
    {
        using var sheet = new Sheet();
        sheet.Head("Buttons", 48, 40);
        Node pressed = null!;
        for (int i = 0; i < 3; i++)
        {
            float x = 48 + i * 262;
            sheet.Note(new[] { "Normal", "Pressed", "Disabled" }[i], x + 120, 76);
            var fight = sheet.Put(new TextButton("Fight", isCall: true, MaterialIconKind.Sword) { Size = new(240, 76), Interactable = i < 2 }, x, 96);
            if (i == 1) pressed = fight;
            sheet.Put(new TextButton("Deck", icon: MaterialIconKind.Cards) { Size = new(240, 60), Interactable = i < 2 }, x, 196);
        }
        (MaterialIconKind Icon, SKColor? Dye)[] rounds =
        [
            (MaterialIconKind.Cog, null), (MaterialIconKind.MapLegend, null), (MaterialIconKind.SwordCross, Soul.Red.Key),
            (MaterialIconKind.Feather, Soul.Green.Key), (MaterialIconKind.Lock, null), (MaterialIconKind.Close, null),
        ];
        for (int i = 0; i < rounds.Length; i++) sheet.PutMiddle(new RoundButton(rounds[i].Icon, 34, rounds[i].Dye) { Interactable = i != 4 }, 84 + i * 92, 312);
        sheet.PutMiddle(new Badge("3"), 202, 288);
        sheet.PutMiddle(new Badge("7"), 640, 300);
        sheet.PutMiddle(new Badge("New"), 694, 300);
        sheet.PutMiddle(new Badge("99+", new SKColor(0xFF6A4FB8)), 754, 300);
        sheet.Note("Badges", 696, 336);

        sheet.Head("Switches and sliders", 48, 394);
        sheet.Text("Music", 48, 440);
        sheet.PutMiddle(new LampSlider { Value = .7f }, 310, 440);
        sheet.Text("Sound", 48, 494);
        sheet.PutMiddle(new LampSlider { Value = .35f }, 310, 494);
        sheet.Text("Fast battles", 570, 440);
        var on = sheet.PutMiddle(new Switch(), 774, 440);
        sheet.Text("Shake", 570, 494);
        sheet.PutMiddle(new Switch(), 774, 494);

        sheet.Head("Tabs", 48, 556);
        var tabs = sheet.Put(new Tabs(186, "Cards", "Gems", "Relics", "Pets"), 54, 584);
        sheet.Head("Bars", 48, 690);
        sheet.Put(new Bar(Colour.Health) { Size = new(352, 30), Value = .62f, Before = .74f, Text = "62 / 100" }, 48, 716);
        sheet.Put(new Bar(Colour.Mana) { Size = new(376, 30), Value = .45f, Text = "Level 12" }, 436, 716);
        sheet.Put(new Bar(Colour.Flame, segments: 6) { Size = new(352, 22), Value = .66f }, 48, 768);
        sheet.Put(new Bar(Colour.Good) { Size = new(376, 22), Value = 1 }, 436, 768);
        sheet.PutMiddle(new BlockShield(25) { Text = "9" }, 48, 731);

        sheet.Head("Souls", 48, 838);
        Soul[] souls = [Soul.Green, Soul.Red, Soul.Blue, Soul.Yellow, Soul.None, Soul.Cursed];
        for (int i = 0; i < souls.Length; i++) sheet.PutMiddle(new SoulBadge(souls[i], 26), 78 + i * 84, 896);
        sheet.Head("Effects", 580, 838);
        foreach (var (i, effect) in new[] { "fury", "thick_hide", "tailwind", "mark", "burn" }.Index())
            sheet.PutMiddle(new EffectBadge(46), 600 + i * 60, 896).Show(Pictures.Find($"effectIconSpriteAtlas[{effect}]"), $"{i + 1}");

        sheet.Head("Items by rarity", 900, 40);
        foreach (var (i, item) in new[] { "consumable_item_01", "consumable_item_07", "consumable_item_13", "consumable_item_20", "diamond_heart" }.Index())
        {
            var cell = sheet.Put(new Cell(), 900 + i * 122, 68);
            cell.Show(Pictures.Find(item), i, i == 1 ? "3" : "");
            cell.IsLit = i == 3;
        }
        sheet.Put(new Cell(), 1510, 68);
        sheet.Put(new Counter(Pictures.Find("iconGold")) { Text = "12,450", More = () => { } }, 1660, 74);
        sheet.Put(new Counter(Pictures.Find("iconDiamonds"), 44) { Text = "380" }, 1660, 134);

        var popup = sheet.Put(new Panel("Leave the run?", () => { }) { Size = new(580, 390) }, 900, 300);
        popup.Add(new Label(Type.Body with { Size = 25 },
            "Your lantern goes out, and the road is lost. You keep <link=hand><b>120</b></link> <sprite=gold> and every card that you found.")
        {
            Anchor = Anchor.Centre, Size = new(460, 180), Place = new(0, 38), Align = Anchor.Centre,
        });
        popup.Add(new TextButton("Leave") { Anchor = Anchor.BottomLeft, Place = new(40, 38) });
        popup.Add(new TextButton("Stay", isCall: true) { Anchor = Anchor.BottomRight, Place = new(-40, 38) });

        sheet.Head("Tooltip", 1540, 284);
        sheet.Put(new TooltipPanel(), 1540, 312).Show("Venom",
            "Loses <link=health><b>Health</b></link> equal to its stacks at the end of the turn. Then one stack <link=consume><b>fades</b></link>.",
            Soul.Green.Key);
        sheet.Head("Toast", 1540, 556);
        sheet.Put(new ToastPanel("New card: Sun Disc", MaterialIconKind.CardsPlaying), 1540, 582);

        sheet.Head("Elements", 1540, 684);
        foreach (var (i, element) in new[] { "fire", "water", "earth", "nature" }.Index())
            sheet.PutMiddle(new Picture(Pictures.Find($"icon_{element}_resistance")) { Size = new(38), Mode = PictureMode.Whole }, 1680 + i * 46, 684);

        sheet.Head("Colours", 900, 748);
        SKColor[] colours =
        [
            Colour.Ink, Colour.Night, Colour.Plum, Colour.Dusk, Colour.Haze, Colour.Muted, Colour.Text,
            Colour.Glow, Colour.Lamp, Colour.Flame, Colour.Ember, Colour.Brass,
        ];
        foreach (var (i, colour) in colours.Index()) sheet.Put(new Picture(colour) { Size = new(70, 70) }, 900 + i * 82, 776);

        sheet.Head("Type", 900, 914);
        sheet.Put(new Label(Type.Title, "Title 52"), 900, 930);
        sheet.Put(new Label(Type.Heading, "Heading 34"), 1120, 948);
        sheet.Put(new Label(Type.Label, "Label 26"), 1330, 956);
        sheet.Put(new Label(Type.Body, "Body 22 reads well on dark paper"), 900, 1012);
        sheet.Put(new Label(Type.Strong, "Strong 22"), 1290, 1012);
        sheet.Put(new Label(Type.Note, "Note 18"), 1420, 1015);
        sheet.PutMiddle(new Label(Type.Number(54), "128"), 1600, 1000);
        sheet.PutMiddle(new Label(Type.Number(54, Colour.Bad), "-14"), 1740, 1000);

        sheet.Step();
        on.Force(true);
        tabs.Select(1);
        sheet.Press(pressed);
        sheet.Save("widgets");
    }

    [Fact]
    public void The_sheet_of_parts_that_screens_share()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        using var sheet = new Sheet();
        sheet.PutMiddle(new Heading("The Ragged Coast"), 960, 100);
        foreach (var (i, hero) in new[] { "17", "18", "19", "500", "621" }.Index())
            sheet.PutMiddle(new Portrait(60, Pictures.Find($"icon_kCharacter_{hero}")), 120 + i * 150, 280);
        sheet.PutMiddle(new Portrait(60), 870, 280);
        foreach (var kind in Enum.GetValues<SealKind>()) sheet.PutMiddle(new Seal(30, kind), 1050 + (int)kind * 90, 280);
        sheet.PutMiddle(new StarRow(), 1550, 280).Show(3, 5);
        foreach (var (i, map) in new[] { "map_01", "map_02", "map_03" }.Index())
            sheet.Put(new Node { Size = new(420, 300) }, 60 + i * 480, 420)
                .Add(new Surface(size => new LightBoxFace(size, Pictures.Find(map)!, Metals.Gold, i == 1, i == 2)));
        sheet.Put(new Node { Size = new(220, 311) }, 1540, 414)
            .Add(new Surface(size => new LightBoxFace(size, Pictures.Find("kCharacter_17_card")!, Metals.Silver)));
        sheet.PutMiddle(new Tag("Turn 4"), 120, 800);
        sheet.PutMiddle(new Tag("Locked until level 6", 24, MaterialIconKind.Lock), 400, 800);
        sheet.PutMiddle(new Node { Size = new(76) }, 700, 800).Add(new Surface(size =>
            new CardIconFace(size, new("Claw", "", Pictures.Find("card_8001_0"), Soul.Red, CardWindow.Pointed, CardRarity.Common))));
        Item[] items =
        [
            Item.Hero(17), Item.Shard(18, 15), Item.CharacterSkin(17), Item.Currency(2, 100),
            Item.ClassShard(101, 20), Item.ClassCurrency(201, 300), Item.Consumable(7, 2),
            Item.AutoModeItem(1, 1), new(ItemType.ClassShardSummon, 4, 5), new(ItemType.ClassCurrencySummon, 3, 5),
            Item.CardCollectionItem(12, 3, 1),
        ];
        foreach (var (i, item) in items.Index()) item.SetupUI(sheet.Put(new Cell(), 60 + i * 138, 900));
        sheet.Save("parts");
    }

    [Fact]
    public void The_sheet_of_menu_parts()
    {
        using var sheet = new Sheet(hasSave: true);
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 380));
        Item[] items = [Item.Currency(CurrencyType.Diamonds, 50), Item.Shard(18, 15), Item.Currency(CurrencyType.Gold, 2000), Item.ClassShard(101, 20)];
        TrackStep[] Steps(int count, int lanes) =>
            [.. Enumerable.Range(0, count).Select(i => new TrackStep(20 * i + 20, [.. Enumerable.Range(0, lanes).Select(lane => Reward(i, lane))]))];
        TrackReward Reward(int step, int lane) => new(items[(step + lane) % items.Length], IsClaimed: step + lane < 2);
        sheet.Put(new RewardTrack { Size = new(940, 390) }, 30, 10).Show(Steps(30, 2), 72);
        sheet.Put(new RewardTrack(runsRight: false) { Size = new(250, 640) }, 1650, 420).Show(Steps(4, 1), 68);
        foreach (var state in Enum.GetValues<QuestRowState>())
        {
            var row = sheet.Put(new QuestRow(880) { Go = () => { } }, 1010, 16 + 130 * (int)state);
            row.Show("Win 5 battles in any tale.", 2, 5, state);
            row.ShowWorth(20, items[..(int)state]);
        }

        ScrollGrid<StorageItemUIElement> goods = new(new(106), () => new(), (cell, i) => cell.OnSetup(null, items[i % items.Length], isAvailable: i != 6))
        {
            Fill = true,
        };
        sheet.Put(new Panel { Size = new(700, 380) }, 30, 480).Add(goods);
        goods.Show(600);
        var tabs = sheet.Put(new Tabs(200, isColumn: false), 80, 420);
        tabs.AddTab("Goods", MaterialIconKind.Store);
        tabs.AddTab("Packs").HasDot = true;
        tabs.AddTab("Passes", MaterialIconKind.Lock).SetState(false);
        tabs.Select(0);
        var pennants = sheet.Put(new Tabs(280, isColumn: true), 770, 440);
        pennants.AddTab("Daily offers", MaterialIconKind.WhiteBalanceSunny);
        pennants.AddTab("Growth fund", MaterialIconKind.Sprout).HasDot = true;
        pennants.AddTab("Dungeon pass", MaterialIconKind.Lock).SetState(false);
        pennants.Select(0);

        sheet.Put(new QuantitySlider(520), 1090, 470).Init(0, 3, 10);
        sheet.Put(new CostCurrencyModifyUI(), 1170, 560).Init(items[0], InventoryAddess.General, _ => { });
        sheet.Put(new PriceButton("Summon x10"), 1170, 760).Price.Init(Item.Currency(CurrencyType.Diamonds, 2700), InventoryAddess.General);
        sheet.Put(new DarkButton("Not yet", MaterialIconKind.Lock), 790, 760);
        foreach (var (i, price) in new[] { items[0], Item.Currency(CurrencyType.Diamonds, 900), Item.ClassCurrency(101, 30) }.Index())
            sheet.Put(new PriceTagUI(), 40 + i * 250, 890).Init(price);
        sheet.Put(new CustomResourceUIHeader(), 40, 990).Set(items[0], () => { });
        sheet.Put(new CurrencyUIHeader(CurrencyType.Energy), 300, 990);
        sheet.Save("menu parts");
    }

    [Fact]
    public void The_sheet_of_small_parts()
    {
        using var sheet = new Sheet(hasSave: true);
        sheet.Put(new CalendarController(), 40, 40).On = true;
        sheet.Put(new JoystickInput(80), 680, 40);
        sheet.Put(new ValueIntInput(), 700, 400);
        sheet.Put(new DoNotRemindPopupSelector(), 700, 490).SetIsChecked(true);
        sheet.Put(new Switch(), 1020, 490);
        sheet.Put(new VerticleStarsUI(), 1060, 60).Init(4);
        sheet.Put(new CharacterIconView(), 1130, 60).Init(17);
        sheet.Put(new CharacterEnhancementLevelText(), 1200, 130).Setup(8);
        for (int i = 1; i <= 3; i++)
        {
            sheet.Put(new EndlessDifficultyIcon(), 1180 + i * 130, 60).Setup(new() { idDiffGroup = i, levelDiffInGroup = i });
            sheet.Put(new HeroSkillEquippedUI(0, 44) { CharacterID = 17 }, 1180 + i * 128, 230)
                .Setup(ConfigController.ConfigAdditionalSkill.Records.First(skill => skill.level == i && !skill.isGodUniqueSkill).id, 99, true);
        }
        sheet.Put(new ClassIconViewCollection(), 1300, 400).Init(new(17, [101, 0, 2012]));
        sheet.Put(new ClassList(44, widest: 500), 1300, 540).Init([101, 1013, 201, 304, 101, 201]);
        sheet.Put(new CardList(columns: 3), 60, 620).Init([new(new Int2(1001, 0), 5, 2), new(new Int2(2001, 0), 0, 3), new(new Int2(3003, 0), 0, 0)]);
        DataInventoryAPI.AddItem(Item.Consumable(7, 3));
        sheet.Put(new PresetItemUIElementRow { Size = new(400, 120) }, 460, 610).SetData(null, [Item.Consumable(7, 2), Item.Consumable(1, 5)], 0, false);
        sheet.Put(new UsingItemLayout(), 900, 600).OnSetup(Item.Consumable(7, 1));
        sheet.Save("small parts");
    }

    /// <summary>All rewards of the first campaign need a picture. Missing ones are logged.</summary>
    [Fact]
    public void The_sheet_of_items()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        using var sheet = new Sheet();
        int[] heroes = [17, 18, 19, 500], classes = [101, 201, 304];
        CurrencyType[] money =
        [
            CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.Coin, CurrencyType.PhoenixFeather, CurrencyType.Energy, CurrencyType.EnergyStone,
            CurrencyType.Mileage, CurrencyType.CardSpirit, CurrencyType.PremiumSummonTicket,
        ];
        IEnumerable<Item> items =
        [
            .. money.Select(type => Item.Currency(type, 120)), .. heroes.Select(Item.Hero), .. heroes.Select(id => Item.Shard(id, 15)),
            .. classes.Select(id => Item.ClassShard(id, 20)), .. classes.Select(id => Item.ClassCurrency(id, 30)),
            .. Enumerable.Range(1, 4).Select(id => new Item(ItemType.ClassShardSummon, id, 2)),
            .. Enumerable.Range(1, 4).Select(id => new Item(ItemType.ClassCurrencySummon, id, 2)),
            .. ConfigController.ConfigConsumableItem.Records.Select(record => Item.Consumable(record.id, 3)),
        ];
        foreach (var (i, item) in items.Index()) item.SetupUI(sheet.Put(new Cell(), 40 + i % 14 * 132, 40 + i / 14 * 132));
        sheet.Save("items");
    }

    [Fact]
    public void The_sheet_of_relics()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        using var sheet = new Sheet();
        foreach (var (i, relic) in ConfigController.ConfigWorldItem.Records.Index())
            sheet.Put(new Cell(), 40 + i % 14 * 132, 40 + i / 14 * 132).Show(Pictures.Find(relic.key), (int)relic.rarity, "");
        sheet.Save("relics");
    }

    [Fact]
    public void The_sheet_of_cards()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var texts = TextsOf("Card");
        foreach (string key in TextsOf("Keyword").Keys.Where(key => key.EndsWith("_kt"))) StyleSheet.Define(key[..^3], $"<link={key[..^3]}><b>", "</b></link>");
        using var sheet = new Sheet();
        int[] cards = [1001, 1002, 1012, 1009, 1017, 2001, 2003, 2008, 2009, 2011, 3001, 3003, 3055, 3056, 3059, 2, 4, 6, 9, 10, 6001, 6002, 8004, 8008];
        for (int i = 0; i < cards.Length; i++)
        {
            var card = ConfigController.ConfigCardData.Records.First(record => record.id.x == cards[i]);
            string key = StringUtility.ToCardKey(card.id), types = string.Join(" | ", card.cardType).ToUpperInvariant();
            var face = sheet.Put(new CardFace { Scale = new(.755f) }, 14 + i % 8 * 238, 14 + i / 8 * 354);
            face.Show(new(texts["name_" + key], types, Pictures.Find(key), Soul.Of(card.cardVisualType), CardLook.WindowOf(card.cardType[0]), card.rarity));
            face.Rules = texts["description_" + key].Replace("\\n", "\n");
            face.Cost = card.cost + (card.costType == CardCostType.HP ? "%" : "");
            face.Souls = card.soul > 0 ? $"{card.soul}" : "";
        }
        sheet.Save("cards");

        // The same card in several states: playable, condition met, too expensive, not the player's turn, with a gem, face down.
        using var states = new Sheet();
        for (int i = 0; i < 6; i++)
        {
            var face = states.Put(new CardFace { Cost = "1", Souls = "1", Rules = texts["description_card_3003_0"] }, 30 + i * 312, 100);
            face.Show(new(texts["name_card_3003_0"], "ATTACK | FIRE", Pictures.Find("card_3003_0"), Soul.Blue, CardWindow.Pointed, CardRarity.Common));
            face.Glow = i switch { 0 => CardBehaviorData.NORMAL_COLOR, 1 => CardBehaviorData.TRIGGER_COLOR, _ => null };
            face.Darkness = i switch { 2 => CardDarkness.AllButCost, 3 => CardDarkness.All, _ => CardDarkness.None };
            face.CostColour = i == 2 ? Colour.Unaffordable : null;
            face.Gem = i == 4 ? Pictures.Find("attachment_gem_05") : null;
            if (i == 5) face.ShowBack();
        }
        states.Save("card states");

        static Dictionary<string, string> TextsOf(string table) =>
            TableAsset.SplitCSVFile(ContentFiles.ReadText($"texts/en/{table}.csv")).Skip(1).Where(row => row.Length > 1)
                .ToDictionary(row => row[0], row => row[1]);
    }

    /// <summary>A dark background on which nodes are placed by their upper left corner or their centre, with y pointing down.</summary>
    sealed class Sheet : IDisposable
    {
        readonly SavedGame? _save;
        readonly Headless _game;
        readonly Node _wall;

        public Sheet(bool hasSave = false)
        {
            if (hasSave) SavedGame.LoadTables();
            _save = hasSave ? new() : null;
            _game = _save?.Stage ?? new();
            _wall = Layers.Canvas().With(new Surface(size => new Wall(size)));
        }

        public T Put<T>(T node, float x, float y) where T : Node
        {
            (node.Anchor, node.Place) = (Anchor.TopLeft, new(x, -y));
            return _wall.Add(node);
        }

        public T PutMiddle<T>(T node, float x, float y) where T : Node
        {
            node.Anchor = Anchor.TopLeft;
            node.Pivot = Anchor.Centre;
            node.Place = new(x, -y);
            return _wall.Add(node);
        }

        public void Head(string text, float x, float y) => Put(new Label(Type.Label, text), x, y - 18);

        public void Note(string text, float x, float y) => PutMiddle(new Label(Type.Note, text), x, y);

        public void Text(string text, float x, float y) => Put(new Label(Type.Strong, text), x, y - 15);

        public void Step() => _game.Run(.5);

        public void Press(Node node) => _game.Press(node);

        public void Save(string name)
        {
            _game.Run(.5);
            string former = Headless.PictureFolder;
            Headless.PictureFolder = Path.Combine(AppContext.BaseDirectory, "artifacts");
            _game.Picture(name);
            Headless.PictureFolder = former;
            Assert.DoesNotContain(_game.Lines, line => line.Level >= LogLevel.Warning);
        }

        public void Dispose() => ((IDisposable?)_save ?? _game).Dispose();
    }

    sealed record Wall(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        public override void Paint(SKCanvas canvas)
        {
            using var wall = Outlines.Box(Box);
            canvas.FillPath(wall, Brush.Ball(960, 420, 1300, new SKColor(0xFF4F3478), Colour.Plum, Colour.Ink));
        }
    }
}
