using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

/// <summary>
/// The first screen: seven pictures of characters, the name of the game and a progress bar. It uses neither tables nor texts, because it is shown
/// while they are loaded, or when that fails.
/// </summary>
public sealed class LoadingScreen : Node, ILoadingScreen
{
    const float SlideStep = 258, SlideTop = 390, NameTop = 792, BarTop = 982, FailureTop = 908;

    /// <summary>Timing of the pictures and of the name.</summary>
    const double SlideDelay = .1, SlideFade = .15, SlideRise = .2, NameDelay = .3, NameFade = .15, NameRise = .2;

    const float SlideDepth = 50, NameDepth = 60;

    const double LeaveSeconds = .25;

    /// <summary>
    /// Seconds after which a start that isn't finished gets its picture. A shorter one would only make it flash, and a machine with two cores would paint it
    /// instead of the title.
    /// </summary>
    const double Patience = .8;

    /// <summary>Seconds after a run in which the menus need the cores themselves.</summary>
    const double MenuSeconds = 3;

    // Heroes on the left, the final enemies of the three tales on the right, the storyteller in the middle.
    static readonly SlideArt[] Slides =
    [
        Art(0, "atalanta", "coast_dawn", 4, .84f), Art(1, "enkidu", "cedar_hush", -2, .86f), Art(2, "isis", "reed_dusk", 6, .9f),
        Art(3, "anansi", "isles", 0, .92f), Art(4, "polyphemus", "cyclops_cave", 34, .78f), Art(5, "humbaba", "cedar_gate", 0, .66f),
        Art(6, "nidhogg", "root_hall", 84, .74f),
    ];

    static readonly LogoArt Logo = new(176, 1600);
    static readonly BeamsArt Beams = new(1200, 15, .16f);

    /// <summary>Whether the pictures are kept for the next change of the scene, and whether all of them are painted.</summary>
    static bool _areHeld, _arePainted;

