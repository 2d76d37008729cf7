using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Shell;

/// <summary>Shows and hides a panel by fading and scaling it. Each call stops the previous animation, whose callback then never runs.</summary>
/// <param name="canvasGroup">The node to fade, which contains the whole panel.</param>
/// <param name="rectContainer">The node to scale.</param>
public sealed class PanelTweening(Node canvasGroup, Node rectContainer)
{
    public float startSize { get; init; } = Timing.PanelScale;

    public float startAlpha { get; init; }

    public double openDuration { get; init; } = Timing.Panel.Seconds;

    public double closeDuration { get; init; } = Timing.Panel.Seconds * .7;

    public Ease showEase { get; init; } = Timing.Panel.Ease;

    public Ease hideEase { get; init; } = Timing.Panel.Ease;

    public TimeScaleType timeScaleType { get; init; } = TimeScaleType.UNSCALED;

    /// <param name="callback">Runs when everything is shown.</param>
    /// <param name="isOpen">Whether the panel is visible already and only shows something else now, so that it does not fade in again.</param>
    public void OnShow(Action? callback = null, bool isOpen = false)
    {
        if (!isOpen) canvasGroup.Alpha = startAlpha;
        rectContainer.Scale = new(startSize);
        Move(1, 1, openDuration, showEase, callback);
    }

    public void OnHide(Action? callback = null) => Move(startAlpha, startSize, closeDuration, hideEase, callback);

    void Move(float alpha, float size, double seconds, Ease ease, Action? callback)
    {
        Tweens.Kill(canvasGroup);
        Tweens.Kill(rectContainer);
        var fade = canvasGroup.TweenAlpha(alpha, seconds).Ease(ease);
        var swelling = rectContainer.TweenScale(size, seconds).Ease(ease);
        if (callback != null) fade.OnCompleted(callback);
        if (timeScaleType != TimeScaleType.UNSCALED) return;
        fade.OnRealTime();
        swelling.OnRealTime();
    }
}
