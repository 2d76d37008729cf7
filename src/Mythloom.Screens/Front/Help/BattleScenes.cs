using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using static Mythloom.Screens.Help.HelpScene;

namespace Mythloom.Screens.Help;

/// <summary>The pictures of the help pages about battles.</summary>
static class BattleScenes
{
    const int Ram = 2003, Stampede = 2004, Shove = 2006, RaiseShield = 2014, DrawWater = 4003, Claw = 8001, Rile = 8005, Rethread = 101;

    static ResourceLoader Art => ResourceLoader.instance;

    public static HelpScene Turn()
    {
        HelpScene scene = new("coast_noon", 150, Stand("enkidu", -450, -90, .6f), Stand("satyr", 420, -90, .6f, true));
        scene.Put(new ManaDrop { Text = "3/3" }, -560, -170);
        scene.Pin(1, -510, -115);
        foreach (var (i, card) in new[] { Shove, RaiseShield, Stampede }.Index())
            scene.Card(card, (i - 1) * 200, i == 1 ? 30 : -115, .62f);
        scene.Put(new Emblem(MaterialIconKind.ArrowUpBold, Colour.Flame, 110), 0, -175);
        scene.Pin(2, 0, 205);
        scene.Pin(3, -200, 55);
        scene.Put(new TextButton(Texts.General("end_turn"), isCall: true, MaterialIconKind.TimerSand) { Size = new(274, 90) }, 460, -185, .85f);
        scene.Pin(4, 460, -125);
        scene.Put(new PileButton("", isDiscard: false) { Cards = new CardBehaviorData[7] }, -675, -170, .85f).Reset();
        scene.Put(new PileButton("", isDiscard: true) { Cards = new CardBehaviorData[2] }, 670, -170, .85f).Reset();
        scene.Pin(5, -675, -85);
        scene.Pin(5, 670, -85);
        var skill = scene.Put(new SkillMedal(42), -675, 110);
        skill.Show(Art.GetIconAdditionalSkillByIdConfig(Rethread));
        skill.ShowCost("0", CardCostType.Mana);
        scene.Pin(6, -675, 185);
        return scene;
    }

