namespace Mythloom.Game.Effects;

/// <summary>The view of a card in hand.</summary>
public interface CardDataUIListerner
{
    /// <summary>The card is now paid with Block instead of Health, or the other way round.</summary>
    void OnCostTypeChange();
}
