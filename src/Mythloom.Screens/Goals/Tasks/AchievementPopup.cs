/*
 * Fills a popup with the achievement plaques, the point total and the track of bonus chests, all
 * read from the quest controller. OnShowPopup draws everything; while the popup is enabled, two
 * controller events keep it current, one sorting and refilling the wall, the other animating
 * gained points and refreshing the chests. Plaques and chests are addressed by index, so the order
 * of the controller's quest list and of the bonus records has to match what is on screen.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tasks;

/// <summary>All chains of achievements, with the rewards for their points above.</summary>
public sealed class AchievementPopup : PanelPopup
{
    const float BoardWidth = 1800, BoardHeight = 1000, RibbonHeight = 244;

    readonly PointsTotal _points = new(CurrencyType.AchievementQuest, "achievement_points") { Anchor = Anchor.TopLeft, Place = new(60, -56) };
    readonly RewardTrack _chests = new() { Name = "Chests", Anchor = Anchor.TopRight, Place = new(-Space.Wide, -36), Size = new(1400, RibbonHeight) };
    readonly ScrollGrid<AchievementItemControl> _wall;

    public AchievementPopup() : base(new(BoardWidth, BoardHeight), "achievement_title")
    {
        _chests.Claim = (chest, _) => OnClaimChest(chest);
        // The fill callback looks the quest up by index when it runs, so the list must be sorted
        // before the wall is shown.
        _wall = new(AchievementItemControl.PlaqueSize, static () => new(), static (plaque, i) => plaque.OnSetup(Hub.CurrentChallengeQuests[i]))
        {
            Anchor = Anchor.Bottom, Place = new(10, Space.Medium), Size = new(BoardWidth - Space.Huge, BoardHeight - RibbonHeight - 50),
            Spacing = new(Space.Medium),
        };
        _wall.List.Insets = default;
        // Shown here, because claiming a reward opens no popup.
        Panel.Add(new CurrencyUIHeader(CurrencyType.Diamonds) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(200, -216) });
        Panel.Add(_chests, _wall, _points);
        Panel.Place = new(0, -Space.Large);
    }

    static QuestnAchievementController Hub => QuestnAchievementController.instance;

    static IReadOnlyList<AchievementBonusRewardRecord> Bonuses => ConfigController.ConfigAchievementBonusReward.Records;

    /// <summary>
    /// Keeps the order of Bonuses, because OnClaimChest uses a chest's index to find its record.
    /// </summary>
    static TrackStep[] ChestSteps =>
        [.. Bonuses.Select(static bonus => QuestRows.ChestStep(bonus.pointRequest, bonus.rewardItems, Hub.HasClaimedAchievementQuestBonus(bonus.id)))];

    public override void OnShowPopup()
    {
        _points.Show(Hub.CurrentAchievementPoint());
        _chests.Show(ChestSteps, Hub.CurrentAchievementPoint());
        // Sorts first: the plaques take their quests by position.
        Hub.SortAchievement();
        _wall.Show(Hub.CurrentChallengeQuests.Count);
        base.OnShowPopup();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Both subscriptions must be undone in OnDisabled, or a closed popup would go on reacting
        // and would react twice after it is opened again.
        Hub.OnChangeCurrentAchievementPointEvent += OnResetDataAchievementHandle;
        QuestnAchievementController.OnClaimAchievemntEvent += OnClaimAchievemntHandle;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hub.OnChangeCurrentAchievementPointEvent -= OnResetDataAchievementHandle;
        QuestnAchievementController.OnClaimAchievemntEvent -= OnClaimAchievemntHandle;
    }

    void OnResetDataAchievementHandle()
    {
        // Reports the change before the plaques move, as a sort can put another plaque under the
        // pointer.
        ClickJudge.OnChanged(_wall);
        Hub.SortAchievement();
        _wall.Show(Hub.CurrentChallengeQuests.Count);
    }

    void OnClaimAchievemntHandle(Vector3 start, int amount)
    {
        // Drops Z, since the total works with a flat screen position.
        _points.Gain(new(start.X, start.Y), amount);
        _chests.Refresh(ChestSteps, Hub.CurrentAchievementPoint());
    }

    void OnClaimChest(int index)
    {
        Hub.ClaimAchievementBonusReward(Bonuses[index].id);
        // Claiming a chest spends no quest, so only the track is redrawn and the wall stays as it
        // is.
        _chests.Refresh(ChestSteps, Hub.CurrentAchievementPoint());
    }
}
