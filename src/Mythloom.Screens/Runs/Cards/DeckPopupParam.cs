using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Cards;

public sealed class DeckPopupParam(List<CardInHandData> listCard) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.DeckPopup;

    public List<CardInHandData> listCard { get; } = listCard;
}
