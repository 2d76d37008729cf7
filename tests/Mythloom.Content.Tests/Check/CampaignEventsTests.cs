using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Tests.Config.Content;

public class CampaignEventsTests
{
    [Fact]
    public void Every_event_and_story_form_is_met_on_a_map_of_the_campaign()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var storyForms = Enum.GetValues<StageEventType>().Where(type => StageEventIconCollection.GetGroupType(type, false) != type);
        var met = ConfigController.ConfigCampaignMap.Records.SelectMany(map => Drawn(map).Concat(Inserted(map)).Concat(Fixed(map)));
        StageEventType[] ofEndless = [StageEventType.SecretGate, StageEventType.Retreat, StageEventType.DeathDoor];
        Assert.Empty(StageEventController.Types.Union(storyForms).Except(met).Except(ofEndless));
    }

    static IEnumerable<StageEventType> Drawn(ConfigCampaignMapRecord map) =>
        from pool in ConfigController.ConfigStageEvent.GetRecordByKeySearch(map.mapEventPoolsID)!.stageEventPool
        from entry in ConfigController.ConfigStageEventSource.GetRecordByKeySearch(pool.idSource)!.data
        select entry.eventType;

    static IEnumerable<StageEventType> Inserted(ConfigCampaignMapRecord map) =>
        from stage in ConfigController.ConfigInsertedStageEvent.GetRecordByKeySearch(map.idConfigInsertedEvent)!.data
        from entry in stage.listInsertedEvent
        select entry.StageEventType;

    static IEnumerable<StageEventType> Fixed(ConfigCampaignMapRecord map) =>
        ConfigController.ConfigFixEvent.GetRecordByKeySearch(map.idConfigFixedEvent)!.data.Select(stage => stage.eventType);
}
