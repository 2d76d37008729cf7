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
        Assert.Equal(Shared, shared);
    }

    [Fact]
    public void Any_record_comes_back_from_the_disk_as_it_was()
    {
        SortedSet<string> lost = [];
        foreach (var type in FullRecord.AllTypes)
        {
            object source = FullRecord.Of(type);
            lost.UnionWith(FullRecord.Differences(source, JsonConvert.DeserializeObject(JsonConvert.SerializeObject(source), type)!, []));
        }
        Assert.Equal(NotSaved, lost);
    }
}
