using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Shell;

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
