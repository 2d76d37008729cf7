using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Adds enemy enhancements to the run's pool when their stages are reached, and chooses those of a map. Currently not used.</summary>
public sealed class EndlessEnhanceMonsterManager : EndlessState
{
    /// <summary>The enhancements that are not in the run's pool yet; empty until the state is registered.</summary>
    List<ConfigMonsterEnhancePassivePoolRecord> listPool = [];

    /// <summary>Shown before the choice, if set.</summary>
    public DialogueDataSO? startDataDialogueData { get; set; }

    static List<EnemyEnhancePassivePoolData> RunPool =>
        [.. DataAPIController.GetData<Dictionary<string, EnemyEnhancePassivePoolData>>(DataPath.ENEMY_ENHANCE_PASSIVE_POOL).Values];

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        listPool = [.. ConfigController.ConfigMonsterEnhancePassivePool.Records.ExceptBy(RunPool.Select(entry => entry.id), row => row.id)];
    }

    public override void OnEnter() => EventDialogueProvider.ShowProviderNonSave(startDataDialogueData, parent.InThisRun(() =>
    {
        Ui.UnlockStageEventView(null, Uncovering);
        if (DataAPIController.GetData<int>(DataPath.CURRENT_ENHANCE_MONSTER_ID) < 0) InitNewData();
    }));

    public void TryUnlockPassive(int currentStage)
    {
        foreach (var row in listPool.FindAll(row => row.unlockStage <= currentStage))
        {
            DataAdventureAPI.AddToEnemyEnhancePool(row.id);
            listPool.Remove(row);
        }
    }

    public static void InitNewData()
    {
        var pool = RunPool;
        int id = RandomFromWeight<int>.GetRandomIndexFromListRate(pool, static entry => entry.quantity == 0 ? 0 : entry.rate, place => pool[place].id);
        DataAPIController.SetData(id, DataPath.CURRENT_ENHANCE_MONSTER_ID);
    }
}
