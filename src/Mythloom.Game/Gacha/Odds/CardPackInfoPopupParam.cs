using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>A pack and the cards that it can give.</summary>
public sealed record CardPackInfoPopupParam(List<Int2> PackCards, ConfigCardPackDataRecord Record) : IPopupParam
{
    public CardPackInfoPopupParam(int packId)
        : this(ConfigController.ConfigCardPackData.GetRecordByKeySearch(packId) ?? throw new ArgumentException($"There is no pack {packId}.")) { }

    CardPackInfoPopupParam(ConfigCardPackDataRecord record) : this(SortedCards(record), record) { }

    public PopupIndex Popup => PopupIndex.CardPackInfoPopup;

    static List<Int2> SortedCards(ConfigCardPackDataRecord record)
    {
        var numbers = record.cardWeightPool.ConvertAll(card => card.id);
        DataCustomDeckAPI.SortCardCollectionByRarity(numbers);
        return numbers.ConvertAll(number => new Int2(number, 0));
    }
}
