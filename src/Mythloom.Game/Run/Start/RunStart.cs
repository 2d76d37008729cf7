using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Turns what hero, classes, blessings and map bring along into effects on the run, and into things that happen as it begins.</summary>
public static class RunStart
{
    /// <summary>At every set-up, also of a run that goes on: none of this is saved.</summary>
    public static void Initialize()
    {
        foreach (var passive in ClassPassives())
        {
            if (passive.type == WorldEffectType.ProvideBattleEffect) WorldInformation.AddEffect(new ClassPassiveEffectProvider(passive));
            if (passive.type == WorldEffectType.InsertCombatReward) WorldInformation.AddEffect(new InsertCombatRewardProvider(passive.param));
        }
        foreach (int id in BattleHost.Mode.GetDiffCurseIndices())
        {
            // The curse stands in front of the numbers: it can be lifted, and then its action goes.
            if (ConfigController.ConfigMapCurse.GetRecordByKeySearch(id) is { type: WorldEffectType.ActiveWorldAcion } curse)
                WorldInformation.AppendPendingAction(Read([curse.curseParams[0], id, .. curse.curseParams.Skip(1)], curse.triggerDialogue));
        }
    }

    /// <summary>Only as a run begins. <see cref="WorldInformation.ActivePendingAction"/> then lets it all happen.</summary>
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

    /// <summary>Both passives of the main class, and the lesser one of the others.</summary>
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
