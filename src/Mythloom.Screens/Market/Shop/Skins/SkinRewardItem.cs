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
        _description.Text = item.itemType == ItemType.CharacterSkin ? DescriptionOf(item.id) : ShopItemPicture.NameOf(item);
    }

    static string DescriptionOf(int skin)
    {
        string hero = CharacterNameLocalizer.GetCharacterNameLocalized(skin / 100);
        return Texts.Compose($"<size=77%>{hero} ({Texts.General("skin_tag")})</size>\n{ItemTexts.SkinName(skin)}");
    }
}
