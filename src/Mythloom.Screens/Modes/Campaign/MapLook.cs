using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Campaign;

/// <summary>Texts and pictures of a campaign map.</summary>
static class MapLook
{
    /// <summary>The last unlocked map.</summary>
    public static ConfigCampaignMapRecord Newest
    {
        get
        {
            var maps = ConfigController.ConfigCampaignMap.Records;
            return maps.TakeWhile(static map => map.Saved.state != MapState.Locked).LastOrDefault() ?? maps[0];
        }
    }

    extension(ConfigCampaignMapRecord map)
    {
        public string Name => LocalizeUtility.MapName(map.idMap);

        public SKColor NameColour => Colours.TryParse(map.nameColorCode, out var colour) ? colour : Colour.Text;

        /// <summary>The recommended level of a starting hero; empty if any will do.</summary>
        public string Advice =>
            map.recommendedEnhance.GetSafe((int)CharacterTier.Rare - 1, 0) is > 0 and var level ? Texts.CampaignMode("map_advice", level) : "";

        /// <summary>The recommended classes; empty if one untrained class will do.</summary>
        public string ClassAdvice => map.recommendedClasses is [var main, _, ..] ? Texts.CampaignMode("map_advice_classes", main) : "";

        public string WhyLocked => Texts.CampaignMode("map_locked", ConfigController.ConfigCampaignMap.GetRecordByKeySearch(map.previousMap)?.Name);

        /// <summary>A copy of the player's progress on this map.</summary>
        public CampaignMapData Saved => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map.idMap);

        public ConfigMonsterCollectionRecord Monsters => ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(map.idMonsterCollection)!;

        /// <param name="foot">Height of the dark strip below the boss, for words.</param>
        /// <param name="hero">Figure that faces the boss.</param>
        public Artwork Picture(Vector2 size, float foot = 0, string? hero = null)
        {
            string? boss = map.Monsters.bossCollection is [var first, ..] ? CharacterInfoUIElement.FigureOf(first.id) : null;
            return new MapArt(size, ResourceLoader.instance.GetCampaignMapBG(map.idMap), boss, foot, hero);
        }
    }
}
