/*
 * Gives StartedGame short ways to the stage choice of a run. BeginAtChoice enters home from the
 * title, stores the offers in the record of a new run, starts it and waits through AwaitChoice
 * until the cards can be used; Choose then takes one. The game must still be on its title when
 * BeginAtChoice is called.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>Ways to the screens of a run.</summary>
public static class RunOnScreen
{
    extension(StartedGame game)
    {
        /// <summary>A run that stands on its second stage, before these offers.</summary>
        public StageEventView BeginAtChoice(Action? prepare, params (StageEventType Type, int Id)[] offers)
        {
            game.EnterHome();
            game.BeginRun(prepare: () =>
            {
                // BeginRun calls this after creating the record and before starting the campaign,
                // so the run opens in this state. The caller's own changes come last and may
                // overwrite these.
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
            // Cards that are switched off do not hold up the wait; those that are on must be
            // ready.
            game.Stage.RunUntil(() => !scene.Ui.Cover.On && scene.Views.currentView is StageEventView view && view.lsContainer.All(card => card.IsReady || !card.On));
            return (StageEventView)scene.Views.currentView!;
        }

        /// <summary>Points at an offer and presses its button.</summary>
        public void Choose(int offer)
        {
            // The button's name carries no offer number, so pointing at the offer first decides
            // which one is chosen.
            game.Stage.Hover($"Offer {offer}");
            game.Stage.Run(.2);
            game.Stage.Tap("Choose offer");
        }
    }
}
