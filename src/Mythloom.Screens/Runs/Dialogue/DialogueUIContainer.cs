using System.Numerics;

namespace Mythloom.Screens.Dialogue;

/// <summary>One way of showing a dialogue. Its places count from the middle of the lower edge, as those of the stage do.</summary>
public abstract class DialogueUIContainer : Node
{
    protected const double Switching = .15;

    protected DialogueUIContainer() => (Anchor, Size, On) = (Anchor.Bottom, Vector2.Zero, false);

    public void OnShow() => (On, Alpha, Interactable) = (true, 1, true);

    /// <summary>Whoever switches it off meanwhile hears nothing.</summary>
    public virtual void OnHide(Action callback)
    {
        Interactable = false;
        Tweens.Kill(this);
        this.TweenAlpha(0, Switching).OnCompleted(() =>
        {
            On = false;
            callback();
        });
    }

    protected override void OnDisabled() => Tweens.Kill(this);
}
