using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Island;
using Mythloom.Screens.Run;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Screens;

/// <summary>A <see cref="PointerPlayer"/> for the endless mode, from the start of a run to its overview.</summary>
public sealed class EndlessPointerPlayer
{
    readonly StartedGame _game;

    public EndlessPointerPlayer(StartedGame game, int seed = 1)
    {
        _game = game;
        Hands = new(game, seed) { HasEnded = static () => IsAtOverview };
        Hands.WaysOn.InsertRange(0, ["First clear", "Leave rewards"]);
        Hands.WaysOn.Add("Loop consumables");
        Hands.Habits.Add(Recover);
        Hands.Habits.Add(StayOnTheRoad);
        Hands.Habits.Add(ChooseMap);
        Hands.Habits.Add(pressable => Hands.Deeds is [.., "Loop consumables"] && Hands.PressNamed(pressable, "Confirm"));
    }

    public PointerPlayer Hands { get; }

    public static bool IsAtOverview => ViewController.instance.currentView is EndlessModeOverView && !LoadingController.IsCovered;

    public static int LocalStage => EndlessGameplayMode.LocalStageOf(WorldInformation.instance?.CurrentStage ?? 1);

    /// <summary>Starts a run without the screens that prepare it, with a hero strong enough to win with any cards.</summary>
    /// <param name="prepare">Changes the record of the new run before it is played.</param>
    public void Begin(int difficulty, int hero = 17, Action? prepare = null)
    {
        EndlessItinerary itinerary = new();
        itinerary.CreateRun(difficulty, hero);
        EndlessItinerary.MakeMighty();
        prepare?.Invoke();
        itinerary.Start();
        _game.Stage.RunUntil(static () => !LoadingController.IsCovered);
    }

    /// <summary>Replaces the stage's offers by the secret gate, which leads to the end of the loop.</summary>
    public static void EnterGate()
    {
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView);
        ((EndlessGameplayMode)BaseGameplayMode.instance!).stageManager.OnEnterNewEvent(StageEventType.SecretGate, 0);
    }

    /// <summary>Continues through the overview to the home screen.</summary>
    public void PlayToTheEnd()
    {
        Hands.PlayUntil(Hands.HasEnded);
        _game.Stage.Run(2);
        Hands.PlayUntil(static () => ViewController.instance.currentView?.index == ViewIndex.HomeView);
    }

    /// <summary>Events and cards chosen at random may cost nearly all health, so it is restored before the next card or offer.</summary>
    bool Recover(List<Button> pressable)
    {
        if (Hands.Deeds is [.., "Offer"] && IngameViewUIManager.instance.currentViewIndex == ViewIndex.StageEventSelectingView) EndlessItinerary.MakeMighty();
        if (RunScene.Current?.Views.currentView is CombatView { playerDeck: { IsPlayable: true, isExecuting: false } }) EndlessItinerary.HealInBattle();
        return false;
    }

    /// <summary>Declines the secret gate and the retreat, which is the last answer of each.</summary>
    bool StayOnTheRoad(List<Button> pressable) =>
        WorldInformation.instance is not null && ExecuteEventState.RunningEvent is StageEventType.SecretGate or StageEventType.Retreat
        && pressable.FindLast(button => button.Name.StartsWith("Answer ")) is { } last && Hands.PressNamed(pressable, last.Name);

    bool ChooseMap(List<Button> pressable) =>
        BaseGameplayMode.instance is EndlessGameplayMode { IsOver: false, currentState: EndlessSelectMapManager }
        && PopupController.instance.TopPopup is null && EndlessSelectMapManager.StoredState == EndlessMapData.State.Selecting
        && Hands.Do("Travel", () => _game.Stage.TravelTo(_game.Stage.AwaitIsland().Markers.First(marker => marker.RegionState == RegionState.Open)));
}
