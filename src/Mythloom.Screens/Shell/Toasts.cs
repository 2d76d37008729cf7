using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>The sheet over everything on which short messages appear.</summary>
public sealed class Toasts : Node
{
    readonly FlashToast _flash = new();
    readonly ToastLines _lines = new();

    public Toasts()
    {
        (Fill, Kept, Blocks) = (true, true, false);
        Add(_lines, _flash);
    }

    protected override void OnWake()
    {
        FlashNoti.Shown = _flash.Show;
        ToastController.Shown = _lines.Show;
    }

    protected override void OnDestroyed() => (FlashNoti.Shown, ToastController.Shown) = (null, null);
}

/// <summary>One notice at a time. The next one takes its place.</summary>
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

/// <summary>Lines that fade one by one.</summary>
sealed class ToastLines : Node
{
    const int Most = 5;

    readonly Column _container = new() { Anchor = Anchor.Top, Place = new(0, -150), Align = Anchor.Top, Spacing = Space.Small };
    readonly ToastElement[] _elements = [.. Enumerable.Range(0, Most).Select(static _ => new ToastElement())];
    int _cursor = -1;

    public ToastLines()
    {
        Fill = true;
        Add(_container);
        foreach (var element in _elements) _container.Add(element);
    }

    public void Show(string content)
    {
        int free = Array.FindIndex(_elements, (_cursor + 1) % Most, static element => !element.On);
        _cursor = Math.Max(0, free);
        _elements[_cursor].Init(content);
        _elements[_cursor].Order = Most;
    }
}

sealed class ToastElement : Node
{
    const double Coming = .3, Going = 1;

    readonly Label _txtContent = new(Theme.Type.Strong with { OutlineColour = Colour.Ink, Outline = 4 }) { Anchor = Anchor.Centre, Wraps = false };

    public ToastElement()
    {
        (Size, On) = (new(900, 40), false);
        Add(_txtContent);
    }

    public void Init(string content)
    {
        Tweens.Kill(this);
        Tweens.Kill(_txtContent);
        (_txtContent.Text, _txtContent.Scale) = (content, new(1, 0));
        (On, Alpha) = (true, 0);
        _txtContent.TweenScale(1, Coming).OnRealTime();
        this.TweenAlpha(1, Coming).OnRealTime().OnCompleted(() =>
            this.TweenAlpha(0, Going).Ease(Eases.InExpo).OnRealTime().OnCompleted(() => On = false));
    }
}
