using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Shows an item in a cell, or a card as itself.</summary>
public sealed class ShopItemPicture : Button
{
    const float CardHeight = 424;

    readonly RewardCell _cell;
    CardContainerUI? _card;

    public ShopItemPicture(float side)
    {
        Size = new(side);
        Add(_cell = new(side, .25f) { Passed = () => Clicked?.Invoke() });
    }

    public static string NameOf(Item goods) =>
        goods.itemType == ItemType.CardCollection ? CardContainerUI.LookOf(CardOf(goods)).Name : Item.GetPlainName(goods);

    /// <param name="goods">Null for an empty cell. An amount of 0 is not shown.</param>
    public void Show(Item? goods, bool isDark = false)
    {
        bool isCard = goods?.itemType == ItemType.CardCollection;
        (_cell.On, _cell.IsDark) = (!isCard, isDark);
        _card?.On = isCard;
        if (goods is not { } item) _cell.Clear();
        else if (!isCard) _cell.Init(item, item.amount > 0);
        else
        {
            _card ??= Add(new CardContainerUI
            {
                Anchor = Anchor.Centre, Scale = new(Height * 1.6f / CardHeight), Place = new(0, Height * .1f), Clicked = () => Clicked?.Invoke(),
            });
            _card.Init(CardOf(item), isShowGem: false);
        }
    }

    static ConfigCardDataRecord CardOf(Item card) => ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(card.id / 100, 0))!;
}
