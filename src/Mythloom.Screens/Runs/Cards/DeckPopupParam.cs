using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Cards;

public sealed class DeckPopupParam(List<CardInHandData> listCard) : PopupParam
{
    public List<CardInHandData> listCard { get; } = listCard;
}
