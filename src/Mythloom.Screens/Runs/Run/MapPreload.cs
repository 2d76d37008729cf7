using Mythloom.Game.Config;
using Mythloom.Game.Modes;

namespace Mythloom.Screens.Run;

/// <summary>Loads the locations and monster figures of a map on another thread, so that no frame of the run has to wait for them.</summary>
static class MapPreload
{
    public static void OfCampaign(CampaignGameplayMode mode)
    {
        if (ConfigController.ConfigCampaignMap.GetRecordByKeySearch(mode.MapID) is { } map)
            Begin(map.customCampaignBG.Select(place => place.bgName), map.idMonsterCollection);
    }

    public static void OfEndless(ConfigMapRecord map) =>
        Begin([map.bgName], ConfigController.ConfigMapPools.GetRecordByKeySearch(map.id)!.idMonsterCollection);

    public static void Begin(IEnumerable<string> places, int monsterCollection) =>
        Begin(places, ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(monsterCollection));

    public static void Begin(IEnumerable<string> places, ConfigMonsterCollectionRecord? monsters)
    {
        if (monsters is null) return;
        ResourceLoader.ReadAhead(places, monsters.normalMonsterCollection.Concat(monsters.eliteMonsterCollection).Concat(monsters.bossCollection)
            .Select(monster => ConfigController.ConfigMonsterData.GetRecordByKeySearch(monster.id)?.idCharacter ?? 0)).Forget();
    }
}
