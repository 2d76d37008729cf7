using System.Numerics;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>An option with an optional picture that is lit while selected.</summary>
sealed class FilterToggle : Toggle
{
    public static readonly Vector2 UsualSize = new(204, 56);

    readonly Surface _plate;
    readonly Picture icon = new() { Size = new(36), Mode = PictureMode.Whole, On = false };
    readonly Label title = new(Theme.Type.Strong with { Size = 21 }) { Wraps = false };

    public FilterToggle(string caption = "")
    {
        Size = UsualSize;
        ClickSound = "toggle";
        title.Text = caption;
        var words = new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Small }.With(icon, title);
        words.SizeChanged += () => words.Scale = new(Math.Min(1, (Width - Space.Large) / Math.Max(1, words.Width)));
        Add(_plate = new Surface(Face), words);
    }

    public void Init(string caption, Artwork? picture)
    {
        title.Text = caption;
        icon.Art = picture;
        icon.On = picture != null;
    }

    protected override void OnSwitched(bool isOn) => _plate.Show(Face);

    protected override void OnStateChanged(ControlState state) => _plate.Show(Face);

    Plate Face(Vector2 size) => new(size, IsOn ? Colour.Flame : State == ControlState.Hovered ? Colour.Muted : Colour.Haze, IsOn);
}
