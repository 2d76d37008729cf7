using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Hand;

namespace Mythloom.Screens.Cards;

/// <summary>For read-only lists: a click shows the card in detail.</summary>
public sealed class PreviewInfoCard : ICardPreviewSelectedDelegate
{
    public static readonly PreviewInfoCard instance = new();

    public void OnSelect(CardInHandData card) => PopupController.instance.ShowPopup(new IngameCardInfoPopupParam(card));
}
