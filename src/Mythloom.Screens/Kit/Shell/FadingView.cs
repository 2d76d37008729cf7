using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A view over a darkened background that fades in and out and ignores clicks while it does.</summary>
public abstract class FadingView : BaseView
{
    readonly PopupShade _night;
    Tween? _fade;

    /// <param name="darkness">Opacity of the dark layer behind the view.</param>
    protected FadingView(float darkness)
    {
        (canTransitionToSelf, Darkness) = (true, darkness);
        Add(_night = new PopupShade(darkness));
    }

    public float Darkness { get; }

    /// <summary>False while a dark layer behind the view replaces its own one.</summary>
    public bool HasNight { set => _night.On = value; }

    public override void OnShowView(Action? callBack)
    {
        (Alpha, Interactable) = (0, false);
        Fade(1, () =>
        {
            Interactable = true;
            callBack?.Invoke();
        });
    }

    public override void OnReopen(Action? callBack)
    {
        OnShowView(callBack);
    }

    public override void OnHideView(Action callBack)
    {
        TooltipSystem.HideOpen();
        Fade(0, callBack);
        Interactable = false;
    }

    /// <summary>Fades in the dark layer only, for views with an entry animation of their own.</summary>
    protected Tween FadeNightIn()
    {
        _night.Alpha = 0;
        return _night.TweenAlpha(1, Timing.Panel.Seconds);
    }

    void Fade(float alpha, Action onDone)
    {
        _fade?.Complete();
        _fade = this.TweenAlpha(alpha, Timing.Panel.Seconds).OnCompleted(onDone);
    }
}
