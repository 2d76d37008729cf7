using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Shows a deck outside a run, read-only.</summary>
public sealed class DeckPopup : PanelPopup
{
    readonly CardPreviewContainer cardPreviewerInstance = new(columns: 5);

    public DeckPopup() : base(new(1380, 940), "deck_popup_title", closesBeside: true, titleSize: 42)
    {
        (cardPreviewerInstance.SizeOffset, cardPreviewerInstance.Place) = (cardPreviewerInstance.SizeOffset with { Y = -64 }, new(-10, -14));
        Panel.Insert(cardPreviewerInstance, 1);
        cardPreviewerInstance.PassTapsTo(PreviewInfoCard.instance);
    }

    public override void OnSetup(IPopupParam? param) => cardPreviewerInstance.Setup((param as DeckPopupParam)?.listCard ?? [], Texts.General("deck_empty"));
}
