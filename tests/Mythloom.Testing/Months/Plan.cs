using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Months;

/// <summary>What a run is for.</summary>
public enum Purpose { Progress, OtherStarter, FirstClear, LongOdds, Repeat }

/// <summary>A map of the campaign, or a difficulty of the endless mode, and who plays it.</summary>
public sealed record PlannedRun(bool IsEndless, int Id, int Hero, Purpose Purpose);

/// <summary>Chooses runs: the next map or difficulty at even odds, else a first clear with another hero.</summary>
public sealed class Plan
{
    const int LastLesson = 3, LevelsBelowAdvised = 1, MostCaution = 3;

    /// <summary>As they are stored, for a Rare hero.</summary>
    static readonly int[] AdvisedForMap = [1, 3, 5, 8, 11];

    /// <summary>For a Rare hero; the last two tiers are for others, who are stronger.</summary>
    static readonly int[] AdvisedForTier = [16, 19, 22, 25, 28, 30, 32, 37];

    readonly HashSet<(int Map, int Hero)> _triedStarters = [];
    readonly Dictionary<(bool, int), int> _lost = [];

    static List<PlayerHeroData> Heroes => Roster.Heroes;

    static int OpenDifficulties => FeatureUnlockAPI.IS_UNLOCK_ENDLESS ? EndlessEntry.HighestOpen + 1 : 0;

    public PlannedRun Next()
    {
        var starters = Heroes.FindAll(hero => DataInventoryAPI.CharacterStaterPack.Contains(hero.id));
        int map = ConfigController.ConfigCampaignMap.Records.Select(row => row.idMap).FirstOrDefault(id => !IsFinished(id));
        if (map is > 0 and <= LastLesson) return new(false, map, starters[0].id, Purpose.Progress);
        foreach (int lesson in Enumerable.Range(1, LastLesson))
            foreach (var hero in starters)
                if (!DataCampaignModeAPI.IsClearedBy(lesson, hero.id) && _triedStarters.Add((lesson, hero.id)))
                    return new(false, lesson, hero.id, Purpose.OtherStarter);

        // Counted from 1, as the records are.
        int difficulty = Enumerable.Range(1, OpenDifficulties).FirstOrDefault(id => EndlessEntry.ClearCount(id - 1) == 0);
        List<PlannedRun> next = [];
        if (map > 0) next.Add(new(false, map, Heroes[0].id, Purpose.Progress));
        if (difficulty > 0) next.Add(new(true, difficulty, Heroes[0].id, Purpose.Progress));
        if (next.Find(HasEvenOdds) is { } progress) return progress;

        var clears = (from hero in Heroes
                      from id in Enumerable.Range(1, OpenDifficulties)
                      where !EndlessEntry.IsClearedBy(hero.id, id - 1)
                      select new PlannedRun(true, id, hero.id, Purpose.FirstClear)).ToList();
        return clears.Where(run => run.Id != difficulty && HasEvenOdds(run)).MaxBy(run => run.Id) ?? clears.Concat(next).MaxBy(Margin) switch
        {
            { } hard => hard with { Purpose = Purpose.LongOdds },
            _ => new(true, OpenDifficulties, Heroes[0].id, Purpose.Repeat),
        };
    }

    /// <summary>How many levels the hero is above those that are advised.</summary>
    public static int Margin(PlannedRun run) => Roster.StrengthOf(OwnedHeroes.Find(run.Hero)!) - Advised(run);

    /// <inheritdoc cref="Margin(PlannedRun)"/>
    public static int Margin(int hero, int tier) => Roster.StrengthOf(OwnedHeroes.Find(hero)!) - AdvisedForTier[tier - 1];

    /// <summary>The hardest open dungeon at even odds; 0 while there is none.</summary>
    public static int NextTier() => Enumerable.Range(1, AdvisedForTier.Length)
        .LastOrDefault(tier => DungeonModeDataAPI.IsTierUnlocked(tier) && Margin(Heroes[0].id, tier) >= -LevelsBelowAdvised);

    /// <summary>A new day makes him bolder.</summary>
    public void Sleep()
    {
        foreach (var key in _lost.Keys) _lost[key] = Math.Max(_lost[key] - 1, 0);
    }

    /// <summary>A lost run makes him wait for another level, or for the next day, before he tries the same again.</summary>
    public void Learn(PlannedRun run, bool isWon)
    {
        var key = (run.IsEndless, run.Id);
        _lost[key] = isWon ? 0 : Math.Min(_lost.GetValueOrDefault(key) + 1, MostCaution);
    }

    static bool IsFinished(int map) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map).state == MapState.Finshed;

    static int Advised(PlannedRun run) => run.IsEndless
        ? ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(run.Id)!.recommendedEnhance[(int)CharacterTier.Rare - 1] + 1
        : AdvisedForMap[run.Id - 1];

    bool HasEvenOdds(PlannedRun run) => Margin(run) + LevelsBelowAdvised >= _lost.GetValueOrDefault((run.IsEndless, run.Id));
}
