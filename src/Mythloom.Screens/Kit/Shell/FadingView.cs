using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A view over the dimmed place that fades in and out, and takes no press on its way.</summary>
public abstract class FadingView : BaseView
{
    readonly NightVeil _night;
    Tween? _fade;

    /// <param name="darkness">Of the night over the place.</param>
    protected FadingView(float darkness)
    {
        canTransitionToSelf = true;
        Add(_night = new NightVeil(darkness));
    }

    public override void OnShowView(Action? callBack)
    {
        (Alpha, Interactable) = (0, false);
        Fade(1, () =>
        {
            Interactable = true;
            callBack?.Invoke();
        });
    }

    public override void OnReopen(Action? callBack, params object[] param)
    {
        OnSetup(param);
        OnShowView(callBack);
    }

    public override void OnHideView(Action callBack)
    {
        TooltipSystem.HideOpen();
        Fade(0, callBack);
        Interactable = false;
    }

    /// <summary>For a view that makes an entrance of its own.</summary>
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
