using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A banner at the top that shows one notice at a time. It ignores clicks and waits during scene changes and while a result is shown.</summary>
public abstract class NotiBanner<TNotice> : Node where TNotice : class
{
    const float Rest = 70;
    const double Fading = .2, Sliding = .3, Holding = 1.8;

    readonly Queue<TNotice> waitingQueue = new();
    readonly float _shownY;

    /// <summary>Off until there is a notice, because the very first frame must not wait for the fonts.</summary>
    readonly Label txtContent = new(Theme.Type.Strong with { Size = 26 }) { Wraps = false, On = false };

    TNotice? _current;

    /// <param name="icon">Placed before the text.</param>
    /// <param name="shownY">Vertical position while the banner is shown.</param>
    protected NotiBanner(Node icon, float shownY)
    {
        (Kept, Blocks, Anchor, Height, Alpha, _shownY) = (true, false, Anchor.Top, 76, 0, shownY);
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Button)));
        var row = Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Large, Padding = new(Space.Huge, 0) }.With(icon, txtContent));
        row.SizeChanged += () => Width = row.Width;
    }

    /// <summary>The displayed text; empty while there is none.</summary>
    public string Text => _current is null ? "" : txtContent.Text;

    static bool IsResultShown => IngameViewUIManager.instance.currentViewIndex == ViewIndex.CampaignModeOverView;

    public void Push(TNotice item)
    {
        if (!waitingQueue.Append(_current).Any(other => other is not null && IsRepeat(other, item))) waitingQueue.Enqueue(item);
    }

    /// <summary>Whether a notice repeats one that is waiting or shown, and can be dropped.</summary>
    protected virtual bool IsRepeat(TNotice earlier, TNotice notice) => false;

    /// <summary>Sets the icon and calls <see cref="Show"/>, at once or later, or calls <see cref="Finish"/> to skip the notice.</summary>
    protected abstract void ShowNotice(TNotice notice);

    protected void Show(string text)
    {
        if (_current is null) return;
        (txtContent.Text, txtContent.On, Place) = (text, true, new(0, Rest));
        Sounds.Play("notice");
        new Sequence(this)
            .Then(this.TweenPlaceY(_shownY, Sliding).Ease(Eases.OutBack))
            .Together(this.TweenAlpha(1, Fading))
            .Interval(Holding)
            .Then(this.TweenAlpha(0, Sliding))
            .OnRealTime()
            .OnCompleted(Finish);
    }

    protected void Finish() => _current = null;

    protected override void OnUpdate()
    {
        if (LoadingController.IsCovered || IsResultShown) Pause();
        else if (_current is null && waitingQueue.TryDequeue(out _current)) ShowNotice(_current);
    }

    /// <summary>Hides the banner; the interrupted notice is shown again later.</summary>
    void Pause()
    {
        if (_current is null) return;
        Tweens.Kill(this);
        waitingQueue.Enqueue(_current);
        (_current, Alpha) = (null, 0);
    }
}
