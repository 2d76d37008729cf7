using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Home;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tasks;

/// <summary>Functions used by the lists of daily quests and of achievements.</summary>
static class QuestRows
{
    public static QuestRowState StateOf(WordedQuest quest, bool isClaimed) =>
        isClaimed ? QuestRowState.Claimed
        : quest.IsCompleted() || quest.task.Progress >= quest.task.GoalValue ? QuestRowState.Claimable
        : QuestRowState.Open;

    public static void Show(this QuestRow row, DailyQuest quest)
    {
        row.Name = $"Quest {quest.Data.id}";
        row.Go = quest.Config.gotoViewData is { } link ? () => Follow(link, PopupIndex.DailyQuestPopup) : null;
        row.ShowWorth(quest.pointReward, quest.Config.rewardItems);
        bool isClaimed = QuestnAchievementController.instance.HasDailyQuestClaimed(quest.Data.id);
        row.Show(quest.Describe(), quest.task.Progress, quest.task.GoalValue, StateOf(quest, isClaimed));
    }

    /// <summary>Whether the player has unlocked the screen to which a quest's link leads.</summary>
    public static bool IsReachable(SingleGotoViewData? link) => Gates.Of(link)?.IsOpen != false;

    /// <summary>Closes the popup if it is open and follows the link. If the target is locked, shows the reason and keeps the popup open.</summary>
    public static void Follow(SingleGotoViewData link, PopupIndex popup)
    {
        if (Gates.Of(link)?.Check() == false) return;
        if (PopupController.instance.IsActive(popup)) PopupController.instance.HidePopup(popup, () => GotoViewUltility.Follow(link));
        else GotoViewUltility.Follow(link);
    }

    public static TrackStep ChestStep(int points, List<Item> rewards, bool isClaimed) =>
        new(points, new TrackReward(rewards.FirstOrDefault(Item.Free), isClaimed) { More = [.. rewards.Skip(1)] });
}
