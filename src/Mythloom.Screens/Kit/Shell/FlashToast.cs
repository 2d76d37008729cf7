using System.Numerics;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>Shows one notice at a time; a new one replaces it.</summary>
sealed class FlashToast : Node
{
    const double Seconds = .2;

    static readonly Curve Pop = new(new(0, 0), new(.65f, 1.06f), new(1, 1));

    Tween? _hiding;

    public FlashToast() => (Anchor, Place, On) = (Anchor.Centre, new(0, 150), false);

    public void Show(string text, float duration)
    {
        _hiding?.Kill();
        Tweens.Kill(this);
        DestroyChildren();
        Add(new ToastPanel(text) { Anchor = Anchor.Centre });
        Sounds.Play("toast");
        (On, Scale) = (true, Vector2.Zero);
        this.TweenScale(1, Seconds).Ease(Pop.At).OnRealTime();
        _hiding = Tweens.Call(duration, () => On = false).OnRealTime();
    }
}
