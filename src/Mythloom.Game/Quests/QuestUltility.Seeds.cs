using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

public static partial class QuestUltility
{
    /// <summary>The start value of a counter, based on the parameters of its task. Types without an entry begin at 0. Other rooms add theirs.</summary>
    public static Dictionary<TaskType, Func<int[], int>> Seeds { get; } = new()
    {
        [TaskType.CharacterLevel] = datas => datas is [var hero, ..] && Heroes.TryGetValue(StringUtility.ToKey(hero), out var owned) ? owned.level : 0,
        [TaskType.CharacterLevelAmount] = datas => datas is [var level, ..] ? Heroes.Values.Count(hero => hero.level >= level) : 0,
        [TaskType.CollectCharacterAmount] = _ => Heroes.Count,
        [TaskType.MaxChallengeLevelClear] = _ => DataChallengeModeAPI.GetMaxChallengeLevelClear(),
        [TaskType.ChallengeLevelClearTime] = datas =>
            datas is [var challenge, var level, ..] ? DataChallengeModeAPI.GetChallengeLevelClearTime(challenge, level) : 0,
        [TaskType.MaxAmountClassUnlock] = _ => DataInventoryAPI.GetMaxClassUnlocked(),
        [TaskType.ObtainClassLevel] = datas => datas is [var root, ..] ? DataInventoryAPI.GetClassLevel(root) : 0,
        [TaskType.UnlockAtLeastClassWithCharacter] = datas => datas is [var hero, ..] ? DataInventoryAPI.GetClassUnlockInCharacter(hero) : 0,
        [TaskType.UnlockCharacter] = datas => datas is [var hero, ..] && Heroes.ContainsKey(StringUtility.ToKey(hero)) ? 1 : 0,
        [TaskType.ReachedRankedInMirage] = datas => datas is [var rating, ..] && rating >= (int?)DataMirageModeAPI.BestRating ? 1 : 0,
        [TaskType.CompleteCampaign] = datas =>
            datas is [var map, ..] && Maps.GetValueOrDefault(StringUtility.ToKey(map)) is { state: MapState.Finshed } ? 1 : 0,
        [TaskType.PassEndlessDifficulty] = datas =>
            datas is [var passed, ..] && DataEndlessModeAPI.GetDiffIDByStageID(DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE)) >= passed
                ? 1 : 0,
    };

    static Dictionary<string, PlayerHeroData> Heroes => DataAPIController.GetRefData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS);

    static Dictionary<string, CampaignMapData> Maps => DataAPIController.GetRefData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA);
}
