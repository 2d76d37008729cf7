using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Theatre;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>
/// The troupe on seven slides, the name of the game and a bar. It needs neither tables nor texts: it is what the player sees while they are
/// read, or when they can't be.
/// </summary>
public sealed class LoadingScreen : Node, ILoadingScreen
{
    const float SlideStep = 258, SlideTop = 390, NameTop = 792, BarTop = 982;

    /// <summary>How the slides and the name come up.</summary>
    const double SlideDelay = .1, SlideFade = .15, SlideRise = .2, NameDelay = .3, NameFade = .15, NameRise = .2;

    const float SlideDepth = 50, NameDepth = 60;

    const double LeaveSeconds = .25;

    // The heroes come from the left, the ends of the three tales from the right; the storyteller stands between them.
    static readonly SlideArt[] Slides =
    [
        Slide(0, "atalanta", "coast_dawn", 4, .84f), Slide(1, "enkidu", "cedar_hush", -2, .86f), Slide(2, "isis", "reed_dusk", 6, .9f),
        Slide(3, "anansi", "isles", 0, .92f), Slide(4, "polyphemus", "cyclops_cave", 34, .78f), Slide(5, "humbaba", "cedar_gate", 0, .66f),
        Slide(6, "nidhogg", "root_hall", 84, .74f),
    ];

    static readonly LogoArt Logo = new(176, 1600);

    readonly Node _heroes = new() { Fill = true }, _name = new() { Anchor = Anchor.Top, Place = new(0, -NameTop) };
    readonly BackdropView _place = new();
    readonly Node[] _slides;
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -BarTop), Size = new(960, 32) };
    Node? _failure;

    public LoadingScreen()
    {
        (Fill, Kept, On, Catches) = (true, true, false, true);
        Add(new Surface(size => new GlowFace(size)));
        Add(_place, _heroes, _bar);
        _heroes.Add(new Picture(new BeamsArt(1200, 15, .16f)) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -430) });
        _slides = [.. Slides.Select((art, i) => _heroes.Add(
            new Node { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new((i - Slides.Length / 2) * SlideStep, -SlideTop), Size = art.Size }.With(new Surface(_ => art))))];
        _heroes.Add(new Dust(120) { Anchor = Anchor.Top, Size = new(1900, 900), Place = new(0, -40) }, _name);
        _name.Add(new Picture(Logo) { Anchor = Anchor.Centre });
    }

    public float Progress
    {
        set
        {
            _bar.On = _failure == null;
            _bar.Value = value;
        }
    }

    /// <summary>Begins to paint the slides beside the main thread.</summary>
    public static void Prepare()
    {
        Logo.Prepare();
        // The middle one comes first.
        foreach (var slide in Slides.OrderBy(static slide => Math.Abs(Array.IndexOf(Slides, slide) - Slides.Length / 2))) slide.Prepare();
    }

    public async Task Show(LoadingArt art)
    {
        Tweens.Kill(this);
        EndFailure();
        (On, Alpha, _bar.On) = (true, 1, false);
        (_heroes.On, _place.On) = (art != LoadingArt.Place, art == LoadingArt.Place);
        if (art == LoadingArt.Place) _place.Backdrop ??= Backdrops.Find("isles");
        else if (art == LoadingArt.HeroesComing) await Come();
    }

    public void Hide() => this.TweenAlpha(0, LeaveSeconds).OnRealTime().OnCompleted(() => On = false);

    public Task Fail(string reason)
    {
        EndFailure();
        var answer = new TaskCompletionSource();
        _bar.On = false;
        _failure = Add(new Node { Anchor = Anchor.Top, Place = new(0, -BarTop + 70), Size = new(1500, 170) });
        _failure.Add(new Label(Theme.Type.Strong, "The game cannot start: " + reason) { IsPlain = true, Anchor = Anchor.Top, Width = 1500, Align = Anchor.Centre });
        _failure.Add(new TextButton("Try again", isCall: true) { Anchor = Anchor.Bottom, Place = new(-140, 0), Clicked = Retry });
        _failure.Add(new TextButton("Quit") { Anchor = Anchor.Bottom, Place = new(140, 0), Clicked = Window.Quit });
        return answer.Task;

        void Retry()
        {
            EndFailure();
            answer.TrySetResult();
        }
    }

    static SlideArt Slide(int number, string figure, string place, float aside, float scale)
    {
        int fromMiddle = Math.Abs(number - 3);
        return new(new(242, 560 - 30 * fromMiddle), figure, place, aside, scale, LooksLeft: number > 3, IsLit: number == 3);
    }

    void EndFailure()
    {
        _failure?.Destroy();
        _failure = null;
    }

    /// <summary>The slides come up one after the other from the middle outwards, then the name.</summary>
    async Task Come()
    {
        for (int i = 0; i < _slides.Length; i++)
        {
            double delay = SlideDelay * Math.Abs(i - _slides.Length / 2);
            _ = ComeUp(_slides[i], -SlideTop, SlideDepth, delay, SlideFade, SlideRise);
        }
        await ComeUp(_name, -NameTop, NameDepth, NameDelay, NameFade, NameRise);
    }

    static Tween ComeUp(Node node, float place, float depth, double delay, double fade, double rise)
    {
        (node.Alpha, node.Place) = (0, node.Place with { Y = place - depth });
        node.TweenAlpha(1, fade).Delay(delay).OnRealTime();
        return node.TweenPlaceY(place, rise).Delay(delay).OnRealTime();
    }

    sealed record GlowFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .25f;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all, Brush.Ball(Middle.X, 430, Math.Max(1180, Size.X * .62f), new(0x8C, 0x44, 0x94), new(0x43, 0x20, 0x5E), Colour.Ink));
        }
    }
}
