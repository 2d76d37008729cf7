using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using State = Mythloom.Game.Save.EventGodQuestStackData.State;

namespace Mythloom.Game.LiveEvents;

/// <summary>Pays out the unclaimed rewards of an ended round. Works on a copy of the record, which is deleted right afterwards.</summary>
public sealed partial class NorseEventAPI
{
    /// <summary>Gives all rewards that were earned but not claimed, and returns them.</summary>
    public static List<Item> RecollectAllReward(ConfigEvent configEvent, bool deluxe, string path)
    {
        var owed = configEvent is { ConfigEventDailyQuest: { } daily, ConfigEventGodQuestPool: { } runes, ConfigEventGodQuest: { } quests }
            ? RecollectAllDailyReward(daily, runes, quests, path)
            : [];
        if (configEvent.ConfigDozuBattlePass is not null) RecollectAllPassReward(owed, path, deluxe, configEvent);
        var granted = ItemCollectionExtensions.FullConvertThenAdd(owed.Merge(isUnbox: true)).Items;
        DataInventoryAPI.AddItems(granted);
        return granted;
    }

    /// <summary>A locked rune is paid out too if the claims made here would have unlocked it.</summary>
    public static List<Item> RecollectAllDailyReward(
        ConfigEventDailyQuest configEventDailyQuest, ConfigEventGodQuestPool stackRewardConfig, ConfigEventDailyQuest configEventGodQuest, string path)
    {
        var data = DataAPIController.GetData<NorseEventData>(path);
        List<Item> owed = [];
        Dictionary<int, int> claimed = [];
        foreach (var rune in stackRewardConfig.Records)
        {
            if (RuneQuestHandler.StackOf(data, rune.id) is not { } stack) continue;
            if (stack.state == State.LOCKED && rune.previousIndex > 0 && claimed.GetValueOrDefault(rune.previousIndex) < rune.questCompleteToUnlock) continue;
            var table = rune.id == 0 ? configEventDailyQuest : configEventGodQuest;
            owed.AddRange(stack.Claim(stack.Waiting).SelectMany(id => table.GetRecordByKeySearch(id)?.rewardItems ?? []));
            if (stack is { IsAllClaimed: true, state: not State.FINISHED }) owed.AddRange(rune.rewardItems);
            claimed[rune.id] = stack.ClaimedCount;
        }
        return owed;
    }

    /// <summary>Unclaimed pass quests only add their experience.</summary>
    public static void RecollectAllPassReward(List<Item> source, string path, bool deluxe, ConfigEvent configEvent)
    {
        var data = DataAPIController.GetData<NorseEventData>(path);
        int[] main = [.. data.mainPassQuestsIndex.SelectMany((_, chain) => BattlePassHandler.WaitingInChain(configEvent, data, chain))];
        int points = data.mainPassQuests.Claim(main).Concat(data.dailyPassQuests.Claim(data.dailyPassQuests.Waiting))
            .Sum(id => BattlePassHandler.RowOf(configEvent, id)?.pointReward ?? 0);
        EventPassTable table = new(configEvent, deluxe);
        foreach (var (index, track) in table.Waiting(data, table.LevelAt(data.battlePassEXP + points))) source.AddRange(table.Claim(data, index, track));
    }
}
