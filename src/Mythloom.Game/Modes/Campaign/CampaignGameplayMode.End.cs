using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The end of a run. All rewards are given and the run's record is removed in one call; the screens that follow only display the result.</summary>
public sealed partial class CampaignGameplayMode
{
    public override string KeyAbaddonQuestion => !IsWon ? "abaddon_campaign_des"
        : DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE) == PhaseType.GameOver ? "abaddon_reward_des" : base.KeyAbaddonQuestion;

    protected override void FinishWonRun()
    {
        // Otherwise the stage is passed already, and only its last words or rewards are still shown.
        if (CurrentStage == GoalStage) PassStage(stageManager.FixedEventOf(CurrentStage));
        OnWin();
    }

    protected override void Win()
    {
        Quests.Add(TaskType.WinGame, 1, true);
        Quests.Trigger(TaskType.WinCampaignWithCharacter, true, World.IdCharacter, MapID);
        Quests.Add(TaskType.CompleteCampaign, 1, true, MapID);
        Provider.CampaignQuestController.AutoCompleteQuest();
        base.Win();
        Provider.CombatController.OnStopCombat();
        var (points, show) = CalculateResult(WithdrawInventoryCurrency(1, 1));
        const string enhanceLesson = DataTutorials.KEY_ENHANCE_TUT;
        if (MapID == 1 && DataAPIController.GetData<TutorialDataState>(DataPath.DATA_FINISH_TUTORIAL, enhanceLesson) == TutorialDataState.Locked)
            DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, enhanceLesson);
        DataCampaignModeAPI.OnFinishMap(MapID, World.IdCharacter);
        Close(winingState, points, show, Stop(enemy: 0));
    }

    protected override void Lose()
    {
        // Stopping the battle forgets the enemy.
        var stop = Stop(World.EnemyID);
        Provider.CombatController.OnStopCombat();
        base.Lose();
        // Only quests completed before count, and the money of the run is lost.
        var (points, show) = CalculateResult((0, 0));
        Close(losingState, points, show, stop);
    }

    RunStop Stop(int enemy) => new(CurrentStage, GoalStage, enemy);

    /// <summary>
    /// Converts the run's completed quests into points, and gives the map's rewards for each number of points that is reached for the first time.
    /// </summary>
    /// <param name="money">What the account got already. It is shown with the rest.</param>
    (int Points, Action Show) CalculateResult((int Gold, int Gems) money)
    {
        DataAPIController.UpdateSeed();
        var map = DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, MapID);
        foreach (var quest in Provider.CampaignQuestController.Quests.Where(quest => quest.QuestStatus == QuestStatus.Completed))
            map.questCompleted[quest.index] = true;
        int points = _mapRecord.listQuest.Where((_, place) => map.questCompleted[place])
            .Sum(quest => ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(quest)!.pointReward);
        // A quest can be worth less than when an older save completed it.
        points = Math.Max(points, (int)MathF.Round(map.progress * _mapRecord.HighestRequiredPoint));

        List<Item> rewards = [];
        foreach (var mark in _mapRecord.listReward.TakeWhile(mark => mark.requiredPoint <= points))
        {
            if (map.rewardCompleted[mark.savedPlace]) continue;
            rewards.AddRange(mark.rewards);
            map.rewardCompleted[mark.savedPlace] = true;
        }
        map.progress = Math.Clamp(Math.Max(map.progress, (float)points / _mapRecord.HighestRequiredPoint), 0, 1);
        Quests.Set(TaskType.CampainMapProgress, MathF.Floor(map.progress * 100), true, MapID);
        DataAPIController.SetData(map, DataPath.CAMPAIGN_MAP_DATA, MapID);
        var (items, heroes) = ItemCollectionExtensions.FullConvertThenAdd(rewards);
        DataInventoryAPI.AddItems(items);

        List<Item> shown = [.. items];
        if (money.Gold > 0) shown.AddOrMergeAmount(Item.Currency(CurrencyType.Gold, money.Gold));
        if (money.Gems > 0) shown.AddOrMergeAmount(Item.Currency(CurrencyType.Diamonds, money.Gems));
        return (points, Show);

        void Show()
        {
            if (shown.Count > 0) IServicePresenter.Current.ShowRewards(shown, heroes);
        }
    }

    void Close(CampaignResultState result, int points, Action show, RunStop stop)
    {
        // Must come first, because the header reads the run's record while it is displayed.
        ReleaseRun();
        DataAPIController.SetData<CurrentCampaignData?>(null, DataPath.CURRENT_CAMPAIGN_DATA);
        // If the run is abandoned during its opening, or was won before it, no state was entered yet.
        isDispose = false;
        GotoState(result, new CampaignEnd(MapID, points, stop, show));
        foreach (var state in states.Where(state => state != result).ToList()) DisposeState(state);
    }
}
