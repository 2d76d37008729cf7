/*
 * Checks two ways of duplicating a record, Clone and a round trip through JSON, for all types
 * FullRecord knows. FullRecord.Of fills an instance, and FullRecord.Differences names the fields
 * that did not arrive and collects those that both objects share. The expected exceptions are
 * listed by name, so a field that is newly shared or newly unsaved fails a test until it is
 * listed.
 */
using System.Reflection;
using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Tests.Save;

public class RecordTests
{
    /// <summary>Fields that copies share with their source.</summary>
    static readonly string[] Shared =
    [
        "AdditionalPassiveData.passiveData", "AdditionalPassiveData.stackData", "DataCharacterInCombat.combatFixedCounters",
        "DataEnemyInCombat.combatFixedCounters", "FixedCounterData", "GrowthFundPassData.normalRewardClaimed", "GrowthFundPassData.premiumRewardClaimed",
        "StageEventData.partCampaignCustom", "WeeklyPassData.normalRewardClaimed", "WeeklyPassData.premiumRewardClaimed",
        "WishingWellEventData.indexCardRemove", "WishingWellEventData.rewars", "WorldTaskData.paramaters",
    ];

    /// <summary>Fields that are not saved.</summary>
    static readonly string[] NotSaved = ["AutoModeData.finishedTime"];

    [Fact]
    public void A_copy_of_any_record_has_all_of_it_and_shares_only_what_it_should()
    {
        SortedSet<string> lost = [], shared = [];
        foreach (var type in FullRecord.AllTypes)
        {
            object source = FullRecord.Of(type);
            lost.UnionWith(FullRecord.Differences(source, ((ICloneable)source).Clone(), shared));
        }
        Assert.Empty(lost);
        // The set yields its names sorted, so the list above has to be kept in that order.
        Assert.Equal(Shared, shared);
    }

    /// <summary>The thread that reads the save in advance meets fields for the first time while the game copies others.</summary>
    [Fact]
    public void Several_threads_can_learn_how_to_copy_fields()
    {
        // Enough of them for the threads to meet.
        FieldInfo[] fields = [.. typeof(int).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))];
        // AsOrdered keeps each result at the place of its field, which the comparison with the
        // sequential run below relies on.
        var learnt = fields.AsParallel().AsOrdered().Select(FieldCopy.Of).ToArray();
        Assert.Equal(learnt, fields.Select(FieldCopy.Of));
    }

    [Fact]
    public void Any_record_comes_back_from_the_disk_as_it_was()
    {
        SortedSet<string> lost = [];
        foreach (var type in FullRecord.AllTypes)
        {
            object source = FullRecord.Of(type);
            // Sharing is of no interest here, since the second object is built from text; the set
            // for it is thrown away.
            lost.UnionWith(FullRecord.Differences(source, JsonConvert.DeserializeObject(JsonConvert.SerializeObject(source), type)!, []));
        }
        Assert.Equal(NotSaved, lost);
    }
}
