using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>Opens the screens of a run, and returns home.</summary>
public static class RunOnScreen
{
    extension(StartedGame game)
    {
        /// <summary>Starts a run on its second stage with these offers; by default a battle, a campfire and the merchant.</summary>
        public StageEventView BeginAtChoice(Action? prepare = null, params (StageEventType Type, int Id)[] offers)
        {
            if (offers.Length == 0) offers = [(StageEventType.Monster, 606), (StageEventType.Campfire, 0), (StageEventType.Merchant, 0)];
            game.EnterHome();
            game.BeginRun(prepare: () =>
            {
                DataAPIController.SetData(2, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
                DataAPIController.SetData(GameplayState.StageEvent, DataPath.CURRENT_ADVENTURE_STATE);
                DataAPIController.SetData(StageEventState.SelectingStage, DataPath.STAGE_EVENT_CURRENT_STATE);
                List<CurrentStageEventSelectionData> stored = [.. offers.Select(offer => new CurrentStageEventSelectionData(offer.Type, offer.Id, true))];
                DataAPIController.SetData(stored, DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT);
                prepare?.Invoke();
            });
            game.Stage.RunUntil(() => LoadingController.Screen is not Node { Active: true });
            return game.AwaitChoice();
        }

        public StageEventView AwaitChoice()
        {
            var scene = RunScene.Current!;
            game.Stage.RunUntil(() => scene is { IsSettled: true, Views.currentView: StageEventView view }
                && view.lsContainer.All(card => card.IsReady || !card.On));
            return (StageEventView)scene.Views.currentView!;
        }

        /// <summary>Chooses the first offer, and keeps the first hand.</summary>
        public CombatView BeginBattle()
        {
            game.Choose(0);
            game.Stage.RunUntil(() => RunScene.Current!.Views.currentView is CombatView { StartingHand.IsAsking: true });
            game.Stage.Run(1);
            game.Stage.Tap("Keep");
            game.Stage.Run(5);
            return (CombatView)RunScene.Current!.Views.currentView!;
        }

        /// <summary>
        /// Leaves the run through the settings, so that it can be resumed. From a result, which has no settings, Escape leads out of the run.
        /// </summary>
        public void LeaveRun()
        {
            for (int presses = 0; PopupController.instance.GetTopPopupIndex() != PopupIndex.SettingPopup; presses++)
            {
                Assert.True(presses < 20, "Escape doesn't lead to the settings.");
                game.Stage.Escape(.5);
                if (RunScene.Current is null) return;
            }
            // The modes name this button differently.
            string[] ways = [Texts.General("return_to_main_menu"), Texts.General("main_menu"), Texts.General("quit")];
            game.Stage.Run(ClickJudge.Reaction);
            game.Stage.Tap(ways.First(InSight.Words(PopupController.instance.TopPopup).Contains));
            game.Stage.Run(.6);
            if (PopupController.instance.GetTopPopupIndex() == PopupIndex.CommonPopup) game.Stage.Tap("Confirm");
            game.Stage.RunUntil(() => RunScene.Current is null);
        }

        /// <summary>Presses Escape until the home screen is visible without popups.</summary>
        public void GoHome()
        {
            for (int presses = 0; presses < 20; presses++)
            {
                game.Stage.Run(2);
                if (ViewController.instance.currentView?.index == ViewIndex.HomeView && PopupController.instance.GetTopPopupIndex() == PopupIndex.None) return;
                game.Stage.Press(Key.Escape);
            }
            Assert.Fail("Escape does not lead home.");
        }

        /// <summary>Moves the pointer to an offer and presses its button.</summary>
        public void Choose(int offer)
        {
            game.Stage.RestOn($"Offer {offer}", .2);
            game.Stage.Tap("Choose offer");
        }
    }
}
