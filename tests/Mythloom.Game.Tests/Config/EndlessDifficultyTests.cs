/*
 * Compares the rows of the real endless difficulty table with each other and with the first-clear
 * rewards, so a careless edit of the data fails here. Rows count by position: the place of a
 * difficulty is also its index into the rewards of each hero.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Tests.Effects;

namespace Mythloom.Tests.Config;

/// <summary>Information about the real difficulties in the lobby.</summary>
public class EndlessDifficultyTests
{
    [Fact]
    public void Each_difficulty_brings_a_new_curse_and_its_blessings_name_what_it_pays()
    {
        using Table loaded = new();
        HashSet<int> known = [];
        foreach (var (index, difficulty) in ConfigController.ConfigEndlessDifficultyLevel.Records.Index())
        {
            // One unseen curse is enough; others may return. The known set grows only after this
            // check, or nothing would be new.
            Assert.Contains(difficulty.mapCursed.Concat(difficulty.bossMapCursed), curse => !known.Contains(curse));
            known.UnionWith(difficulty.mapCursed.Concat(difficulty.bossMapCursed));
            // The inner Single demands one item per reward, and the one below demands the same
            // amount for all heroes, since the blessing can name just one.
            var shards = ConfigController.ConfigFirstTimeClearEndlessDiff.Records.Select(hero => hero.rewards[index].data.Single().amount);
            Assert.Equal([$"{difficulty.gachaAmount}", $"{difficulty.consumableItemDropQuantity}", $"{shards.Distinct().Single()}"],
                difficulty.blessingLocalizers.SelectMany(blessing => blessing.param));
        }
    }

    [Fact]
    public void Each_difficulty_shows_stronger_enemies_than_the_one_before()
    {
        using Table loaded = new();
        int[] levels = [.. ConfigController.ConfigEndlessDifficultyLevel.Records.Select(EndlessGameplayMode.FirstEnemyLevelOf)];
        // Distinct and sorted must equal the original, so levels rise strictly: 3, 3, 5 would
        // fail.
        Assert.Equal(levels.Distinct().Order(), levels);
    }
}
