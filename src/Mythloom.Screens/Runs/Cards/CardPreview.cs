using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>A clickable card with a tooltip. It is enlarged on hover and can be marked.</summary>
public sealed class CardPreview : Button
{
    readonly PickMark markOBJ = new();

    /// <param name="scale">Relative to the full size of a card.</param>
    public CardPreview(float scale)
    {
        Size = CardFace.FullSize * scale;
        (ClickSound, HoverSound, TakesDoubleClickAsOne) = ("press", "SFX_HOVER_PAPER", true);
        var body = Add(new Node { Fill = true, Blocks = false });
        Motion = new AdvanceButtonMotion(body);
        body.Add(uiContainer = new CardContainerUI { Scale = new(scale), RestingScale = scale * Timing.HoverScale });
        body.Add(markOBJ);
        Add(tooltip = new(uiContainer));
    }

    public CardContainerUI uiContainer { get; }

    public CardTooltipTrigger tooltip { get; }

    public CardInHandData? data => uiContainer.data;

    /// <summary>Whether it is marked as chosen, with a glow and a tick.</summary>
    public bool IsMarked
    {
        get => markOBJ.On;
        set
        {
            markOBJ.On = value;
            OnStateChanged(State);
        }
    }

    /// <summary>Null hides the element.</summary>
    public void SetData(CardInHandData? card, bool isMarked = false)
    {
        On = card != null;
        if (card != null && card != data) uiContainer.Init(card, false);
        IsMarked = isMarked;
    }

    protected override void OnStateChanged(ControlState state) =>
        uiContainer.Glow = IsMarked || state is ControlState.Hovered or ControlState.Pressed ? Colour.Lamp : null;
}
