using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>A card in the deck summary of a finished run, with its gem and the number of copies.</summary>
public sealed class CardDeckResultElement(float side = 106) : Cell(side)
{
    public CardInHandData? data { get; private set; }

    public void Init(EndlessSummaryCardInfo info)
    {
        data = info.data;
        var art = ResourceLoader.instance;
        var rarity = ConfigController.ConfigCardData.GetRecordByKeySearch(data.id)!.rarity;
        Show(art.GetCardIconSprite(data.id), Math.Max((int)rarity - 1, 0), $"{info.quantity}");
        Mark = data.GetGemID() is > 0 and var gem ? art.GetAttachmentGemSprite(gem) : null;
    }
}