    public static HelpScene Enemy()
    {
        HelpScene scene = new("fjord", 110, Stand("atalanta", -450, -130, .62f), Stand("draugr", 450, -130, .58f, true));
        foreach (var (i, card) in new[] { Rile, Claw }.Index())
        {
            var look = CardContainerUI.LookOf(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(card, 0))!);
            scene.Put(new Surface(size => new CardIconFace(size, look)) { Fill = false, Size = new(92) }, 60 + i * 110, 185);
        }
        scene.Pin(1, -20, 185);
        scene.Put(new PredictContainer(), 450, 215, 1.1f).Init(new ExecutersPredictData { isHasDamageToEnemy = true, damageToEnemy = 12 });
        scene.Pin(2, 555, 215);
        scene.Put(new Bar(Colour.Health) { Size = new(300, 36), Value = 71 / 74f, Text = "71/74" }, -430, -170);
        scene.Put(new BlockShield(36) { Text = "9" }, -595, -170);
        scene.Pin(3, -665, -170);
        // What the Block lets through.
        scene.Put(new PredictContainer(), -450, 215, 1.1f).ShowCost(12 - 9);
        scene.Pin(3, -345, 215);
        scene.Pin(4, -245, -170);
        scene.Put(new Bar(Colour.Health) { Size = new(300, 36), Value = 40 / 62f, Text = "40/62" }, 450, -170);
        foreach (var (i, effect) in new[] { "burn", "mark", "rile" }.Index())
            scene.Put(new EffectBadge(52), 340 + i * 68, -225).Show(Art.GetEffectIconSprite(effect), $"{3 - i}", affectivity: effect == "rile" ? 1 : -1);
        scene.Pin(5, 275, -225);
        scene.Card(Shove, -70, -60, .62f);
        scene.Put(new PredictContainer(), 90, -40, 1.1f).Init(new ExecutersPredictData { isHasDamageToEnemy = true, damageToEnemy = 15 });
        scene.Pin(6, 90, -105);
        return scene;
    }

    public static HelpScene Cards()
    {
        HelpScene scene = new("patch_terrace", 90, Stand("arachne", -570, -230, .72f));
        scene.Card(Ram, -80, 0, 1.12f, hasSocket: true);
        scene.Pin(1, -330, 204, -252, 204);
        scene.Pin(2, 170, 204, 84, 204);
        scene.Pin(3, -330, -45, -150, -45);
        scene.Pin(4, -330, -140, -222, -140);
        scene.Pin(5, 170, 60, 86, 60);
        scene.Card(Stampede, 340, 0, .72f);
        scene.Pin(5, 340, -190);
        scene.Card(6001, 590, 0, .72f);
        scene.Pin(6, 590, -190);
        return scene;
    }

    public static HelpScene Souls()
    {
        HelpScene scene = new("reed_dusk", 110, Stand("isis", -620, -220, .66f));
        (Soul Soul, int Card, int Mark)[] colours =
            [(Soul.Green, 1004, 5), (Soul.Red, Shove, 5), (Soul.Blue, 3052, 6), (Soul.Yellow, DrawWater, 5), (Soul.None, 2, 10)];
        foreach (var (i, (soul, card, mark)) in colours.Index())
        {
            float x = Spread(i, colours.Length, -350, 610);
            scene.Card(card, x, 70, .66f);
            scene.Put(new SoulBadge(soul, 36) { Text = $"{mark - 1}" }, x, -140);
            var progress = scene.Put(new SoulProgress(), x, -205, .62f);
            progress.SetType(soul);
            progress.SetMilestone(mark);
            progress.SetValue(mark - 1);
            scene.Pin(i + 2, x + 72, -140);
        }
        scene.Pin(1, -225, 235, -255, 205);
        return scene;
    }

    public static HelpScene Keywords()
    {
        HelpScene scene = new("under", 100, Stand("thoth", -640, -225, .6f));
        (int Card, int Gem)[] cards = [(4, 0), (6002, 0), (6001, 0), (6004, 0), (RaiseShield, 4), (Shove, 10)];
        foreach (var (i, (card, gem)) in cards.Index())
        {
            float x = Spread(i, cards.Length, -420, 620);
            scene.Card(card, x, 10, .68f, gem);
            scene.Pin(i + 1, x, -180);
        }
        return scene;
    }

    public static HelpScene Stats()
    {
        HelpScene scene = new("sands", 110, Stand("gilgamesh", -590, -220, .72f));
        (StatType Stat, string Word, int Card)[] stats =
        [
            (StatType.PhysicalPower, "physical_power", Shove), (StatType.ElementalPower, "elemental_power", 3052),
            (StatType.AmplifyBlock, "amplify_block", RaiseShield), (StatType.AmplifyHealing, "amplify_healing", 4),
        ];
        foreach (var (i, (stat, word, card)) in stats.Index())
        {
            scene.Card(card, -310 + i * 220, 85, .66f);
            Stat(Art.GetElementalStatSprite(stat, isHighlight: true), word, i + 1, -310 + i * 220, -130);
        }
        Stat(Art.GetElementalStatSprite(StatType.MaxHP, isHighlight: true), "health", 5, 590, 180);
        Stat(Art.GetElementalResistanceStatSprite(DamageElemental.Fire), "fire_res", 6, 590, 25);
        Stat(Art.GetElementalResistanceStatSprite(DamageElemental.Water), "water_res", 6, 590, -130);
        return scene;

        void Stat(Artwork? sign, string word, int pin, float x, float y)
        {
            scene.Put(new Portrait(44), x, y);
            scene.Sign(sign, x, y, 58);
            scene.Caption(Texts.Keyword($"{word}_kt"), x, y - 66);
            scene.Pin(pin, x - 72, y);
        }
    }
}
