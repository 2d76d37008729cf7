using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;

namespace Mythloom.Tests.Months;

/// <summary>The reason for choosing a run.</summary>
public enum Purpose { Progress, OtherStarter, FirstClear, LongOdds, Repeat }

/// <summary>The map of the campaign or difficulty of the endless mode, and the hero.</summary>
public sealed record PlannedRun(bool IsEndless, int Id, int Hero, Purpose Purpose);

/// <summary>Chooses runs: the next map or difficulty if the hero is strong enough, otherwise a first clear with another hero.</summary>
/// <param name="firstHero">The starting hero with whom the player goes through the first maps; 0 for the strongest.</param>
public sealed class Plan(int firstHero = 0)
{
    const int LastLesson = 3, LevelsBelowAdvised = 1, MostCaution = 3, WinsToGoOn = 3;

    readonly HashSet<(int Map, int Hero)> _triedStarters = [];
    readonly Dictionary<(bool, int), int> _lost = [];

    /// <summary>For each dungeon tier, how many were won since the last defeat at that tier or the next.</summary>
    readonly Dictionary<int, int> _wonInARow = [];

    static List<PlayerHeroData> Heroes => Roster.Heroes;

    static int OpenDifficulties => FeatureUnlockAPI.IS_UNLOCK_ENDLESS ? EndlessEntry.HighestOpen + 1 : 0;

    public PlannedRun Next()
    {
        var starters = Heroes.FindAll(hero => DataInventoryAPI.CharacterStaterPack.Contains(hero.id));
        int map = ConfigController.ConfigCampaignMap.Records.Select(row => row.idMap).FirstOrDefault(id => !IsFinished(id));
        if (map is > 0 and <= LastLesson) return new(false, map, firstHero > 0 ? firstHero : starters[0].id, Purpose.Progress);
        foreach (int lesson in Enumerable.Range(1, LastLesson))
            foreach (var hero in starters)
                if (!DataCampaignModeAPI.IsClearedBy(lesson, hero.id) && _triedStarters.Add((lesson, hero.id)))
                    return new(false, lesson, hero.id, Purpose.OtherStarter);

        // Starts at 1, like the records.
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

    /// <summary>How many levels the hero is above the recommended level.</summary>
    public static int Margin(PlannedRun run) => Roster.StrengthOf(OwnedHeroes.Find(run.Hero)!) - Advised(run);

    /// <inheritdoc cref="Margin(PlannedRun)"/>
    public static int Margin(int hero, int tier) => Roster.StrengthOf(OwnedHeroes.Find(hero)!) - DungeonSurvey.Advised[tier - 1];

    /// <summary>The hardest unlocked dungeon tier for which the hero is strong enough, or which follows one that is easy by now; 0 if there is none.</summary>
    public int NextTier() => Enumerable.Range(1, DungeonSurvey.Advised.Length).LastOrDefault(tier => DungeonModeDataAPI.IsTierUnlocked(tier)
        && (Margin(Heroes[0].id, tier) >= -LevelsBelowAdvised || _wonInARow.GetValueOrDefault(tier - 1) >= WinsToGoOn));

    /// <summary>Called after each attempt at a dungeon.</summary>
    public void Learn(int tier, bool isWon)
    {
        _wonInARow[tier] = isWon ? _wonInARow.GetValueOrDefault(tier) + 1 : 0;
        if (!isWon) _wonInARow[tier - 1] = 0;
    }

    /// <summary>Called at the end of a day: the player then accepts harder runs.</summary>
    public void Sleep()
    {
        foreach (var key in _lost.Keys) _lost[key] = Math.Max(_lost[key] - 1, 0);
    }

    /// <summary>After a lost run, the player tries the same one again only at a higher level or on the next day.</summary>
    public void Learn(PlannedRun run, bool isWon)
    {
        var key = (run.IsEndless, run.Id);
        _lost[key] = isWon ? 0 : Math.Min(_lost.GetValueOrDefault(key) + 1, MostCaution);
    }

    static bool IsFinished(int map) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map).state == MapState.Finshed;

    /// <summary>For a Rare hero, as it is stored.</summary>
    static int Advised(PlannedRun run) => 1 + (run.IsEndless
        ? ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(run.Id)!.recommendedEnhance
        : ConfigController.ConfigCampaignMap.GetRecordByKeySearch(run.Id)!.recommendedEnhance)[(int)CharacterTier.Rare - 1];

    bool HasEvenOdds(PlannedRun run) => Margin(run) + LevelsBelowAdvised >= _lost.GetValueOrDefault((run.IsEndless, run.Id));
}
