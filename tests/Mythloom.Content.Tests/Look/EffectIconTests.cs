using Mythloom.Game.Config;
using SkiaSharp;

namespace Mythloom.Tests.Look;

public sealed class EffectIconTests
{
    /// <summary>The side of an icon in pixels, in a window of 1280 x 720.</summary>
    const int Side = 28;

    /// <summary>From this brightness on, a pixel belongs to the white sign and not to the coloured badge below it.</summary>
    const int White = 205;

    /// <summary>The share of their signs in which two icons must differ.</summary>
    const float LeastDifference = .1f;

    [Fact]
    public void Effects_can_be_told_apart_at_their_real_size_without_colour()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var buffs = ConfigController.ConfigBuffData.Records.Where(buff => buff.isShowIcon).Select(buff => buff.keyLocalize);
        var passives = ConfigController.ConfigPassiveData.Records.Where(passive => passive.isShowIcon).Select(passive => passive.keyLocalize);
        var signs = buffs.Union(passives).Select(name => (Name: name, Sign: SignOf(name))).ToList();
        List<string> alike = [];
        for (int i = 0; i < signs.Count; i++)
        {
            foreach (var other in signs[..i])
            {
                float difference = Difference(signs[i].Sign, other.Sign);
                if (difference < LeastDifference) alike.Add($"{other.Name} and {signs[i].Name}: {difference:0.00}");
            }
        }
        Assert.True(alike.Count == 0, string.Join('\n', alike));
    }

    static bool[] SignOf(string name)
    {
        var icon = Pictures.Find($"effectIconSpriteAtlas/{name}")!;
        using SKBitmap picture = new(Side, Side);
        using SKCanvas canvas = new(picture);
        canvas.Scale(Side / icon.Box.Width, Side / icon.Box.Height);
        canvas.Translate(-icon.Box.Left, -icon.Box.Top);
        icon.Paint(canvas);
        return [.. picture.Pixels.Select(static pixel => Math.Min(pixel.Red, Math.Min(pixel.Green, pixel.Blue)) >= White)];
    }

    static float Difference(bool[] one, bool[] other)
    {
        int either = 0, both = 0;
        foreach (var (a, b) in one.Zip(other))
        {
            if (a || b) either++;
            if (a && b) both++;
        }
        return 1 - (float)both / Math.Max(1, either);
    }
}
