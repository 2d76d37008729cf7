using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Rewards;

namespace Mythloom.Screens.Quarry;

/// <summary>The tutorial for the bell on floor 10: the player receives one, selects it and uses it.</summary>
static class BellLesson
{
    const string Name = "quarry_bell";
    const int Floor = 10;

    public static void StartIfDue(QuarryEventContainer board)
    {
        if (QuarryEventAPI.CurrentFloor != Floor || QuarryEventAPI.IsFinishTutorial || !Lesson.IsDue(Name)) return;
        new Lesson(Name) { Left = QuarryTurns.UseBell }
            .ShowText("quarry_bell_gift", RenewBell)
            .Highlight("quarry_bell_reward", ShownBell, static () => PopupController.instance.HidePopup(PopupIndex.RewardPopup))
            .Press("quarry_bell_select", () => board.ToolController.BellItemObject, board.ToolController.OnClickBellTool)
            .ShowText("quarry_bell_use", board.OnClickUseDiscoverChest, Lesson.Soon)
            .Run();
    }

    static Node? ShownBell() => (PopupController.instance.TopPopup as RewardPopup)?.GetRewardElement(0);

    /// <summary>Removes the bell of an interrupted tutorial before giving a new one.</summary>
    static void RenewBell()
    {
        QuarryTurns.UseBell();
        RewardGiver.Give(QuarryEventAPI.ItemOf(QuarryTool.DiscoverChest));
    }
}
