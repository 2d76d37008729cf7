/*
 * Loads the game's tables and checks the outcome of the load: it has completed by the time the
 * call returns, runs its callback once, logs two information lines in order and leaves no table
 * property null.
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
        Assert.True(loading.IsCompletedSuccessfully, loading.Exception?.ToString());
        Assert.Equal(1, calls);
        Assert.Equal(["Init Config", "Load config finished"], log.Lines.Where(line => line.Level == LogLevel.Information).Select(line => line.Text));
        // Reflection ignores the target for static properties and reads the Dungeon ones from it,
        // so one object serves both sets.
        Assert.All(typeof(ConfigController).GetProperties().Concat(typeof(ConfigController.Dungeon).GetProperties()),
            property => Assert.NotNull(property.GetValue(ConfigController.DungeonConfig)));
        Assert.NotSame(ConfigController.ConfigMonsterCollection, ConfigController.DungeonConfig.MonsterCollection);
        Assert.Null(ConfigController.QuarrryEventConfig.ConfigEventGodQuest);
        Assert.NotNull(ConfigController.QuarrryEventConfig.ConfigDozuBattlePass);
    }
}
