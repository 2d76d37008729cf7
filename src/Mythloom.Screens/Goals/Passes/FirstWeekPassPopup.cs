using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Passes;

/// <summary>Shows new players seven goals for the first week. It has no progress and no rewards.</summary>
public sealed class FirstWeekPassPopup : PanelPopup
{
    const float Step = 216, BeadRadius = 58, ThreadHeight = 40;

    static readonly (MaterialIconKind Icon, SKColor Dye)[] Days =
    [
        (MaterialIconKind.ScriptText, Soul.Green.Key), (MaterialIconKind.SwordCross, Soul.Red.Key), (MaterialIconKind.Spider, Soul.Cursed.Key),
        (MaterialIconKind.StarShooting, Colour.Earth), (MaterialIconKind.BookOpenPageVariant, Soul.Blue.Key), (MaterialIconKind.Infinity, Colour.Water),
        (MaterialIconKind.Gift, Colour.Gold),
    ];

    public FirstWeekPassPopup() : base(new(Step * Days.Length + 80, 560), "first_week", closesBeside: true)
    {
        Panel.Add(Text("first_week_des", Theme.Type.Body with { Size = 26 }, 0, 196, 1300, 50));
        Panel.Add(new Picture(Colour.Brass) { Anchor = Anchor.Centre, Size = new(Step * (Days.Length - 1), 6), Place = new(0, ThreadHeight) });
        foreach (var (i, (icon, dye)) in Days.Index())
        {
            float x = (i - (Days.Length - 1) / 2f) * Step;
            Panel.Add(new Node { Size = new(2 * BeadRadius), Place = new(x, ThreadHeight) }.With(
                new Surface(size => new MedallionFace(size, dye, ControlState.Normal, Metals.Gold)), new Icon(icon, BeadRadius * 1.18f, SKColors.White)));
            Panel.Add(Text($"first_week_title_{i + 1}", Theme.Type.Label, x, -32, Step - Space.Large, 44));
            Panel.Add(Text($"first_week_day_{i + 1}", Theme.Type.Body, x, -82, Step - Space.Wide, 160));
        }
    }

    static LocalLabel Text(string entry, TextStyle style, float x, float top, float width, float height) =>
        new(style, new(GameConfig.GENERAL_LOCALIZE_TABLE, entry))
        {
            Anchor = Anchor.Centre, Pivot = Anchor.Top, Place = new(x, top), Size = new(width, height), Align = Anchor.Top,
            AutoSize = (Theme.Type.Smallest, style.Size),
        };
}
