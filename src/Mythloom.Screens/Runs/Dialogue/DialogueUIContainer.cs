using System.Numerics;

namespace Mythloom.Screens.Dialogue;

/// <summary>The base of the dialogue displays. Like those of the stage, positions are relative to the middle of the lower edge.</summary>
public abstract class DialogueUIContainer : Node
{
    protected const double Switching = .15;

    protected DialogueUIContainer()
    {
        Anchor = Anchor.Bottom;
        Size = Vector2.Zero;
        On = false;
    }

    public void OnShow()
    {
        On = true;
        Alpha = 1;
        Interactable = true;
    }

    /// <summary>The callback does not run if the container is switched off in the meantime.</summary>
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
