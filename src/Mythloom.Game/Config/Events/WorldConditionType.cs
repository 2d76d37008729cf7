namespace Mythloom.Game.Config;

/// <summary>What a special event can check about the run.</summary>
public enum WorldConditionType
{
    CurrentMap = 0,
    MapDepth = 1,
    ItemAvailable = 2,
    PlayingCharacter = 3,
    NotPlayingCharacter = 4,
    FightingCharacter = 5,
    EnemyAvailable = 6,
    PlayingMaleCharacter = 7,
    StageMod10 = 8,
    PassFakeMerchant = 9,
    AllGemHas = 10,
    WorldInfoCacheDataCompare = 11,
    CharacterRaceAvailable = 12,
    WorldItemInRange = 13,
    FightingCharacterRace = 14,
    StayInMap = 15,
    HighestEndlessStage = 16,
    CampaignMapFinish = 17,
    CheckCurrency = 18,
    StageMod10Equal = 19,
    EveryNumberOfStage = 20,
    PlayingClass = 21,
    CardInDeck = 22,
    HoldingWorldItem = 23,
    StoryDue = 24,
}
