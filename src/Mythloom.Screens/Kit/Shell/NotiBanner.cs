using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>
/// A banner that shows one notice at a time, near the top and where it hides nothing that is read. It ignores clicks and waits during scene changes.
/// </summary>
public abstract class NotiBanner<TNotice> : Node where TNotice : class
{
    const float BannerHeight = 76, Rise = 40;

    /// <summary>Distances of the places that are tried, and from the edges of the window.</summary>
    const float StepX = 120, StepY = 40, Edge = 12;

    /// <summary>Seconds after which it looks whether something to read has appeared behind it.</summary>
    const double LookInterval = .25;
    const double Fading = .2, Sliding = .3, Holding = 1;

    readonly Queue<TNotice> waitingQueue = new();
    readonly float _shownY;

    /// <summary>Off until there is a notice, because the very first frame must not wait for the fonts.</summary>
    readonly Label txtContent = new(Theme.Type.Strong with { Size = 26 }) { Wraps = false, On = false };

    TNotice? _current;
    Vector2 _shown;
    double _nextLook;

    /// <param name="icon">Placed before the text.</param>
    /// <param name="shownY">Vertical position while the banner is shown.</param>
    protected NotiBanner(Node icon, float shownY)
    {
        Kept = true;
        Blocks = false;
        Anchor = Anchor.Top;
        Height = BannerHeight;
        Alpha = 0;
        _shownY = shownY;
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Button)));
        var row = Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Large, Padding = new(Space.Huge, 0) }.With(icon, txtContent));
        row.SizeChanged += () => Width = row.Width;
    }

    /// <summary>The displayed text; empty while there is none.</summary>
    [UnusedByGame]
    public string Text => _current is null ? "" : txtContent.Text;

    /// <summary>Places count from the middle of the upper edge, corners from the lower left of the window.</summary>
    Vector2 ToCorner => new((Parent!.Size.X - Width) / 2, Parent.Size.Y - BannerHeight);

    public void Push(TNotice item) => waitingQueue.Enqueue(item);

    /// <summary>Sets the icon and calls <see cref="Show"/>, at once or later.</summary>
    protected abstract void ShowNotice(TNotice notice);

    protected void Show(string text)
    {
        if (_current is null) return;
        (txtContent.Text, txtContent.On) = (text, true);
        Rebuild();
        Take(FindPlace());
        _nextLook = Clock.RealTime + Sliding + LookInterval;
        Place = _shown + new Vector2(0, Rise);
        Sounds.Play("notice");
        new Sequence(this)
            .Then(this.TweenPlaceY(_shown.Y, Sliding).Ease(Eases.OutBack))
            .Together(this.TweenAlpha(1, Fading))
            .Interval(Holding)
            .Then(this.TweenAlpha(0, Sliding))
            .OnRealTime()
            .OnCompleted(Finish);
    }

    void Finish()
    {
        _current = null;
        QuietPlace.Leave(this);
    }

    protected override void OnDisabled() => QuietPlace.Leave(this);

    protected override void OnUpdate()
    {
        if (LoadingController.IsCovered) Pause();
        else if (_current is null)
        {
            if (waitingQueue.TryDequeue(out _current)) ShowNotice(_current);
        }
        else if (Clock.RealTime >= _nextLook) GiveWay();
    }

    void GiveWay()
    {
        _nextLook = Clock.RealTime + LookInterval;
        var quieter = FindPlace();
        if (quieter == _shown) return;
        Take(quieter);
        this.TweenPlace(quieter, Fading).OnRealTime();
    }

    void Take(Vector2 place)
    {
        _shown = place;
        QuietPlace.Take(this, place + ToCorner, new(Width, BannerHeight));
    }

    Vector2 FindPlace()
    {
        Vector2 room = Parent!.Size, toCorner = ToCorner;
        List<Vector2> corners = [toCorner + new Vector2(0, _shownY)];
        for (float y = Edge; y < toCorner.Y; y += StepY)
            for (float x = Edge; x < room.X - Width - Edge; x += StepX) corners.Add(new(x, y));
        return QuietPlace.Find(this, new(Width, BannerHeight), corners) - toCorner;
    }

    /// <summary>Hides the banner; the interrupted notice is shown again later.</summary>
    void Pause()
    {
        if (_current is null) return;
        Tweens.Kill(this);
        waitingQueue.Enqueue(_current);
        Alpha = 0;
        Finish();
    }
}
