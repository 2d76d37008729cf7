using System.Numerics;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Shell;

/// <summary>Expands a panel downwards from its upper edge and collapses it again. Each call stops the previous animation.</summary>
/// <param name="panel">Anchored at its upper edge.</param>
/// <param name="content">Fades in while the panel expands.</param>
/// <param name="marginTop">Height of the collapsed panel.</param>
public sealed class ExpandDownPanelTweening(Node panel, Node content, float marginTop = 0)
{
    const double ContentFade = .8;

    readonly float _fullHeight = panel.Height;

    public Timing Showing { get; init; } = new(.25, Eases.OutCubic);

    public Timing Hiding { get; init; } = new(.2, Eases.InCubic);

    public TimeScaleType timeScaleType { get; init; } = TimeScaleType.UNSCALED;

    public void Show(Action? callback = null)
    {
        panel.Height = marginTop;
        Roll(_fullHeight, Showing, callback);
        Tweens.Kill(content);
        content.Alpha = 0;
        content.TweenAlpha(1, ContentFade);
    }

    public void Hide(Action? callback = null) => Roll(marginTop, Hiding, callback);

    void Roll(float height, Timing timing, Action? callback)
    {
        Tweens.Kill(panel);
        var rolling = panel.TweenSize(new Vector2(panel.Width, height), timing.Seconds).Ease(timing.Ease);
        if (timeScaleType == TimeScaleType.UNSCALED) rolling.OnRealTime();
        if (callback != null) rolling.OnCompleted(callback);
    }
}
