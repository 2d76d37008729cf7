/*
 * Shows the daily quests, the road of bonus rewards and the time until the reset. UpdateUI
 * rebuilds all of it when the popup opens, when the daily data is reset and after the debug
 * button. The quest rows get no claim action here, but chests on the road can be claimed. When a
 * quest is claimed elsewhere while the popup is enabled, goalPoint is raised at once and the
 * road's number follows when the floating icons call UpdateTextAmount.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Quests;
using Mythloom.Screens.Console;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tasks;

/// <summary>A read-only summary of the daily quests. The game opens <see cref="DailyQuestView"/> instead, where they can be claimed.</summary>
public sealed class DailyQuestPopup : PanelPopup
{
    const float RowWidth = 1000, RowHeight = 96;

    /// <summary>Parameters of the debug button: five won battles.</summary>
    const int Case = 4007, Value = 5;

    readonly PointsRoad _road = new(800) { Anchor = Anchor.Top, Place = new(50, -190) };
    readonly FloatingCurrencyUI pointHeaderDailyFloating = new();
    readonly TimerCountdown timeRemainingToresetText = new(Theme.Type.Strong) { Anchor = Anchor.Bottom, Place = new(0, Space.Wide), Wraps = false };
    readonly ScrollGrid<QuestRow> _list;
    readonly RoundButton cheatBtn;
    /// <summary>
    /// The total that the road's number is heading for. It runs ahead of _road.Points while gained
    /// points are still on their way.
    /// </summary>
    int goalPoint;

    public DailyQuestPopup() : base(new(1120, 900), "daily_quest")
    {
        Panel.Add(_road, timeRemainingToresetText);
        Panel.Add(_list = new(new(RowWidth, RowHeight), static () => new(RowWidth, RowHeight), static (row, i) => row.Show(Hub.DailyQuests[i]))
        {
            Anchor = Anchor.Bottom, Place = new(0, 70), Size = new(RowWidth + 60, 560), MaxColumns = 1,
        });
        Panel.Add(cheatBtn = new(MaterialIconKind.Bug, 24) { Name = "Cheat", Anchor = Anchor.BottomLeft, Place = new(Space.Wide), Clicked = OnClickCheat });
        Add(pointHeaderDailyFloating);
        pointHeaderDailyFloating.Init(CurrencyType.DailyQuest);
        // Set once here; it starts the count towards goalPoint.
        pointHeaderDailyFloating.onUpdateNumber = UpdateTextAmount;
    }

    /// <summary>Actions for additional buttons of a layout.</summary>
    public IReadOnlyList<Action> currentDatas { get; set; } = [];

    static QuestnAchievementController Hub => QuestnAchievementController.instance;

    static IReadOnlyList<DailyQuestBonusRewardRecord> Bonuses => ConfigController.ConfigDailyQuestBonusReward.Records;

    public override void OnShowPopup()
    {
        UpdateUI();
        base.OnShowPopup();
    }

    /// <summary>Closes the popup and runs one of <see cref="currentDatas"/>.</summary>
    [UnusedByGame]
    public void Invoke(int button) => PopupController.instance.HidePopup(index, currentDatas[button]);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The same pair of handlers is removed in OnDisabled, so a hidden popup doesn't react to
        // resets or claims.
        QuestnAchievementController.OnResetDataDailyEvent += UpdateUI;
        QuestnAchievementController.OnClaimDailyQuestEvent.Add(OnClaimDailyQuestHandle);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        QuestnAchievementController.OnResetDataDailyEvent -= UpdateUI;
        QuestnAchievementController.OnClaimDailyQuestEvent.Remove(OnClaimDailyQuestHandle);
        // UpdateUI starts the countdown again at the next opening.
        timeRemainingToresetText.StopTime();
    }

    void UpdateUI()
    {
        cheatBtn.On = DebugConsole.IsArmed;
        TimerUtility.DailyCounting(timeRemainingToresetText, Tinted.Text(Texts.General("reset_in"), Colour.Brass));
        // Rewards and claimed flags are two lists matched by position, so both must come from
        // Bonuses in the same order. The current points are stored in goalPoint in passing, which
        // discards any sum left from earlier gains.
        _road.Show([.. Bonuses.Select(static bonus => new CampaignQuestReward(bonus.rewardItems, bonus.pointRequest))],
            [.. Bonuses.Select(static bonus => Hub.HasClaimedDailyQuestBonus(bonus.id))], goalPoint = Hub.CurrentDailyPoint());
        // Pairs marks and bonuses by position and stops at the shorter list. The handler is
        // assigned, not added, so repeated updates don't stack up claims on one mark.
        foreach (var (mark, bonus) in _road.Marks.Zip(Bonuses)) mark.Clicked = () => OnClickChest(mark, bonus.id);
        // Rows read DailyQuests by index, so the sort has to come before the list is shown.
        Hub.SortDailyQuest();
        _list.Show(Hub.DailyQuests.Count);
    }

    void OnClickChest(RoadMark mark, int id)
    {
        // Only an unclaimed mark whose points are reached is claimed. With 40 points required, 30
        // leads to the preview and exactly 40 to the claim.
        if (mark.IsClaimed || Hub.CurrentDailyPoint() < mark.RequiredPoint)
        {
            _road.Preview(mark);
            return;
        }
        Hub.ClaimDailyQuestBonusReward(id);
        mark.Celebrate();
    }

    void OnClickCheat()
    {
        Hub.CheatCompleteQuest(Case, Value);
        UpdateUI();
    }

    void OnClaimDailyQuestHandle(Vector3 start, int amount)
    {
        // Adds up gains that overlap: from 20, claims of 10 and 5 in quick succession set the goal
        // to 30 and then 35, whichever icons arrive first.
        goalPoint += amount;
        pointHeaderDailyFloating.InvokeWithAmount(amount, new(start.X, start.Y), _road.ScreenPlace);
    }

    /// <summary>
    /// Starts from the number now shown, so a second gain carries on from there instead of jumping
    /// back. It runs on real time, independent of the game's time scale.
    /// </summary>
    void UpdateTextAmount() => Tweens.Number(_road.Points, goalPoint, Timing.RiseNumber.Seconds, points => _road.Points = points).For(_road).OnRealTime();
}
