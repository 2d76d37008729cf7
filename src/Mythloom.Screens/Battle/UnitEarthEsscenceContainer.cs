using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>The hero's earth essence: a stone for each up to eight, then a number. What is more than the hero can hold flickers.</summary>
public sealed class UnitEarthEsscenceContainer : Node
{
    const int MAX_STACK = 8;

    const float Step = 30;

    readonly UnitEarthEsscenceeElement[] bullets = new UnitEarthEsscenceeElement[MAX_STACK];
    readonly Label _more;
    int _max, _current;

    public UnitEarthEsscenceContainer()
    {
        (Size, Blocks, On) = (new(MAX_STACK / 2 * Step, 2 * Step), false, false);
        for (int i = 0; i < MAX_STACK; i++)
            bullets[i] = Add(new UnitEarthEsscenceeElement { Anchor = Anchor.BottomLeft, Place = new(i % 4 * Step, i / 4 * Step) });
        Add(_more = new Label(Theme.Type.Number(26)) { Anchor = Anchor.BottomRight, Pivot = Anchor.Left, Place = new(8, Step), Wraps = false });
    }

    public void Init(int current, int max)
    {
        (_current, _max) = (current, max);
        Refresh();
    }

    public void SetMax(int max) => Init(_current, max);

    public void SetCurrent(int current)
    {
        On = true;
        Init(current, _max);
    }

    void Refresh()
    {
        for (int i = 0; i < MAX_STACK; i++) bullets[i].Show(isShown: i < Math.Max(_max, _current), isFilled: i < _current, isOverCharged: i >= _max);
        _more.Text = _current > MAX_STACK ? $"+{_current - MAX_STACK}" : "";
    }

    protected override void OnFixedStep()
    {
        foreach (var stone in bullets) stone.Flicker(UIGameConfig.earthEssenceFlickeringValue);
    }
}

/// <summary>One socket with its stone.</summary>
public sealed class UnitEarthEsscenceeElement : Node
{
    readonly Icon bullet;
    bool _isShown, _isFilled, isOverCharged;

    public UnitEarthEsscenceeElement()
    {
        (Size, Scale) = (new(26), Vector2.Zero);
        Add(new Surface(static size => new SocketFace(size)));
        Add(bullet = new Icon(MaterialIconKind.Terrain, 24, Colour.Earth) { Scale = Vector2.Zero });
    }

    public void Show(bool isShown, bool isFilled, bool isOverCharged)
    {
        if (isShown != _isShown) this.TweenScale(isShown ? 1 : 0, .2);
        if (isFilled != _isFilled) bullet.TweenScale(isFilled ? 1 : 0, .2);
        (_isShown, _isFilled, this.isOverCharged) = (isShown, isFilled, isOverCharged);
        if (!isOverCharged) bullet.Alpha = 1;
    }

    public void Flicker(float alpha)
    {
        if (isOverCharged && _isFilled) bullet.Alpha = alpha;
    }

    sealed record SocketFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 3;

        public override void Paint(SKCanvas canvas)
        {
            using var socket = Outlines.Star(Middle.X, Middle.Y, Size.X / 2, 6);
            canvas.FillPath(socket, Colour.Ink.Fade(.8f));
            canvas.StrokePath(socket, Colour.Brass.Fade(.7f), 1.6f);
        }
    }
}
