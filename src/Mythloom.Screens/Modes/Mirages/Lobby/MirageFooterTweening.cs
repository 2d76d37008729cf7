using System.Numerics;

namespace Mythloom.Screens.Mirages;

/// <summary>The entrance of the lobby's footer: it fades in and slides to its place from the right.</summary>
sealed class MirageFooterTweening(Node footer)
{
    const float Slide = 100;
    const double Fading = .25, Sliding = .35;

    readonly Vector2 _rest = footer.Place;

    public void Show()
    {
        Tweens.Kill(footer);
        (footer.Alpha, footer.Place) = (0, _rest + new Vector2(Slide, 0));
        footer.TweenAlpha(1, Fading);
        footer.TweenPlaceX(_rest.X, Sliding).Ease(Eases.OutSine);
    }
}
