using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;
using static Mythloom.Screens.Island.WorldMapInfomationPopupParam;

namespace Mythloom.Screens.Island;

/// <summary>The tutorial that explains the endless map and enters its first region.</summary>
static class IslandLesson
{
    static WorldMapInfomationPopup? Popup => PopupController.instance.GetPopup<WorldMapInfomationPopup>(PopupIndex.WorldMapInfomationPopup);

    /// <summary>Starts only while the camp is the next region, because the last step travels there.</summary>
    public static void InitTutorial(EndlessMapViewSelectManager island)
    {
        if (!Lesson.IsDue(DataTutorials.KEY_TUT_GO_TO_ENDLESS) || island.GetFirstNode() is not { RegionState: RegionState.Open } camp) return;
        new Lesson(DataTutorials.KEY_TUT_GO_TO_ENDLESS, "tutorial_goto_endless_")
            .ShowText("island_welcome", wait: Lesson.Soon)
            .Step(new()
            {
                stepKey = "island_goal", cloneObject = island.GetLastNode, areaClick = () => island.GetLastNode().rewardContainer,
                isHightlighObjectCloned = true, isAllowToFreeClick = true,
            }, Lesson.Soon)
            .Press("island_camp", () => camp, () => island.ShowPopupSelectNode(island.GetRegion(camp.node)!, true, MapNodeState.CanEnter), Lesson.Soon)
            .Press("island_travel", static () => Popup?.adventureOBJ, () => island.StartRoutine(Travel()))
            .Run();
    }

    static IEnumerator<Wait> Travel()
    {
        yield return Wait.Until(static () => !TutorialManager.IsTutorialRunning);
        Popup?.OnClickAdventure();
    }
}
