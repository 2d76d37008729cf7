using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Screens.Shop;

/// <summary>An item of a skin pack with its name.</summary>
sealed class SkinRewardItem : Node
{
    const float Side = 120;

    readonly RewardCell _cell = new(Side, .25f) { Anchor = Anchor.Left };
    readonly Label _description = new(Theme.Type.Strong with { Size = 28 })
    {
        Anchor = Anchor.Right, Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 28),
    };

    public SkinRewardItem(float width)
    {
        (Size, _description.Size) = (new(width, Side), new(width - Side - Space.Wide, Side));
        Add(_cell, _description);
    }

    public void OnSetup(Item item)
    {
        _cell.Init(item);
        _description.Text = item.itemType == ItemType.CharacterSkin
            ? Texts.Compose($"<size=77%>{CharacterNameLocalizer.GetCharacterNameLocalized(item.id / 100)} ({Texts.General("skin_tag")})</size>\n{ItemTexts.SkinName(item.id)}")
            : ShopItemPicture.NameOf(item);
    }
}
