using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Tabs on a brass line; the chosen one is lit and lies before its neighbours.</summary>
public class Tabs : Node
{
    const float Overlap = 6;

    readonly ToggleGroup _group = new();
    readonly List<Tab> _tabs = [];

    public Tabs(float tabWidth, params ReadOnlySpan<string> names)
    {
        Size = new(tabWidth * names.Length, 58);
        for (int i = 0; i < names.Length; i++)
        {
            int index = i;
            var tab = Add(new Tab(names[i])
            {
                AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.TopLeft, Width = tabWidth + 2 * Overlap, Place = new((i + .5f) * tabWidth, 0), Group = _group,
            });
            tab.Changed = isOn =>
            {
                if (!isOn) return;
                tab.Order = _tabs.Count - 1;
                Changed?.Invoke(index);
            };
            _tabs.Add(tab);
        }
        Add(new Picture(Colour.Brass) { AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.BottomRight, SizeOffset = new(20, 3) });
    }

    /// <summary>Hears the number of the tab that the player or <see cref="Select"/> chose.</summary>
    public Action<int>? Changed { get; set; }

    public int Selected => _tabs.FindIndex(static tab => tab.IsOn);

    public void Select(int index) => _tabs[index].Force(true);

    sealed class Tab : Toggle
    {
        readonly Surface _face;
        readonly Label _name;

        public Tab(string name)
        {
            ClickSound = "tab";
            Add(_face = new Surface(Face));
            Add(_name = new Label(Style(false), name) { Anchor = Anchor.Centre, Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24), Wraps = false });
        }

        protected override void OnSizeChanged()
        {
            if (_name != null) _name.Size = new(Width - 64 - 2 * Overlap, Height);
        }

        protected override void OnSwitched(bool isOn)
        {
            _face.Show(Face);
            _name.Style = Style(isOn);
        }

        protected override void OnStateChanged(ControlState state) => _face.Show(Face);

        static TextStyle Style(bool isOn) => Theme.Type.Carved(24, isOn ? Colour.OnFlame : Colour.Muted, drop: !isOn);

        TabFace Face(Vector2 size) => new(size, IsOn, State is ControlState.Hovered or ControlState.Pressed);
    }
}

sealed record TabFace(Vector2 Size, bool IsOn, bool IsHovered) : Ornament(Size)
{
    protected override float Reach => 6;

    public override void Paint(SKCanvas canvas)
    {
        float w = Size.X, h = Size.Y;
        using var tab = Outlines.Smooth(
            [new(0, h), new(20, 8), new(32, 0), new(w - 32, 0), new(w - 20, 8), new(w, h)], [true, false, true, true, false, true]);
        canvas.DrawShadow(tab, 8, 0);
        var paper = IsHovered ? Colour.Dusk.Nearer(.15f) : Colour.Dusk;
        canvas.FillPath(tab, IsOn ? Brush.Down(Box, Colour.Glow, Colour.Lamp, Colour.Flame) : Brush.Down(Box, paper, Colour.Plum));
        canvas.StrokePath(tab, IsOn ? Colour.BrassLight : Colour.Brass.Fade(.55f), 2);
    }
}
