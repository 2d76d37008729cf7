namespace Mythloom.Screens.Widgets;

/// <summary>Plays the burning animation of cards, one card at a time.</summary>
public sealed class CardMaskingObject : Node
{
    const double Seconds = 1;

    Tween? tween;

    /// <summary>A card that is still burning finishes at once. The callback has to remove the card, which is then drawn intact again.</summary>
    public void SetMask(CardFace mask, Action? onComplete = null)
    {
        tween?.Complete();
        mask.FadeAmount = 0;
        tween = Tweens.To(mask, static card => card.FadeAmount, static (card, amount) => card.FadeAmount = amount, 1, Seconds).OnCompleted(() =>
        {
            mask.FadeAmount = 0;
            onComplete?.Invoke();
        });
    }
}
