using Mythloom.Game.Config;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>
/// The intended results of every class on the campaign's maps, with its starting deck and at the recommended level. The first maps are for starting heroes.
/// On the later ones a class is mostly played by the heroes who bring it, so these are asked there.
/// </summary>
public static class ClassGoal
{
    /// <summary>In percent of the runs.</summary>
    public const float LeastWon = 60, MostWon = 85;

    const int Hive = 403, FirstMaps = 3;

    public static IEnumerable<BalanceGoal> First => BalanceGoal.All.Take(FirstMaps);

    /// <summary>The maps for a hero with two classes.</summary>
    public static IEnumerable<BalanceGoal> Late => BalanceGoal.All.Skip(FirstMaps);

    public static int[] Roots
    {
        get
        {
            SavedGame.LoadTables();
            return [.. ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1).Select(row => row.id).Order()];
        }
    }

    /// <summary>The starting hero with the class's colour. Isis also plays yellow, except for the Hive, whose attacks use Might.</summary>
    public static int HeroOf(int root) => BalanceGoal.Heroes[root == Hive ? 0 : Math.Min(root / 100, BalanceGoal.Heroes.Length) - 1];

    /// <summary>The percentage of runs that a starting hero wins on each map.</summary>
    public static float[] Won(IEnumerable<BalanceGoal> maps, int root, int runs, PlayStyle style) =>
        [.. maps.Select(goal => Survey.Of(goal.Map, HeroOf(root), goal.Level, runs, mainClass: root, style: style).Won)];

    /// <summary>The percentage of runs that the heroes who bring the class win on each of the later maps, on average.</summary>
    /// <param name="runs">For each hero.</param>
    public static float[] WonByBringers(int root, int runs)
    {
        var surveys = BringersOf(root).Select(hero => HeroGoal.OnLastMaps(hero, runs)).ToList();
        return [.. Enumerable.Range(0, surveys[0].Length).Select(map => surveys.Average(hero => hero[map].Won))];
    }

    /// <summary>Attempts at all dungeon tiers by every hero who is advised to play the class, with each of its sample decks.</summary>
    /// <param name="mind"><inheritdoc cref="DungeonSurvey.Of" path="/param[@name='mind']"/></param>
    /// <param name="round">Each has other seeds.</param>
    public static List<DungeonSurvey> InDungeons(int root, Func<SensibleMind>? mind = null, int round = 1)
    {
        SavedGame.LoadTables();
        int decks = SampleDecks.Of(root).Count;
        return [.. Enumerable.Range(1, DungeonSurvey.Advised.Length).Select(tier =>
        {
            int[] heroes = [.. ConfigController.ConfigCharacter.PlayableCharacter().Where(hero => DungeonSurvey.IsFor(hero, tier)
                && ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.recommendClass.Contains(root))];
            return DungeonSurvey.Of(tier, heroes.Length * decks, seed: (round - 1) * 5000 + root * 10 + tier, heroes, mind, root);
        })];
    }

    /// <summary>The heroes who have the class from the start, and may play all later maps.</summary>
    static int[] BringersOf(int root) =>
        [.. ConfigController.ConfigCampaignMap.GetRecordByKeySearch(Late.First().Map)!.heroPool
            .Where(hero => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.recommendClass[0] == root)];
}
