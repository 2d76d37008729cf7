using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using static Mythloom.Screens.Help.HelpScene;

namespace Mythloom.Screens.Help;

/// <summary>The pictures of the help pages about runs and permanent progress.</summary>
static class ProgressScenes
{
    const int Enkidu = 18, Bull = 201, FallingStar = 8, HornBead = 7;

    static ResourceLoader Art => ResourceLoader.instance;

    public static HelpScene Stages()
    {
        HelpScene scene = new("coast_dawn", 110, Stand("atalanta", -612, -190, .44f), Stand("polyphemus", 590, -190, .62f, true));
        scene.Put(new Bar(Colour.Flame, segments: 9) { Size = new(1100, 28), Value = 4 / 9f }, -50, -222);
        scene.Pin(1, -640, -222);
        (StageEventType Kind, string Place, string Figure)[] offers =
        [
            (StageEventType.Monster, "coast_noon", "satyr"), (StageEventType.EliteMonster, "cyclops_cave", "minotaur"),
            (StageEventType.Campfire, "reed_dusk", "orpheus"), (StageEventType.Merchant, "sands", "anansi"),
        ];
        foreach (var (i, (kind, place, figure)) in offers.Index())
        {
            float x = -390 + i * 225;
            Window(scene, place, figure, x, 20, new(196, 300));
            scene.Sign(SignOf(kind), x, 175, 84);
            scene.Pin(i + 2, x, -135);
        }
        scene.Sign(SignOf(StageEventType.BossMonster), 530, -218, 72);
        scene.Pin(6, 600, -222);
        return scene;
    }

    public static HelpScene Finds()
    {
        HelpScene scene = new("jungle", 100, Stand("anansi", 590, -225, .66f, true));
        scene.Card(FallingStar, -600, 40, .74f, hasSocket: true);
        scene.Pin(1, -600, -165);
        foreach (var (i, gem) in new[] { 2, HornBead, 9 }.Index()) scene.Sign(Art.GetAttachmentGemSprite(gem), -422, 150 - i * 110, i == 1 ? 96 : 64);
        scene.Pin(2, -422, -165);
        scene.Arrow(-325, 40);
        scene.Card(FallingStar, -165, 40, .74f, HornBead);
        scene.Pin(3, -165, -165);
        Cell(scene, Item.Consumable(1, 1), 4, 70, 130);
        Cell(scene, Item.Currency(CurrencyType.Coin, 1), 5, 290, 130);
        Cell(scene, Item.Consumable(UsableConsumableItemType.DarkStar, 1), 6, 180, -90);
        return scene;
    }

    public static HelpScene Classes()
    {
        HelpScene scene = new("jade", 90, Stand("enkidu", -560, -110, .62f));
        foreach (var (i, id) in new[] { Bull, 202, 304 }.Index())
            scene.Put(new ClassUIElement(i == 0 ? 46 : 36), -660 + i * 115, -185).InitWithoutText(id, isLocked: false);
        scene.Pin(1, -700, -130);
        scene.Pin(2, -487, -135);
        for (int colour = 1; colour <= 4; colour++)
        {
            float y = 305 - colour * 122;
            scene.Pin(colour + 2, -300, y);
            for (int number = 1; number <= 4; number++)
            {
                var (id, x) = (colour * 100 + number, -460 + number * 250);
                scene.Put(new ClassUIElement(46), x, y).InitWithoutText(id, isLocked: false);
                scene.Put(new Tag(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)!.Name, 22), x + 52, y).Pivot = Anchor.Left;
            }
        }
        return scene;
    }

    public static HelpScene Growth()
    {
        HelpScene scene = new("cedar_gate", 110, Stand("enkidu", -250, -170, .42f), Stand("enkidu", 90, -170, .74f));
        Cell(scene, Item.Shard(Enkidu, 1), 1, -590, 130);
        Cell(scene, Item.Currency(CurrencyType.PremiumSummonTicket, 1), 6, -590, -100);
        scene.Arrow(-110, -50);
        scene.Put(new Bar(Colour.Flame) { Size = new(440, 38), Value = 20 / 30f, Text = "20/30" }, -70, -215);
        scene.Pin(2, -325, -215);
        scene.Put(new SkillMedal(50), 380, 150).Show(Art.GetIconAdditionalSkillByIdConfig(101));
        scene.Pin(3, 380, 70);
        scene.Put(new SkillMedal(50), 380, -70).Show(Art.GetPassiveIconCharacter(182));
        scene.Pin(4, 380, -150);
        Cell(scene, Item.ClassShard(Bull, 1), 5, 610, 40);
        return scene;
    }

    public static HelpScene Modes()
    {
        HelpScene scene = new("sky_hole", 90);
        (string Place, string Figure)[] modes =
        [
            ("isles", "polyphemus"), ("birch_blue", "nidhogg"), ("jade", "woodenman"),
            ("mirror_lake", "thor"), ("sands", "mulan"), ("winding_house", "minotaur"),
        ];
        foreach (var (i, (place, figure)) in modes.Index())
        {
            float x = Spread(i, modes.Length, -605, 605);
            Window(scene, place, figure, x, 15, new(216, 420));
            scene.Pin(i + 1, x, -198);
        }
        return scene;
    }

    public static HelpScene Currencies()
    {
        HelpScene scene = new("obsidian_steps", 100, Stand("anansi", -560, -225, .74f));
        CurrencyType[] shown =
            [CurrencyType.Coin, CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.PhoenixFeather, CurrencyType.Mileage, CurrencyType.Energy];
        foreach (var (i, currency) in shown.Index()) Cell(scene, Item.Currency(currency, 1), i + 1, -150 + i % 3 * 340, i < 3 ? 150 : -85);
        return scene;
    }

    static Artwork? SignOf(StageEventType kind) => StageEventIconCollection.GetSpriteSet(kind, false).Data.icon;

    static void Window(HelpScene scene, string place, string figure, float x, float y, Vector2 size)
    {
        MapArt art = new(size, Art.GetMapBackgroundSprite(place), figure, Foot: 30);
        scene.Put(new Surface(_ => new LightBoxFace(size, art, Metals.Gold)) { Fill = false, Size = size }, x, y);
    }

    static void Cell(HelpScene scene, Item item, int pin, float x, float y)
    {
        scene.Put(new RewardCell(136), x, y).Init(item, isShowAmount: false);
        scene.Caption(Item.GetPlainName(item), x, y - 98);
        scene.Pin(pin, x - 70, y + 66);
    }
}
