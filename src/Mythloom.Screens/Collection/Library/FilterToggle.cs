using System.Numerics;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>An option with an optional picture that is lit while selected.</summary>
sealed class FilterToggle : Toggle, IWithWords
{
    const float IconSide = 36;

    public static readonly Vector2 UsualSize = new(204, 56);

    readonly Surface _plate;
    readonly Row _words = new() { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Small };
    readonly Picture icon = new() { Size = new(IconSide), Mode = PictureMode.Whole, On = false };
    readonly Label title = new(Theme.Type.Strong with { Size = 21, LineSpacing = .85f }) { Align = Anchor.Centre };

    public FilterToggle(string caption = "")
    {
        Size = UsualSize;
        ClickSound = "toggle";
        title.Text = caption;
        FitTitle();
        _words.SizeChanged += () => this.FitWithNeighbours();
        Add(_plate = new Surface(Face), _words.With(icon, title));
    }

    float IWithWords.FittingScale
    {
        get
        {
            var scale = (Size - new Vector2(Space.Large, Space.Hair)) / Vector2.Max(_words.Size, Vector2.One);
            return Math.Min(1, Math.Min(scale.X, scale.Y));
        }
    }

    float IWithWords.WordScale { set => _words.Scale = new(value); }

    public void Init(string caption, Artwork? picture)
    {
        title.Text = caption;
        icon.Art = picture;
        icon.On = picture != null;
        FitTitle();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.FitWithNeighbours();
    }

    protected override void OnLanguageChanged() => FitTitle();

    protected override void OnSwitched(bool isOn) => _plate.Show(Face);

    protected override void OnStateChanged(ControlState state) => _plate.Show(Face);

    void FitTitle()
    {
        // A word that is longer than the room is not broken, but makes the letters of all options smaller.
        for (title.Width = Width - Space.Large - (icon.On ? IconSide + Space.Small : 0); title.CutsWords;) title.Width += Space.Hair;
        // As wide as the longest line, so that the picture stands beside the words.
        title.MaxWidth = Math.Min(title.Width, MathF.Ceiling(title.MeasureText(title.Width).X) + 1);
    }

    Plate Face(Vector2 size) => new(size, IsOn ? Colour.Flame : State == ControlState.Hovered ? Colour.Muted : Colour.Haze, IsOn);
}
