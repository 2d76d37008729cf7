/*
 * Checks the top-level fields of PlayerData: how TrySaveFromCacheData carries them from a
 * temporary copy to the main one, how purchases are counted, and what a whole save keeps as text.
 * The roots are found by reflection, so a new public field is tested without being listed. The
 * carrying runs in both directions, from a full save to an empty one and from an empty one to a
 * full one.
 */
using System.Reflection;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Tests.Save;

public class RootTests
{
    static readonly FieldInfo[] Roots = typeof(PlayerData).GetFields(BindingFlags.Instance | BindingFlags.Public);

    /// <summary>Roots that have no copy method of their own, which is logged.</summary>
    static readonly string[] Unexpected = ["quarryChainDealData", "tempEnhanceFinishTime"];

    [Fact]
    public void A_won_battle_brings_every_root_into_the_main_copy()
    {
        using LogLines log = new();
        var temporary = (PlayerData)FullRecord.Of(typeof(PlayerData));
        PlayerData main = new();
        foreach (var root in Roots) PlayerData.TrySaveFromCacheData(root.Name, temporary, main);

        SortedSet<string> shared = [];
        Assert.Empty(FullRecord.Differences(temporary, main, shared));
        // Shared contents are expected for these two. For the presets, the container is still a
        // new object, as the line after next shows.
        Assert.Contains("PlayerData.additionalPassivesDatas", shared);
        Assert.Contains("PlayerData.inventoryPresetDatas", shared);
        Assert.NotSame(temporary.inventoryPresetDatas, main.inventoryPresetDatas);
        // The logged roots do arrive, since no difference was found above. The errors come in the
        // order in which the fields are visited.
        Assert.Equal(Unexpected.Select(root => "cannot read data to temp " + root), log.Errors);
    }

    [Fact]
    public void A_root_that_is_not_there_takes_the_other_away()
    {
        PlayerData temporary = new(), main = (PlayerData)FullRecord.Of(typeof(PlayerData));
        foreach (var root in Roots) PlayerData.TrySaveFromCacheData(root.Name, temporary, main);
        // A null in the temporary copy must overwrite the value in the main one, and a root that
        // exists there must not turn null.
        Assert.All(Roots, root => Assert.Equal(root.GetValue(temporary) is null, root.GetValue(main) is null));
    }

    [Fact]
    public void A_pack_is_counted_for_as_long_as_its_limit_holds()
    {
        using SavedGame game = new();
        // The raw key is needed because the counters are looked up by the plain product name,
        // without "K_".
        DataAPIController.SetDataByRawKey(1, nameof(PlayerData.dailyIAPPackCount), "energy_pack_01");
        DataAPIController.SetDataByRawKey(2, nameof(PlayerData.weeklyIAPPackCount), "energy_pack_01");
        DataAPIController.SetDataByRawKey(3, nameof(PlayerData.productBoughtCount), "energy_pack_01");
        DataAPIController.SetDataByRawKey(4, nameof(PlayerData.productBoughtCount), "energy_pack_01_14");
        DataAPIController.SetDataByRawKey(5, nameof(PlayerData.productBoughtCount), "energy_pack_01_12");
        // The results follow the order of the enum's values. The first two limits read the plain
        // total of 3, the next two the daily and weekly counts, and the last two the totals under
        // the names ending in _14 and _12.
        Assert.Equal([3, 3, 1, 2, 4, 5], Enum.GetValues<IAPLimitType>().Select(limit => DataAPIController.GetPackageBought(limit, "energy_pack_01")));
    }

    [Fact]
    public void A_whole_save_in_one_text_tells_its_version_and_leaves_the_dungeon_run_out()
    {
        var save = (PlayerData)FullRecord.Of(typeof(PlayerData));
        string text = JsonConvert.SerializeObject(save);
        // The version is written into the text under a name of its own, "DataVersionFix".
        Assert.Equal(DataAPIController.CURRENT_DATA_VERSION, JObject.Parse(text).Value<int>("DataVersionFix"));
        // Exactly these two fields may differ after reading the text back; any other name means
        // that something was lost.
        Assert.Equal(["AutoModeData.finishedTime", "PlayerData.adventureData"], FullRecord.Differences(save, new PlayerData().DeserializeData(text)!, []));
    }
}
