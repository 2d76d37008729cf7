using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Newtonsoft.Json;

namespace Mythloom.Tests.Deck;

static class TestCards
{
    /// <summary>A card of the game with some additional keywords.</summary>
    public static CardBehaviorData Card(IUnit owner, int number, DeckIndex deckIndex, params CardEffect[] effects)
    {
        var record = ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(number, 0))!;
        if (effects.Length > 0)
        {
            record = JsonConvert.DeserializeObject<ConfigCardDataRecord>(JsonConvert.SerializeObject(record))!;
            record.cardEffects.AddRange(effects);
        }
        return new(record, owner, deckIndex);
    }
}
