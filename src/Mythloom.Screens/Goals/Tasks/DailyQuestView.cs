/*
 * Lets the player claim daily quests and the chests for their points, next to the weekly pass that
 * the same points advance. OnSetup fills everything, and StepsAhead can fill the chests and quests
 * earlier, in two separate steps. A claim reads the points before and after, and OnAddPoint turns
 * the difference into an animation and then refreshes chests, quests, claim button and weekly
 * pass. Reset events and closing popups trigger the same refresh methods while the view is
 * enabled.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tasks;

/// <summary>The daily quests with the rewards for their points above, and the weekly pass, which uses the same points.</summary>
public sealed class DailyQuestView : BaseView
{
    const float BoardWidth = 1360, WeekWidth = 460, BoardHeight = 930, RibbonHeight = 250, RowHeight = 96, RowWidth = BoardWidth - 90;

    readonly ViewHeader _header;
    readonly PointsTotal _points = new(CurrencyType.DailyQuest, "points_today") { Anchor = Anchor.TopLeft, Place = new(36, -32) };
    readonly RewardTrack _chests = new() { Name = "Chests", Anchor = Anchor.TopRight, Place = new(-Space.Wide, -Space.Large), Size = new(1000, RibbonHeight) };
    readonly TimerCountdown _countdown = new(Theme.Type.Strong with { Size = 26 })
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -38), Wraps = false,
    };
    readonly WeeklyPassContainer _week = new() { Anchor = Anchor.TopRight, Place = new(0, -Space.Wide), Size = new(WeekWidth, BoardHeight - Space.Wide) };
    readonly ScrollGrid<QuestRow> _list;
    readonly ClaimAllButton _claimAll;

    public DailyQuestView()
    {
        openAudio = "page_turn";
        _list = new(new(RowWidth, RowHeight), static () => new(RowWidth, RowHeight), FillRow)
        {
            Anchor = Anchor.Bottom, Place = new(8, Space.Medium), Size = new(BoardWidth - Space.Huge, BoardHeight - RibbonHeight - 28), MaxColumns = 1,
            Spacing = new(0, 9),
        };
        _list.List.Insets = new(0, Space.Hair);
        _claimAll = new("Claim the day", OnClaimAll) { Anchor = Anchor.TopLeft, Place = new(Space.Huge, -162), Width = 272 };
        _chests.Claim = (chest, _) => OnClaimChest(chest);
        var day = new Panel { Anchor = Anchor.TopLeft, Size = new(BoardWidth, BoardHeight) }.With(_chests, _list, _claimAll, _points);
        Add(new Hall(), new Node { Place = new(0, -48), Size = new(BoardWidth + Space.Wide + WeekWidth, BoardHeight) }.With(day, _week));
        Add(_header = new(OnBack), _countdown);
        // The index moves each purse further left: diamonds sit at -160 and gold one Step beyond
        // them.
        foreach (var (i, purse) in ((CurrencyType[])[CurrencyType.Diamonds, CurrencyType.Gold]).Index())
            _header.Add(new CurrencyUIHeader(purse) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-160 - i * CurrencyUIHeader.Step, -40) });
    }

    static QuestnAchievementController Hub => QuestnAchievementController.instance;

    static IReadOnlyList<DailyQuestBonusRewardRecord> Bonuses => ConfigController.ConfigDailyQuestBonusReward.Records;

    /// <summary>
    /// Must keep the order of Bonuses, as OnClaimChest turns a chest's index back into a record.
    /// </summary>
    static TrackStep[] ChestSteps =>
        [.. Bonuses.Select(static bonus => QuestRows.ChestStep(bonus.pointRequest, bonus.rewardItems, Hub.HasClaimedDailyQuestBonus(bonus.id)))];

    /// <summary>Steps that fill the lists while the view is still hidden, so that it opens quickly. There are none once they were filled.</summary>
    public Action[] StepsAhead() =>
        _list.List.Count > 0 ? [] : [() => _chests.Show(ChestSteps, Hub.CurrentDailyPoint()), () => ShowQuests(keepPlace: false)];

    public override void OnSetup()
    {
        _header.Title = Texts.General("daily_quest");
        SetupDailyQuest();
        _week.Setup();
    }

    public override void OnShowView(Action? callBack)
    {
        // The notice of a pending weekly reward is requested before the caller is told that the
        // view is shown.
        ShowPendingWeek();
        callBack?.Invoke();
    }

    public override void OnBack() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    /// <summary>The first click claims the quests, the next one the rewards for the points reached.</summary>
    public void OnClaimAll()
    {
        // Read before claiming, because the gain is worked out as a difference and the old total
        // can't be recovered afterwards.
        int before = Hub.CurrentDailyPoint();
        // Chests are tried only if no quest was claimed, so one click never does both. Claiming
        // quests may reach new chests, which the next click then opens.
        if (Hub.ClaimAllDailyQuestReward().IsClaimed) OnAddPoint(_claimAll, before);
        else if (Hub.TryClaimAllDailyQuestBonusReward()) ShowChests();
    }

    protected override void OnEnabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent += SetupDailyQuest;
        WeeklyPassAPI.OnResetWeeklyPassEvent += OnResetWeeklyPassHandle;
        // Popups are watched because a quest may make progress in one that lies above this view.
        // Each handler added here is removed in OnDisabled.
        PopupController.OnPopupIndexHideEvent.Add(OnPopupHidden);
    }

    protected override void OnDisabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent -= SetupDailyQuest;
        WeeklyPassAPI.OnResetWeeklyPassEvent -= OnResetWeeklyPassHandle;
        PopupController.OnPopupIndexHideEvent.Remove(OnPopupHidden);
        _countdown.StopTime();
    }

    /// <summary>Shows the rewards that were granted automatically at the end of the week.</summary>
    static void ShowPendingWeek()
    {
        if (!WeeklyPassAPI.HasPendingReward) return;
        PopupController.instance.ShowPopup(CommonPopupParam.ConfirmInformationPopup(static () =>
        {
            // The reward is taken in the popup's callback, not when the notice appears, so it
            // stays pending until then. The pattern also guards against a take that fails: rewards
            // are shown only if the first value is true.
            if (WeeklyPassAPI.TakePendingReward() is (true, var items, var results)) IServicePresenter.Current.ShowRewards(items, results);
        }, "notice", "claim_weekly_reset"));
    }

    void SetupDailyQuest()
    {
        // Restarts the countdown, which OnDisabled stops, so this method has to run again when the
        // view returns.
        TimerUtility.DailyCounting(_countdown, Tinted.Text(Texts.General("reset_in"), Colour.Brass));
        _points.Show(Hub.CurrentDailyPoint());
        _chests.Show(ChestSteps, Hub.CurrentDailyPoint());
        ShowQuests(keepPlace: false);
    }

    void ShowQuests(bool keepPlace)
    {
        // FillRow finds quests by index, so sorting after the list is shown would leave rows that
        // display one quest and stand for another.
        Hub.SortDailyQuest();
        _list.Show(Hub.DailyQuests.Count, keepPlace);
        // The button depends on what is still claimable, so it is updated with each refresh of the
        // quests as well as of the chests.
        ShowClaimAll();
    }

    void ShowChests()
    {
        _chests.Refresh(ChestSteps, Hub.CurrentDailyPoint());
        ShowClaimAll();
    }

    void ShowClaimAll()
    {
        bool hasChests = Hub.HasAnyDailyBonusRewardClaimable(), hasQuests = Hub.HasAnyDailyQuestClaimable();
        // The chest caption appears only when chests alone are left. With quests and chests both
        // claimable it stays "claim_all", matching the order in OnClaimAll. With neither, the
        // first argument is false.
        _claimAll.Show(hasQuests || hasChests, hasChests && !hasQuests ? "open_chests" : "claim_all");
    }

    void FillRow(QuestRow row, int index)
    {
        // The claim action below captures this quest and not the index, so it still claims the
        // right one after the list is sorted anew.
        var quest = Hub.DailyQuests[index];
        row.Show(quest);
        row.Claim = () =>
        {
            int before = Hub.CurrentDailyPoint();
            // A default result means that nothing was claimed, so no points fly and nothing is
            // refreshed.
            if (Hub.ClaimDailyQuestReward(quest.Data.id) != default) OnAddPoint(row, before);
        };
    }

    void OnClaimChest(int index)
    {
        Hub.ClaimDailyQuestBonusReward(Bonuses[index].id);
        // Quests and points are untouched by opening a chest, so only the track and the claim
        // button are redrawn.
        ShowChests();
    }

    void OnAddPoint(Node from, int pointsBefore)
    {
        // Comes before the refresh below, which sorts the quests and can move another row under
        // the pointer.
        ClickJudge.OnChanged(_list);
        // Passes the increase and not the total, since Gain adds to its own goal. Going from 30 to
        // 45 points passes 15.
        _points.Gain(from.ScreenPlace, Hub.CurrentDailyPoint() - pointsBefore);
        ShowChests();
        // The claimed quest changes its place in the order, so the old scroll position isn't kept,
        // unlike after a popup closes.
        ShowQuests(keepPlace: false);
        _week.UpdateProgress();
    }

    /// <summary>Some quests are completed in a popup that their Go button opens above this view.</summary>
    void OnPopupHidden(PopupIndex popup) => ShowQuests(keepPlace: true);

    void OnResetWeeklyPassHandle()
    {
        ShowPendingWeek();
        _week.Setup();
        // Updates the countdown, which was stopped while the game was paused.
        SetupDailyQuest();
    }
}
