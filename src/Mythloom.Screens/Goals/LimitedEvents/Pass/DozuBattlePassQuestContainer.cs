using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The daily or main quests of a pass.</summary>
sealed class DozuBattlePassQuestContainer : Node
{
    /// <summary>For debugging: lists all quests of each chain instead of only the current one.</summary>
    [Command("event.show_all_main_quest")]
    public static bool SHOW_ALL_MAIN_QUEST = false;

    /// <inheritdoc cref="SHOW_ALL_MAIN_QUEST"/>
    [Command("event.show_all_main_quest_quarry_event")]
    public static bool SHOW_ALL_MAIN_QUEST_QUARRY_EVENT = false;

    readonly EventQuestContainer _list;
    readonly Action<Func<NorseEventAPI, bool>> _claim;
    int _missions;

    /// <param name="claim">Carries out a claim and shows its result.</param>
    public DozuBattlePassQuestContainer(float width, Action<Func<NorseEventAPI, bool>> claim)
    {
        (_claim, Width) = (claim, width);
        Add(_list = new(width, 140, OnClaimReward) { Fill = true });
    }

    public void Show(NorseEventAPI running, int missions, bool keepPlace)
    {
        _missions = missions;
        bool showsAll = running.EventType == EventType.MiniGame ? SHOW_ALL_MAIN_QUEST_QUARRY_EVENT : SHOW_ALL_MAIN_QUEST;
        var quests = missions == BattlePassHandler.DailyMissions ? running.BattlePassDailyQuest
            : showsAll ? running.GetAllMainQuestNonStack()
            : running.GetAllMainQuest();
        _list.Setup(quests, running.Pass.GetClaimed(missions), keepPlace);
    }

    public void OnClickClaimAll() => _claim(running =>
        _missions == BattlePassHandler.DailyMissions ? running.TryClaimAllDailyPassQuest(out _) : running.TryClaimAllMainPassQuest(out _, out _, out _, out _));

    void OnClaimReward(IQuestPreview quest) => _claim(running => _missions == BattlePassHandler.DailyMissions
        ? running.TryClaimDailyReward(quest.Index, out _, out _)
        : running.TryClaimBattlePassMainQuest(quest.Index, ((EventBattlePassQuest)quest).GroupIndex, out _, out _, out _));
}
