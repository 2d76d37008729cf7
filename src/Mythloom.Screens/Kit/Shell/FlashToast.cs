using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>Shows one notice at a time; a new one replaces it. It disappears early when the player presses something else.</summary>
sealed class FlashToast : Node
{
    /// <summary>Preferred height of its middle above the pointer, how far away it may be instead, and the distance between the places that are tried.</summary>
    const float AbovePointer = 78, Farthest = 360, Step = 40;

    /// <summary>How much hidden area the notice accepts to stay one unit closer to the pointer.</summary>
    const float Nearness = 60;

    const double Seconds = .2;

    static readonly Vector2 Usual = new(0, 150);

    static readonly Curve Pop = new(new(0, 0), new(.65f, 1.06f), new(1, 1));

    Tween? _hiding;

    public FlashToast() => (Anchor, On) = (Anchor.Centre, false);

    public void Show(string text, float duration)
    {
        _hiding?.Kill();
        Tweens.Kill(this);
        DestroyChildren();
        var panel = Add(new ToastPanel(text) { Anchor = Anchor.Centre });
        Sounds.Play("toast");
        (On, Scale) = (true, new(1));
        panel.Rebuild();
        Place = Pointer.Touch == null ? Usual : BesidePointer(panel.Size);
        QuietPlace.Take(this, Place + (Parent!.Size - panel.Size) / 2, panel.Size);
        Scale = Vector2.Zero;
        this.TweenScale(1, Seconds).Ease(Pop.At).OnRealTime();
        _hiding = Tweens.Call(duration, () => On = false).OnRealTime();
    }

    protected override void OnDisabled() => QuietPlace.Leave(this);

    protected override void OnUpdate()
    {
        if (Pointer.Touch is { Phase: TouchPhase.Began }) On = false;
    }

    /// <summary>
    /// The player looks at what he has pressed, and a notice in the middle would cover the figures. It avoids what is read beside the pointer.
    /// </summary>
    Vector2 BesidePointer(Vector2 size)
    {
        var canvas = Parent!.Size;
        var wish = Layers.PixelsToCanvas(Pointer.Place) + new Vector2(0, AbovePointer);
        TooltipPlace place = new(size, Anchor.Centre, canvas, Space.Large);
        List<Vector2> corners = [CornerAt(wish)];
        for (float y = -Farthest; y <= Farthest; y += Step)
            for (float x = -Farthest; x <= Farthest; x += Step) corners.Add(CornerAt(wish + new Vector2(x, y)));
        return QuietPlace.Find(this, [(size, corners)], (corner, _) => Vector2.Distance(corner, corners[0]) * Nearness).Place + (size - canvas) / 2;

        Vector2 CornerAt(Vector2 middle) => new Vector2(place.ClampWidth(middle.X), place.ClampHeight(middle.Y)) - size / 2;
    }
}
