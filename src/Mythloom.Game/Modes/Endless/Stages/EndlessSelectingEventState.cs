using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>The offers of an endless map. Its last stage has none, because it is the boss.</summary>
public sealed class EndlessSelectingEventState : SelectingEventState
{
    const int EndlessPools = 0;

    protected override ConfigStageEventRecord Pools => ConfigController.ConfigStageEvent.GetRecordByKeySearch(EndlessPools)!;

    protected override string WeightsKey => nameof(EndlessSelectingEventState);

    protected override void InitNewDataEvent(int stage)
    {
        var mode = (EndlessGameplayMode)Mode;
        if (stage >= mode.GoalStage)
        {
            // The boss that was displayed on the world map.
            int boss = mode.Provider.WorldInformation.CurrentMapCoord!.BlueprintID;
            Views.OnSwitchView(ViewIndex.EmptyView, mode.InThisRun(() => mode.stageManager.OnSetupFixBattleEvent(boss)));
            return;
        }
        CompleteOffer(EndlessFixEventManager.TryGetFixedStageEvent(stage, mode.GoalStage), convertsRepeats: true);
        ShowOffer();
    }
}
