using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Screens.Items;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Shows an item in a cell, or a card as itself. A click shows the card, or what a pack can hold.</summary>
public sealed class ShopItemPicture : Node
{
    const float CardHeight = 424;

    readonly RewardCell _cell;
    CardContainerUI? _card;
    Item? _goods;

    /// <param name="hasTooltip">Not needed where the explanation of the item can be read anyway.</param>
    public ShopItemPicture(float side, bool hasTooltip = true)
    {
        Size = new(side);
        Add(_cell = new(side, .25f) { Passed = Explain, HasTooltip = hasTooltip });
    }

    public static string NameOf(Item goods) =>
        goods.itemType == ItemType.CardCollection ? CardContainerUI.LookOf(CardOf(goods)).Name : Item.GetPlainName(goods);

    /// <param name="goods">Null for an empty cell. An amount of 0 is not shown.</param>
    public void Show(Item? goods, bool isDark = false)
    {
        _goods = goods;
        bool isCard = goods?.itemType == ItemType.CardCollection;
        (_cell.On, _cell.IsDark) = (!isCard, isDark);
        _card?.On = isCard;
        if (goods is not { } item) _cell.Clear();
        else if (!isCard) _cell.Init(item, item.amount > 0);
        else
        {
            _card ??= Add(new CardContainerUI
            {
                Anchor = Anchor.Centre, Scale = new(Height * 1.6f / CardHeight), Place = new(0, Height * .1f), Clicked = Explain,
            });
            _card.Init(CardOf(item), isShowGem: false);
        }
    }

    void Explain()
    {
        IPopupParam? details = _goods switch
        {
            { itemType: ItemType.CardCollection } card => new CardCollectionInfoPopupParam(new(card)),
            { itemType: ItemType.CardPackCurrency, id: var pack } => new CardPackInfoPopupParam(pack),
            { } item when ProbabilityAPI.IsShowProbability(item) => ProbabilityPopupParam.InfoItem(item),
            _ => null,
        };
        if (details is not null) PopupController.instance.ShowPopup(details);
    }

    static ConfigCardDataRecord CardOf(Item card) => ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(card.id / 100, 0))!;
}
