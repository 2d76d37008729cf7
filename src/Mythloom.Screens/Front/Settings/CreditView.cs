using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Settings;

/// <summary>The credits, which scroll automatically unless the player holds them.</summary>
public sealed class CreditView : BaseView
{
    /// <summary>Units per second.</summary>
    const float Speed = 46;

    const float TextWidth = 1100, ValanceDrop = 128;

    readonly Node _circleBG;
    readonly Label _title, _text;
    readonly ScrollTextHandler _scrollRect;

    public CreditView()
    {
        Add(new Surface(static size => new NightFace(size)));
        Add(_circleBG = new Node { Place = new(0, 60) }.With(new Picture(new BeamsArt(1300, 15, .12f))));
        _text = new Label(Theme.Type.Strong with { Size = 30 }) { Width = TextWidth, Align = Anchor.Top };
        Add(_scrollRect = new ScrollTextHandler(_text) { AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = new(TextWidth, 0) });
        // Covers the names at the upper edge.
        Add(new Border(atTop: true, static width => new ValanceArt(width, ValanceDrop)));
        Add(_title = new Label(Theme.Type.Title) { Anchor = Anchor.Top, Place = new(0, -38) });
        Add(new RoundButton(MaterialIconKind.ArrowLeft, 34) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(72, -72), Clicked = OnBack });
    }

    public override void OnSetup()
    {
        Tweens.Kill(_circleBG);
        Tweens.Kill(_title);
        (_circleBG.Angle, _title.Alpha) = (0, 0);
        _title.Text = Texts.General("credits");
        // Empty lines at both ends, so that the names start below the screen and leave it at the top.
        string room = new('\n', 22);
        _text.Text = Texts.Compose($"{room}{Texts.General("credits_text")}{room}");
        _text.Height = _text.MeasureText(TextWidth).Y;
        _scrollRect.NormalizedPosition = new(0, 1);
    }

    public override void OnShowView(Action? callBack)
    {
        _circleBG.TweenAngle(10, 1, fullAngle: true).Ease(Eases.Linear).Loops(-1, Loop.AddUp);
        _title.TweenAlpha(1, 1).Delay(.25);
        callBack?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (_scrollRect.isDragging || _scrollRect.IsMoving) return;
        float end = Math.Max(0, _text.Height - _scrollRect.Height);
        _scrollRect.Offset = new(0, Math.Min(end, _scrollRect.Offset.Y + Speed * Clock.Delta));
    }

    sealed record NightFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .25f;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all, Brush.Ball(Middle.X, Middle.Y - 60, Size.X * .6f, Colour.Dusk, Colour.Plum, Colour.Ink));
        }
    }
}
