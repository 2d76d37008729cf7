namespace Mythloom.Engine;

/// <summary>Tweens for the values of special nodes.</summary>
public static class ControlTweens
{
    /// <summary>Reveals the text letter by letter.</summary>
    public static Tween TweenLetters(this Label label, double seconds) =>
        Tweens.Along(label, _ => 0, (l, count) => l.VisibleLetters = count, (_, progress) => (int)MathF.Round(progress * label.Length), seconds)
            .Ease(Eases.Linear);
}
