/*
 * Checks that the game's static configuration loads as a whole and decides rightly what to do
 * about missing or broken tables. InitConfig fills static properties of ConfigController from the
 * folder in ContentFiles.Root and hands back a task that carries any failure. Tests that damage
 * tables first point that root at a CopiedTables folder, whose disposal brings back the real ones.
 * The gem test instead swaps a single static table by hand.
 */
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

public class ConfigControllerTests
{
    [Fact]
    public void All_tables_of_the_game_load_in_order()
    {
        using var log = new LogLines();
        int calls = 0;
        var loading = ConfigController.InitConfig(() => calls++);
        // The task is inspected without awaiting it, so loading has to be finished when InitConfig
        // returns. The exception text becomes the message of a failing assertion.
        Assert.True(loading.IsCompletedSuccessfully, loading.Exception?.ToString());
        Assert.Equal(1, calls);
        Assert.Equal(["Init Config", "Load config finished"], log.Lines.Where(line => line.Level == LogLevel.Information).Select(line => line.Text));
        // Reflection ignores the target object for static properties, so one DungeonConfig
        // instance serves both the static tables and those of Dungeon. A newly added table
        // property is covered without a change here.
        Assert.All(typeof(ConfigController).GetProperties().Concat(typeof(ConfigController.Dungeon).GetProperties()),
            property => Assert.NotNull(property.GetValue(ConfigController.DungeonConfig)));
        Assert.NotSame(ConfigController.ConfigMonsterCollection, ConfigController.DungeonConfig.MonsterCollection);
        // This table is expected to stay null after a successful load, unlike its neighbour below.
        Assert.Null(ConfigController.QuarrryEventConfig.ConfigEventGodQuest);
        Assert.NotNull(ConfigController.QuarrryEventConfig.ConfigDozuBattlePass);
    }

    [Fact]
    public void Without_one_of_its_tables_the_game_says_which_and_does_not_start()
    {
        using CopiedTables copy = new();

        // The table with the dates of limited events is the only one that may be missing.
        File.Delete(copy["tables/Event/ConfigEventSchedule.csv"]);
        Assert.True(ConfigController.InitConfig().IsCompletedSuccessfully);
        Assert.Null(ConfigController.ConfigEventSchedule);

        // The schedule deleted above is still gone, so the failure must name the second table and
        // not the first.
        File.Delete(copy["tables/MirageMode/ConfigMirageMode.csv"]);
        int calls = 0;
        var loading = ConfigController.InitConfig(() => calls++);
        // The task wraps its failure in an AggregateException, hence the step to InnerException.
        Assert.Equal("The table tables/MirageMode/ConfigMirageMode.csv is missing.", loading.Exception!.InnerException!.Message);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void A_row_with_a_mistake_is_left_out_for_its_author_but_stops_a_published_game()
    {
        const string name = "tables/Character/ConfigCharacterSkin.csv";
        using CopiedTables copy = new();
        using var log = new LogLines();
        string[] lines = File.ReadAllLines(copy[name]);
        File.WriteAllText(copy[name], string.Join('\n', [.. lines, "99999,\"cut"]));
        Assert.True(ConfigController.InitConfig().IsCompletedSuccessfully);
        Assert.Equal(lines.Length - 1, ConfigController.ConfigCharacterSkin.Records.Count);

        // The copy holds only the tables folder, so sizes.txt does not exist until now. Its
        // presence, even empty, turns the logged mistake into a failed load.
        File.WriteAllText(copy["sizes.txt"], "");
        Assert.IsType<DamagedFileException>(ConfigController.InitConfig().Exception!.InnerException);
        // Both loads log the same row, one error each.
        Assert.Equal(2, log.Errors.Count(line => line.Contains($"{name}, line {lines.Length + 1}")));
    }

    [Fact]
    public void A_gem_can_go_to_the_cards_that_take_it_and_to_their_variants()
    {
        var before = ConfigController.ConfigCardData;
        // The ids read as pairs: 7 becomes (7, 0) and "7,1" becomes (7, 1). The table is static,
        // so the finally block has to put the old one back.
        ConfigController.ConfigCardData = TableFiles.Read<ConfigCardData>("id\n7\n\"7,1\"\n8\n9\n");
        try
        {
            foreach (var card in ConfigController.ConfigCardData.Records) card.listAvailableGem = card.id.x == 8 ? [4] : card.id.y == 0 ? [2, 3] : [];
            (int, int)[] deck = [(7, 1), (7, 0), (7, 1), (8, 0), (7, 0), (99, 0)];
            // With gems 1 and 3, (7, 0) matches through gem 3. (7, 1) lists no gems itself and
            // comes in through (7, 0), but the copy standing before any (7, 0) is absent. Card 8
            // takes only gem 4 and 99 has no row.
            Assert.Equal([(7, 0), (7, 1), (7, 0)], ConfigCardData.GetListCardAttachGemAvalabie(deck, [1, 3], card => new(card.Item1, card.Item2)));
            Assert.Empty(ConfigCardData.GetListCardAttachGemAvalabie(deck, [], card => new(card.Item1, card.Item2)));
        }
        finally
        {
            ConfigController.ConfigCardData = before;
        }
    }

    /// <summary>A copy of all tables, from which the game reads until the end of the test.</summary>
    sealed class CopiedTables : IDisposable
    {
        /// <summary>
        /// Field initializers run before the constructor body, so this holds the real root and not
        /// the copy.
        /// </summary>
        readonly string _root = ContentFiles.Root;
        readonly TemporaryFolder _copy = new();

        public CopiedTables()
        {
            foreach (string file in Directory.EnumerateFiles(Path.Combine(_root, "tables"), "*", SearchOption.AllDirectories))
            {
                string target = _copy[Path.GetRelativePath(_root, file)];
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
            // Set last, so a failed copy leaves the game reading its real tables.
            ContentFiles.Root = _copy.Path;
        }

        public string this[string name] => _copy[name];

        public void Dispose()
        {
            ContentFiles.Root = _root;
            // The static tables still hold what came from the copy, so they are read again once
            // the root is back and before the copy is deleted.
            ConfigController.InitConfig().GetAwaiter().GetResult();
            _copy.Dispose();
        }
    }
}
