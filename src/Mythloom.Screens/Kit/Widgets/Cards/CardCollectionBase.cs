using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Widgets;

/// <summary>A stack of cards in the collection: card, amount, a glow while selected, and a tooltip for keywords and gem.</summary>
public class CardCollectionBase : CardContainerUI
{
    readonly CardTooltipTrigger tooltip;

    public CardCollectionBase() => Add(tooltip = new CardTooltipTrigger(this));

    public CardCollectionData? Data { get; private set; }

    public void SetData(CardCollectionData data, bool isSelecting)
    {
        (Data, On) = (data, true);
        Init(data, isShowGem: false);
        SetHighlight(isSelecting);
    }

    public void SetAmount(int amount) => SetAmount(amount, showAmount: true);

    public void SetHighlight(bool isHighlighted) => Glow = isHighlighted ? Colour.Lamp : null;

    [UnusedByGame]
    public void ShowTooltip() => tooltip.Explain();

    [UnusedByGame]
    public void HideTooltip() => tooltip.Hide();
}
