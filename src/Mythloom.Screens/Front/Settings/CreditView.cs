using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Settings;

/// <summary>The credits, which rise from behind the stage automatically unless the player holds them.</summary>
public sealed class CreditView : BaseView
{
    /// <summary>Units per second.</summary>
    const float Speed = 46;

    const float TextWidth = 980, FloorHeight = 150, HeaderHeight = 72, FigureScale = .78f;

    /// <summary>From the back to the front.</summary>
    static readonly (string Name, float Aside)[] Troupe = [("atalanta", -650), ("frigga", 580), ("gilgamesh", -825), ("anansi", 758)];

    readonly Node _circleBG, _troupe = new() { Anchor = Anchor.Bottom, Place = new(0, FloorHeight), Size = Vector2.Zero };
    readonly ViewHeader _header;
    readonly Column _text = new() { Align = Anchor.Top, Spacing = 56 };
    readonly ScrollTextHandler _scrollRect;

    public CreditView()
    {
        Add(new Surface(static size => new NightFace(size)));
        Add(_circleBG = new Node { Place = new(0, 60) }.With(new Picture(new BeamsArt(1300, 15, .12f))));
        Add(_scrollRect = new ScrollTextHandler(_text)
        {
            AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = new(TextWidth, -FloorHeight - HeaderHeight),
            Place = new(0, (FloorHeight - HeaderHeight) / 2),
        });
        Add(new Border(atTop: false, static width => new ApronArt(width, FloorHeight, Colour.Dusk)), _troupe, _header = new(OnBack));
    }

    public override void OnSetup()
    {
        Tweens.Kill(_circleBG);
        Tweens.Kill(_header.Caption);
        (_circleBG.Angle, _header.Caption.Alpha) = (0, 0);
        _header.Title = Texts.General("credits");
        if (_troupe.Children.Count == 0) ShowTroupe();
        WriteText();
        _scrollRect.NormalizedPosition = new(0, 1);
    }

    public override void OnShowView(Action? callBack)
    {
        _circleBG.TweenAngle(10, 1, fullAngle: true).Ease(Eases.Linear).Loops(-1, Loop.AddUp);
        _header.Caption.TweenAlpha(1, 1).Delay(.25);
        callBack?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (_scrollRect.isDragging || _scrollRect.IsMoving) return;
        float end = Math.Max(0, _text.Height - _scrollRect.Height);
        _scrollRect.Offset = new(0, Math.Min(end, _scrollRect.Offset.Y + Speed * Clock.Delta));
    }

    protected override void OnLanguageChanged()
    {
        if (_text.Children.Count > 0) WriteText();
    }

    void ShowTroupe()
    {
        foreach (var (name, aside) in Troupe)
        {
            var figure = new Figure { Place = new(aside, 0), Scale = new(FigureScale), LooksLeft = aside > 0 };
            figure.Show(Puppets.Find(name));
            _troupe.Add(new FootShadow { Place = new(aside, -8) }, figure);
        }
    }

    /// <summary>The first paragraph is the title. In a paragraph of two lines, the upper one is a heading.</summary>
    void WriteText()
    {
        var words = Theme.Type.Strong with { Size = 30 };
        _text.DestroyChildren();
        // The title stands on the stage at first, and the last words stay in its middle.
        _text.Add(new Node { Height = _scrollRect.Height * .4f });
        foreach (var (i, paragraph) in Texts.General("credits_text").Split("\n\n").Index())
        {
            string[] lines = paragraph.Split('\n');
            if (i == 0) _text.Add(Line(Theme.Type.Carved(130) with { Outline = 8 }, paragraph));
            else if (lines.Length != 2) _text.Add(Line(words, paragraph));
            else _text.Add(new Column { Spacing = Space.Small }.With(Line(Theme.Type.Carved(40), lines[0]), Line(words, lines[1])));
        }
        _text.Add(new Node { Height = _scrollRect.Height * .45f });

        static Label Line(TextStyle style, string text) => new(style, text) { PreferredWidth = TextWidth, Align = Anchor.Top };
    }

    sealed record NightFace(Vector2 Size) : SoftLight(Size)
    {
        protected override SKShader Light => Brush.Ball(Middle.X, Middle.Y - 60, Size.X * .6f, Colour.Dusk, Colour.Plum, Colour.Ink);
    }
}
