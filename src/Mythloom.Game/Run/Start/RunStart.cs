using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Sets up what the hero, classes, blessings and map contribute: lasting effects on the run, and actions at its start.</summary>
public static class RunStart
{
    /// <summary>Called at every set-up, including a resumed run, because none of this is saved.</summary>
    public static void Initialize()
    {
        foreach (var passive in ClassPassives())
        {
            if (passive.type == WorldEffectType.ProvideBattleEffect) WorldInformation.AddEffect(new ClassPassiveEffectProvider(passive));
            if (passive.type == WorldEffectType.InsertCombatReward) WorldInformation.AddEffect(new InsertCombatRewardProvider(passive.param));
        }
        foreach (int id in BattleHost.Mode.GetDiffCurseIndices())
        {
            // The curse's id is the first parameter, so that its action can be removed together with the curse.
            if (ConfigController.ConfigMapCurse.GetRecordByKeySearch(id) is { type: WorldEffectType.ActiveWorldAcion } curse)
                WorldInformation.AppendPendingAction(Read([curse.curseParams[0], id, .. curse.curseParams.Skip(1)], curse.triggerDialogue));
        }
    }

    /// <summary>Called only for a new run. Queues the actions that <see cref="WorldInformation.ActivePendingAction"/> then runs.</summary>
    public static void Begin()
    {
        int level = DataAdventureAPI.GetPlayerLevelEnhance();
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(WorldInformation.instance?.IdCharacter ?? 0);
        var own = (hero?.lsPassiveData ?? []).Where(passive => passive.unlockLevel <= level).Select(passive => passive.id);
        var blessings = DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);
        var actions = ClassPassives().Where(passive => passive.type == WorldEffectType.ActiveWorldAcion)
            .Select(passive => Read(passive.param, passive.triggerDialogue))
            .Concat(own.Concat(blessings).SelectMany(StartActionsOf));
        foreach (var (place, action) in actions.OfType<IWorldAction>().Index()) WorldInformation.AppendPendingAction(new StartAction(place, action));
    }

    /// <summary>Both passives of the main class, and the lesser one of each other class.</summary>
    static IEnumerable<PassiveClassRecord> ClassPassives()
    {
        foreach (var (slot, id) in DataAPIController.GetData<int[]>(DataPath.CURRENT_ADVENT_CLASS).Index())
        {
            if (id < 1 || ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id) is not { } row) continue;
            if (slot == 0 && ConfigController.ConfigPassiveClass.GetRecordByKeySearch(row.idMainPassive) is { } main) yield return main;
            if (ConfigController.ConfigPassiveClass.GetRecordByKeySearch(row.idSubPassive) is { } sub) yield return sub;
        }
    }

    static IEnumerable<IWorldAction?> StartActionsOf(int passiveId) =>
        ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(passiveId) is not { } passive ? [] : passive.type.Index()
            .Where(type => type.Item == WorldEffectType.ActiveWorldAcion && type.Index < passive.param.Count)
            .Select(type => Read(passive.param[type.Index].data, ""));

    static IWorldAction? Read(IReadOnlyList<float> param, string dialogue) =>
        ActiveWorldActionStack.GetAction((WorldActionType)(int)param[0], [.. param.Skip(1)], dialogue);
}
