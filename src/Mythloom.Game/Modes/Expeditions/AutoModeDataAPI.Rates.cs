using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

// Which heroes can play which difficulty, and their chances of success.
public static partial class AutoModeDataAPI
{
    /// <summary>Each hero with the highest difficulty that the hero has won, the highest first.</summary>
    static List<(int Id, int Diff)> Cleared => ServiceSession.Of<ClearedDifficulties>().Heroes;

    static ConfigAutomodeGeneral General => ConfigController.ConfigAutomodeGeneral;

    public static (int Diff, int[] Heroes)[] GetHeroAvailablePerDiff() =>
        [.. Cleared.GroupBy(hero => hero.Diff, hero => hero.Id).Select(group => (group.Key, group.ToArray()))];

    public static int GetMaxDiffByIDHero(int id) => Cleared.Find(hero => hero.Id == id).Diff;

    /// <summary>Called when a hero has won a loop that ended at this stage.</summary>
    public static void OnUpdateHeroHighestStage(int id, int stage) => Raise(id, DataEndlessModeAPI.GetDiffIDByStageID(stage));

    /// <summary>
    /// The bonuses to a difficulty's chance before the limits: for being below the highest difficulty won by any hero, and for each hero whose
    /// highest it is. Both are 0 if it is no hero's highest.
    /// </summary>
    public static (float ByDiff, float ByHero) GetBonusRate(int diff)
    {
        int heroes = Cleared.Count(hero => hero.Diff == diff);
        if (heroes == 0) return default;
        int highest = Cleared[0].Diff, groups = DifficultyOf(highest).idDiffGroup - DifficultyOf(diff).idDiffGroup;
        return (General.deltaPercentByDiffGroup * groups + General.deltaPercentByDiffLevel * (highest - diff), General.percentByGodCleared * heroes);
    }

    public static (float ByDiff, float ByHero) GetCappedBonusRate(int diff)
    {
        var (byDiff, byHero) = GetBonusRate(diff);
        return (Math.Min(byDiff, General.CapByDiff), Math.Min(byHero, General.capNX));
    }

    /// <summary>The chance that is displayed and used for the roll; at most 1.</summary>
    public static float GetSuccessRate(int diff, int itemIDUsed = 0)
    {
        var (byDiff, byHero) = GetCappedBonusRate(diff);
        AutoModeModifier plain = new(DifficultyOf(diff).autoModeSuccessRate + byDiff + byHero);
        return Math.Min(AutoModeItem.GetRule(itemIDUsed).Apply(plain).SuccessRate, 1);
    }

    static void CacheBonusRate()
    {
        Cleared.Clear();
        foreach (var hero in OwnedHeroes.All.Values)
        {
            if (DataAPIController.TryGetRefData(DataPath.DIFF_CLEARED_BY_ID_HERO, hero.id, out bool[] flags))
                Raise(hero.id, Array.LastIndexOf(flags, true) + 1);
        }
    }

    static void Raise(int id, int diff)
    {
        diff = Math.Min(diff, ConfigController.ConfigEndlessDifficultyLevel.Records.Count);
        if (diff <= GetMaxDiffByIDHero(id)) return;
        Cleared.RemoveAll(hero => hero.Id == id);
        Cleared.Insert(Cleared.Count(hero => hero.Diff >= diff), (id, diff));
    }

    sealed class ClearedDifficulties : ISessionMemory
    {
        public List<(int Id, int Diff)> Heroes { get; } = [];

        public void OnBattleUndone() => CacheBonusRate();
    }
}
