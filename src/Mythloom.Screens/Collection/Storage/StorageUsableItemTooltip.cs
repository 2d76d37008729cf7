/*
 * Describes one item of the storage with a large cell, its amount and a button for using it. Show
 * stores the item and updates all parts, and a click passes the stored item to the callback given
 * to the constructor.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>The selected item in a large cell with its exact amount and, for a card pack, a button that uses it.</summary>
sealed class StorageUsableItemTooltip : ItemNote
{
    readonly RewardCell _cell = new(190) { Anchor = Anchor.Top, Place = new(0, -Space.Huge), Blocks = false };
    readonly Label _amount = new(Theme.Type.Number(30, Colour.Lamp)) { Anchor = Anchor.Top, Place = new(0, -250), Wraps = false };
    readonly TextButton _use = new("", isCall: true) { Name = "Use", Anchor = Anchor.Bottom, Place = new(0, Space.Wide), Size = new(300, 76) };
    Item _item;

    public StorageUsableItemTooltip(Action<Item> use) : base(new(430, 626), 300, 110)
    {
        Content.Add(_cell, _amount, _use);
        // Reads _item at the time of the click, so one handler serves all items shown later.
        _use.Clicked = () => use(_item);
    }

    public void Show(Item item)
    {
        _item = item;
        _use.On = item.itemType == ItemType.CardPackCurrency;
        _use.Caption.Text = Texts.General("use");
        _amount.Text = Texts.General("storage_owned", item.amount);
        // The cell hides its amount because the label above the button states it.
        _cell.Init(item, isShowAmount: false);
        Describe(item);
    }
}
