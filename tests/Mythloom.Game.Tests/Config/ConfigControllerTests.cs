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
        Assert.True(loading.IsCompletedSuccessfully, loading.Exception?.ToString());
        Assert.Equal(1, calls);
        Assert.Equal(["Init Config", "Load config finished"], log.Lines.Where(line => line.Level == LogLevel.Information).Select(line => line.Text));
        Assert.All(typeof(ConfigController).GetProperties().Concat(typeof(ConfigController.Dungeon).GetProperties()),
            property => Assert.NotNull(property.GetValue(ConfigController.DungeonConfig)));
        Assert.NotSame(ConfigController.ConfigMonsterCollection, ConfigController.DungeonConfig.MonsterCollection);
        Assert.Null(ConfigController.QuarrryEventConfig.ConfigEventGodQuest);
        Assert.NotNull(ConfigController.QuarrryEventConfig.ConfigDozuBattlePass);
    }

    [Fact]
    public void Without_one_of_its_tables_the_game_says_which_and_does_not_start()
    {
        string root = ContentFiles.Root, copy = Directory.CreateTempSubdirectory().FullName;
        try
        {
            foreach (string file in Directory.EnumerateFiles(Path.Combine(root, "tables"), "*", SearchOption.AllDirectories))
            {
                string target = Path.Combine(copy, Path.GetRelativePath(root, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
            ContentFiles.Root = copy;

            // The table with the dates of limited events is the only one that may be missing.
            File.Delete(Path.Combine(copy, "tables/Event/ConfigEventSchedule.csv"));
            Assert.True(ConfigController.InitConfig().IsCompletedSuccessfully);
            Assert.Null(ConfigController.ConfigEventSchedule);

            File.Delete(Path.Combine(copy, "tables/MirageMode/ConfigMirageMode.csv"));
            int calls = 0;
            var loading = ConfigController.InitConfig(() => calls++);
            Assert.Equal("The table tables/MirageMode/ConfigMirageMode.csv is missing.", loading.Exception!.InnerException!.Message);
            Assert.Equal(0, calls);
        }
        finally
        {
            ContentFiles.Root = root;
            ConfigController.InitConfig().GetAwaiter().GetResult();
            Directory.Delete(copy, true);
        }
    }

    [Fact]
    public void A_gem_can_go_to_the_cards_that_take_it_and_to_their_variants()
    {
        var before = ConfigController.ConfigCardData;
        ConfigController.ConfigCardData = TableFiles.Read<ConfigCardData>("id\n7\n\"7,1\"\n8\n9\n");
        try
        {
            foreach (var card in ConfigController.ConfigCardData.Records) card.listAvailableGem = card.id.x == 8 ? [4] : card.id.y == 0 ? [2, 3] : [];
            (int, int)[] deck = [(7, 1), (7, 0), (7, 1), (8, 0), (7, 0), (99, 0)];
            Assert.Equal([(7, 0), (7, 1), (7, 0)], ConfigCardData.GetListCardAttachGemAvalabie(deck, [1, 3], card => new(card.Item1, card.Item2)));
            Assert.Empty(ConfigCardData.GetListCardAttachGemAvalabie(deck, [], card => new(card.Item1, card.Item2)));
        }
        finally
        {
            ConfigController.ConfigCardData = before;
        }
    }
}
