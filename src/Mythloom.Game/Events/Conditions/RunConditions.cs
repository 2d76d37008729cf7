using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

sealed class PlayingCharacterCondition(List<int> idsCharacter) : WorldCondition
{
    public override bool IsMet() => idsCharacter.Contains(WorldInformation.instance!.IdCharacter);
}

sealed class NotPlayingCharacterCondition(List<int> idsCharacter) : WorldCondition
{
    public override bool IsMet() => !idsCharacter.Contains(WorldInformation.instance!.IdCharacter);
}

sealed class PlayingMaleCharacter : WorldCondition
{
    public override bool IsMet() => WorldInformation.IsPlayingMaleCharacter();
}

/// <summary>All levels of a class count.</summary>
sealed class PlayingClassCondition(List<int> roots) : WorldCondition
{
    public override bool IsMet() =>
        DataAPIController.GetData<int[]>(DataPath.CURRENT_ADVENT_CLASS).Any(played => roots.Contains(played) || roots.Contains(played / 10));
}

sealed class CardInDeckCondition(int card) : WorldCondition
{
    public override bool IsMet() => DataAdventureAPI.Deck().Exists(held => held.id.x == card);
}

sealed class HoldingWorldItemCondition(string key, bool isHeld) : WorldCondition
{
    public override bool IsMet() => WorldInformation.instance!.GetAllWorldItemKey().Contains(key) == isHeld;
}

sealed class FightingCharacterCondition(int idCharacter) : WorldCondition
{
    public override bool IsMet() => WorldInformation.instance!.EnemyID == idCharacter;
}

sealed class FightingCharacterRaceCondition(List<int> races) : WorldCondition
{
    public override bool IsMet() =>
        ConfigController.ConfigCharacter.GetRecordByKeySearch(WorldInformation.instance!.EnemyID) is { } enemy &&
        enemy.characterRaces.Exists(race => races.Contains((int)race));
}

sealed class CharacterRaceAvailable(CharacterRace race) : WorldCondition
{
    public override bool IsMet() => WorldInformation.IsCharacterRaceAvailable(race);
}

/// <summary>True when the last digit of the stage is none of these. The first stage of a map or loop always passes.</summary>
class StageMod10NotEqualCondition(List<int> values) : WorldCondition
{
    public override bool IsMet() => WorldInformation.ShownStage == 1 || !values.Contains(WorldInformation.ShownStage % 10);
}

sealed class StageMod10EqualCondition(List<int> values) : StageMod10NotEqualCondition(values)
{
    public override bool IsMet() => !base.IsMet();
}

/// <summary>True on the first stage after every so many stages. If the number is 0, only on the first of all.</summary>
sealed class EveryAmountStageCondition(int values) : WorldCondition
{
    public static bool GetValue(int amount)
    {
        int stage = WorldInformation.ShownStage;
        return stage >= amount && (amount == 0 ? stage : stage % amount) == 1;
    }

    public override bool IsMet() => GetValue(values);
}

sealed class PassFakeMerchantCondition(int value) : WorldCondition
{
    public override bool IsMet() => (DataAPIController.GetData<FakeMerchantEventData?>(DataPath.FAKE_MERCHANT_DATA)?.passTime ?? 0) >= value;
}

sealed class AllGemHasCondition(int value) : WorldCondition
{
    public override bool IsMet() => WorldInformation.GetGemCount() >= value;
}

/// <summary>The table's number is the left operand.</summary>
sealed class WorldInfoCacheDataCompareCondition(float value, WorldInfoKey key, ComparerOperation operation) : WorldCondition
{
    public override bool IsMet() => ComparationHelper.Compare(value, DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, key), operation);
}

/// <summary>The run's money is the left operand.</summary>
sealed class CheckCurrencyCondition(CurrencyType currencyType, float checkValue, ComparerOperation comparer) : WorldCondition
{
    public override bool IsMet() =>
        ComparationHelper.Compare(DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, currencyType), checkValue, comparer);
}

sealed class HighestEndlessStageCondition(int value) : WorldCondition
{
    public override bool IsMet() => DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE) >= value;
}

/// <summary>Checked only once, when it is created.</summary>
sealed class CampaignMapFinishCondition(int map) : WorldCondition
{
    readonly bool isMet = DataCampaignModeAPI.IsFinished(map);

    public override bool IsMet() => isMet;
}
