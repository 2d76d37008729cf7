using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

public enum EndlessEntryResult { Started, StoredRun, Locked, Overweight, NotEnoughEnergy }

/// <summary>The unlocked difficulties of the endless mode, and the paid start of a run. Difficulties are counted from 0 here.</summary>
public static class EndlessEntry
{
    public static bool HasRun => DataAPIController.IsHasData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA);

    /// <summary>Whether the stored run has beaten the final boss, so that only its rewards remain.</summary>
    public static bool IsRunWon => DataAPIController.GetRefData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA)?.adventureData is
    {
        adventureState: GameplayState.FightingFinalBoss,
        combatData: null or { currentCombatState.currentPhase: PhaseType.GameOver, dataCharacterInCombat.isWin: true },
    };

    /// <summary>Whether the stored run refers to something that is no longer in the tables, so that it can only be abandoned.</summary>
    public static bool IsRunOutdated =>
        DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA) is { adventureData: not null } stored
        && StoredRunCheck.FindUnknown(stored) is not null;

    public static int BestStage => DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);

    /// <summary>The last unlocked difficulty.</summary>
    public static int HighestOpen => Math.Min(Difficulties.Count - 1, DataEndlessModeAPI.GetDiffUnlocked(BestStage));

    public static IReadOnlyList<ConfigEndlessDifficultyLevelRecord> Difficulties => ConfigController.ConfigEndlessDifficultyLevel.Records;

    public static int FirstStageOf(int difficulty) => difficulty * DataEndlessModeAPI.STAGE_EACH_DIFF + 1;

    /// <summary>The difficulty of a stage; for a stage below 1, that of the player's best stage.</summary>
    public static int DifficultyAt(int stage) => Math.Min(Difficulties.Count - 1, DataEndlessModeAPI.GetDiffIDByStageID(stage < 1 ? BestStage : stage - 1));

    public static bool IsClearedBy(int idHero, int difficulty) =>
        DataAPIController.GetData<bool[]?>(DataPath.DIFF_CLEARED_BY_ID_HERO, idHero)?.GetSafe(difficulty, false) == true;

    /// <summary>The number of the player's heroes that have cleared it.</summary>
    public static int ClearCount(int difficulty) => OwnedHeroes.All.Values.Count(hero => IsClearedBy(hero.id, difficulty));

    /// <summary>The rewards of the difficulty, followed by the hero's own.</summary>
    public static List<Item> FirstClearRewards(int idHero, int difficulty) =>
    [
        .. Difficulties[difficulty].firstClearReward,
        .. ConfigController.ConfigFirstTimeClearEndlessDiff.GetRecordByKeySearch(idHero)?.rewards.GetSafe(difficulty, null)?.data ?? [],
    ];

    public static Item CostOf(int difficulty, bool isFree) =>
        !isFree && Difficulties[difficulty].staminaRequired is > 0 and int energy ? Item.Currency(CurrencyType.Energy, energy) : Item.Free;

    /// <summary>Pays the entry, takes the supplies from the storage and stores the new run. If it fails, nothing changes.</summary>
    /// <param name="start">Its supplies are limited to what the storage contains, and it receives the amount of energy paid.</param>
    public static EndlessEntryResult TryCreateRun(EndlessRunStart start, bool isFree)
    {
        int difficulty = DifficultyAt(start.startStage);
        if (HasRun) return EndlessEntryResult.StoredRun;
        if (difficulty > HighestOpen) return EndlessEntryResult.Locked;
        var supplies = Loadout.InStorage(start.starterPack);
        if (Loadout.WeightOf(supplies) > Loadout.CapacityOf(start.idCharacter)) return EndlessEntryResult.Overweight;
        if (!isFree && !DataStaminaAPI.TrySpentStamina(Difficulties[difficulty])) return EndlessEntryResult.NotEnoughEnergy;

        (start.staminaEntry, start.starterPack) = (isFree ? 0 : Difficulties[difficulty].staminaRequired, supplies);
        DataAPIController.SetData(DataEndlessModeAPI.CURRENT_MODE_VERSION, DataPath.CURRENT_ENDLESS_MODE_VERSION);
        DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        DataEndlessModeAPI.OnInitNewData(start);
        return EndlessEntryResult.Started;
    }
}
