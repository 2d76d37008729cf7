using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A view's heading with an entry animation: the title fades in while arrows move towards it from both sides.</summary>
public sealed class BasicHeaderUI : Heading
{
    const float Outside = 740;

    const double Fading = .15, Flying = .2;

    public BasicHeaderUI(string text = "", float size = 52) : base(text, size) => (Alpha, Apart) = (0, Outside);

    public void OnShow() => Move(1, 0);

    public void OnHide() => Move(0, Outside);

    void Move(float alpha, float apart)
    {
        Tweens.Kill(this);
        this.TweenAlpha(alpha, Fading).OnRealTime();
        Tweens.To(this, static heading => heading.Apart, static (heading, to) => heading.Apart = to, apart, Flying).OnRealTime();
    }
}
