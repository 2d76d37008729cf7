namespace Mythloom.Screens.Widgets;

/// <summary>Burns cards away, one after the other.</summary>
public sealed class CardMaskingObject : Node
{
    const double Seconds = 1;

    Tween? tween;

    /// <summary>A card that still burns is gone at once. The callback has to put the card away: it is whole again then.</summary>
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
