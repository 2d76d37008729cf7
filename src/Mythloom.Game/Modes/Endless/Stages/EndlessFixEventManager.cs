using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Choices that are the same on certain stages of every endless run.</summary>
public static class EndlessFixEventManager
{
    /// <summary>The secret gate is offered before the first boss, in the first six difficulties.</summary>
    const int LastStageWithGate = 359, LastLocalStageWithGate = 9;

    const int Elites = 3;

    public static List<CurrentStageEventSelectionData> TryGetFixedStageEvent(int currentStage, int goalStage)
    {
        List<CurrentStageEventSelectionData> offer = [];
        if (goalStage == currentStage + 1)
        {
            if (currentStage <= LastStageWithGate && EndlessGameplayMode.LocalStageOf(currentStage) <= LastLocalStageWithGate)
                offer.Add(new(StageEventType.SecretGate, 0, true));
            offer.Add(new(StageEventType.Campfire, 0, true));
        }
        else if (currentStage % 10 == 5)
        {
            var monsters = MapDataController.instance.MonsterGenerator!;
            while (offer.Count < Elites)
                offer.Add(new(StageEventType.EliteMonster, monsters.GetEnemyID(EnemyTier.EliteMonster, offer.ConvertAll(other => other.specialID)), true));
        }
        return offer;
    }
}
