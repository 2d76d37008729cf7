using Material.Icons;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>A round button with a caption that opens another screen about the hero, with a dot for notices.</summary>
sealed class HeroPageButton : RoundButton
{
    const float Radius = 42;

    readonly NewsMark _dot;

    public HeroPageButton(string caption, MaterialIconKind sign, SKColor? dye, SKColor[]? metal = null) : base(sign, Radius, dye, metal)
    {
        Add(new Label(Theme.Type.Carved(28), caption)
        {
            Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -4), Size = new(156, 45), Align = Anchor.Centre, Wraps = false,
            AutoSize = (Theme.Type.Smallest, 28), Catches = true,
        });
        Add(_dot = new NewsMark(isReward: false) { Place = new(32, 30), On = false });
    }

    public bool HasNotice { get => _dot.On; set => _dot.On = value; }

    /// <summary>Whether the notice is of a reward that can be claimed.</summary>
    public bool IsNoticeOfReward { set => _dot.IsReward = value; }
}
