using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Widgets;

/// <summary>A card to show together with its gem sockets.</summary>
public sealed class CardInfoPopupParam(CardInHandData data) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.CardInfoPopup;

    public CardInHandData Data { get; } = data;
}

/// <summary>A stack of the collection to show in detail.</summary>
public sealed class CardCollectionInfoPopupParam(CardCollectionData data) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.CardCollectionInfoPopup;

    public CardCollectionData Data { get; } = data;
}