    readonly Node _heroes = new() { Fill = true }, _name = new() { Anchor = Anchor.Top, Place = new(0, -NameTop) };
    readonly BackdropView _place = new() { Light = Lantern.Beams };
    readonly Slide[] _slides;
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -BarTop), Size = new(960, 32) };
    Node? _failure;
    GlowFace? _glow;
    bool _isAppearing;

    public LoadingScreen()
    {
        Fill = true;
        Kept = true;
        On = false;
        Catches = true;
        Add(new Surface(GlowOf));
        Add(_place, _heroes, _bar);
        _heroes.Add(new Picture(Beams) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -430) });
        _slides = [.. Slides.Select((art, i) => _heroes.Add(new Slide(art, i - Slides.Length / 2)))];
        _heroes.Add(new Dust(120) { Anchor = Anchor.Top, Size = new(1900, 900), Place = new(0, -40) }, _name);
        _name.Add(new Picture(Logo) { Anchor = Anchor.Centre });
    }

    public float Progress
    {
        set
        {
            _bar.On = _failure == null && !_isAppearing;
            _bar.Value = value;
        }
    }

    /// <summary>The pictures in the order in which they appear.</summary>
    static IEnumerable<Artwork> Pictures =>
        [Logo, .. Slides.OrderBy(static slide => Math.Abs(Array.IndexOf(Slides, slide) - Slides.Length / 2)), Beams];

    /// <summary>Paints the pictures for the next run. It leaves most cores to the frames of the present scene.</summary>
    public static async Task PrepareOneByOne()
    {
        _areHeld = true;
        foreach (var picture in Pictures)
        {
            if (!_areHeld) return;
            picture.IsHeld = true;
            await picture.Prepare();
        }
        _arePainted = _areHeld;
    }

    public async Task Show(LoadingArt art)
    {
        Tweens.Kill(this);
        EndFailure();
        if (art == LoadingArt.Heroes && !_arePainted && !Artworks.OnDemand) art = LoadingArt.Place;
        // Before this node is on: whatever is visible then gets painted, and a quick start needs its cores for the title.
        (_heroes.On, _place.On) = (art == LoadingArt.Heroes, art == LoadingArt.Place);
        On = true;
        Alpha = 1;
        _bar.On = false;
        Layers.Cover = Parent;
        if (art == LoadingArt.Place) _place.Backdrop = Backdrops.Find(LoadingController.NextPlace);
        else if (art == LoadingArt.HeroesComing) await Appear();
    }

    public void Hide()
    {
        Layers.Cover = null;
        this.TweenAlpha(0, LeaveSeconds).OnRealTime().OnCompleted(() => On = false);
        if (LoadingController.CurrentScene == Scenes.NameOf(SceneNumber.Menus)) PrepareAgain().Forget();
        else if (LoadingController.CurrentScene != Scenes.NameOf(SceneNumber.Boot)) Release();
    }

    public Task Fail(string reason)
    {
        EndFailure();
        var answer = new TaskCompletionSource();
        _bar.On = false;
        _failure = Add(new Node { Anchor = Anchor.Top, Place = new(0, -FailureTop), Size = new(1500, 140) });
        _failure.Add(new Label(Theme.Type.Strong, "The game cannot go on: " + reason)
        {
            IsPlain = true, Anchor = Anchor.Top, Width = 1500, Align = Anchor.Centre,
        });
        _failure.Add(new TextButton("Try again", isCall: true) { Anchor = Anchor.Bottom, Place = new(-140, 0), Clicked = Retry });
        _failure.Add(new TextButton("Quit") { Anchor = Anchor.Bottom, Place = new(140, 0), Clicked = Window.Quit });
        return answer.Task;

        void Retry()
        {
            EndFailure();
            answer.TrySetResult();
        }
    }

    /// <summary>A run needs the memory for other pictures.</summary>
    static void Release()
    {
        _areHeld = _arePainted = false;
        foreach (var picture in Pictures) picture.IsHeld = false;
    }

    static async Task PrepareAgain()
    {
        await Wait.RealSeconds(MenuSeconds);
        if (!_areHeld && LoadingController.CurrentScene == Scenes.NameOf(SceneNumber.Menus)) await PrepareOneByOne();
    }

    static SlideArt Art(int number, string figure, string place, float aside, float scale)
    {
        int fromMiddle = Math.Abs(number - 3);
        return new(new(242, 560 - 30 * fromMiddle), figure, place, aside, scale, LooksLeft: number > 3, IsLit: number == 3);
    }

    GlowFace GlowOf(Vector2 size)
    {
        _glow?.IsHeld = false;
        return _glow = new(size) { IsHeld = true };
    }

    void EndFailure()
    {
        _failure?.Destroy();
        _failure = null;
    }

    /// <summary>The pictures appear one after the other from the middle outwards, then the name, and the bar last. A quick start shows none of them.</summary>
    async Task Appear()
    {
        (_isAppearing, _bar.Value) = (true, 0);
        double late = Clock.RealTime + Patience;
        await Wait.Until(() => _bar.Value >= 1 || Clock.RealTime >= late);
        if (_bar.Value < 1)
        {
            foreach (var picture in Pictures) picture.Prepare().Forget();
            _heroes.On = true;
            foreach (var slide in _slides) slide.Appear();
            await RiseIn(_name, -NameTop, NameDepth, NameDelay, NameFade, NameRise);
            _bar.On = _failure == null;
        }
        _isAppearing = false;
    }

    static Tween RiseIn(Node node, float place, float depth, double delay, double fade, double rise)
    {
        (node.Alpha, node.Place) = (0, node.Place with { Y = place - depth });
        node.TweenAlpha(1, fade).Delay(delay).OnRealTime();
        return node.TweenPlaceY(place, rise).Delay(delay).OnRealTime();
    }

    /// <summary>One picture. It appears once it is painted and its neighbour towards the middle has started to appear.</summary>
    sealed class Slide : Node
    {
        readonly SlideArt _art;
        readonly int _fromMiddle;
        double _due = double.NegativeInfinity;

        public Slide(SlideArt art, int fromMiddle)
        {
            (_art, _fromMiddle) = (art, fromMiddle);
            Anchor = Anchor.Top;
            Pivot = Anchor.Centre;
            Size = art.Size;
            Place = new(fromMiddle * SlideStep, -SlideTop);
            Add(new Surface(_ => art));
        }

        public void Appear() => (_due, Alpha) = (Clock.RealTime + SlideDelay * Math.Abs(_fromMiddle), 0);

        protected override void OnUpdate()
        {
            if (double.IsInfinity(_due) || Clock.RealTime < _due || !_art.IsReady()) return;
            _due = double.NegativeInfinity;
            _ = RiseIn(this, -SlideTop, SlideDepth, 0, SlideFade, SlideRise);
        }
    }

    sealed record GlowFace(Vector2 Size) : SoftLight(Size)
    {
        protected override bool KeepsEnlargedCopy => true;

        protected override SKShader Light =>
            Brush.Ball(Middle.X, 430, Math.Max(1180, Size.X * .62f), new(0x8C, 0x44, 0x94), new(0x43, 0x20, 0x5E), Colour.Ink);
    }
}
