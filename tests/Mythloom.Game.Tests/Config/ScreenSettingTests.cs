using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Tests.Look;
using SkiaSharp;

namespace Mythloom.Tests.Config;

public class ScreenSettingTests
{
    [Theory]
    [InlineData(1920, 1080, 1, .005f, 1080, .005f)]
    [InlineData(2400, 1080, 1, .00625f, 864, .00625f)]
    [InlineData(1440, 1080, .75f, .0066667f, 1440, .00375f)]
    public void Everything_is_measured_anew_for_another_window(int width, int height, float canvas, float world, float canvasHeight, float canvasScale)
    {
        using Headless game = new(width: width, height: height);
        Node onlooker = Layers.World().Add(new Node());
        GameSettingConfig.RegisteredCanvasScaler(onlooker);
        Vector2 told = default;
        GameSettingConfig.changedRes += Hear;
        GameSettingConfig.FollowWindow();

        Assert.Equal((new Vector2(width, height), new Vector2(width / 1920f, height / 1080f)), (told, GameSettingConfig.resolutionScaleFactor));
        Assert.Equal(canvas, GameSettingConfig.canvasScalerFactor);
        Assert.Equal(world, GameSettingConfig.worldSpaceCanvasScale, 6);
        Assert.Equal(new(1920, canvasHeight), onlooker.Size);
        Assert.Equal(canvasScale, onlooker.Scale.X, 6);

        GameSettingConfig.UnregisteredCanvasScaler(onlooker);
        Window.Resize(new(1280, 720));
        game.Step();
        Assert.Equal((new(1280, 720), new(1920, canvasHeight)), (told, onlooker.Size));
        GameSettingConfig.changedRes -= Hear;

        void Hear(Vector2 size) => told = size;
    }

    [Theory]
    [InlineData("", "pl-PL", "pl")]
    [InlineData("", "pt-BR", "pt-PT")]
    [InlineData("", "zh-TW", "zh-TW")]
    [InlineData("", "zh-Hant-TW", "zh-TW")]
    [InlineData("", "fi-FI", "en")]
    [InlineData("pl", "pt-BR", "pl")]
    [InlineData("ko", "pl-PL", "pl")]
    public void The_game_speaks_the_chosen_language_or_that_of_the_system(string chosen, string system, string spoken)
    {
        using OtherContent content = new([.. new[] { "en", "pl", "pt-PT", "zh", "zh-TW" }.Select(code => ($"texts/{code}/General.csv", "key,text\n"))]);
        Assert.Equal(["en", "zh", "zh-TW", "pt-PT", "pl"], GameSettingConfig.OfferedLanguages);
        Assert.Equal(spoken, GameSettingConfig.FindLanguage(chosen, system));
    }

    /// <summary>Of the three fonts that a language needs, one is missing and one is cut off.</summary>
    [Fact]
    public void A_damaged_font_costs_its_language_and_not_the_start()
    {
        string whole = Fonts.Folder;
        var damaged = Directory.CreateTempSubdirectory();
        using LogLines log = new();
        try
        {
            Fonts.Folder = damaged.FullName;
            File.Copy(Path.Combine(whole, "th-TH-Medium.otf"), Path.Combine(Fonts.Folder, "th-TH-Medium.otf"));
            File.WriteAllBytes(Path.Combine(Fonts.Folder, "th-TH-Bold.otf"), File.ReadAllBytes(Path.Combine(whole, "th-TH-Bold.otf"))[..^9999]);
            Assert.Equal(Texts.English, GameSettingConfig.FindLanguage("th-TH", "th-TH"));
            Assert.Equal(["The font th-TH-Bold.otf is missing or damaged.", "The font th-TH-Title.otf is missing or damaged."], log.Errors);
        }
        finally
        {
            Fonts.Folder = whole;
            damaged.Delete(true);
        }
    }

    [Fact]
    public void Colours_fall_back_where_a_thing_has_none()
    {
        Assert.Equal(("#797e87", "#ffffff"), (ColorUIUtilty.DamageElementalToColor(DamageElemental.Physical), ColorUIUtilty.SoulTypeToColor(ComboType.None)));
        Assert.Equal(new(0xFFC0913C), ColorUIUtilty.FromHex("#c0913c"));
        Assert.Equal(SKColors.Magenta, ColorUIUtilty.FromHex("#c0913z"));
        Picture picture = new(SKColors.Red);
        ColorUIUtilty.SetAlpha(picture, .5f);
        Assert.Equal(SKColors.Red.WithAlpha(128), picture.Colour);
    }

    [Fact]
    public void Cards_glow_only_while_a_battle_goes_on()
    {
        using Headless game = new();
        _ = UIGameConfig.instance;
        bool isInCombat = true;
        var joined = UIGameConfig.IsInCombat;
        UIGameConfig.IsInCombat = () => isInCombat;
        game.Run(1);
        float glow = UIGameConfig.cardFlickeringValue;
        Assert.InRange(glow, .9f, 1);
        isInCombat = false;
        game.Run(1);
        Assert.Equal(glow, UIGameConfig.cardFlickeringValue);
        UIGameConfig.IsInCombat = joined;
    }
}
