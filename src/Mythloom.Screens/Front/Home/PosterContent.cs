using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Home;

/// <summary>Picture and name of what the player can go on with.</summary>
/// <param name="Stage">Counted within the map or difficulty; 0 if there is no stored run.</param>
sealed record PosterContent(string Name, SKColor Colour, int Stage, Artwork Picture)
{
    /// <summary>The stored run, that of the campaign first, or else the newest map, and after the last one the difficulty of the best stage.</summary>
    /// <param name="foot">Height of the dark strip for the name.</param>
    public static PosterContent Choose(Vector2 size, float foot) => OfCampaignRun(size, foot) ?? OfEndlessRun(size, foot)
        ?? (MapLook.Newest.Saved.state == MapState.Finshed && Gates.Endless.IsOpen
            ? Of(EndlessEntry.Difficulties[EndlessEntry.DifficultyAt(0)], 0, size, foot)
            : OfNewestMap(size, foot));

    public static PosterContent OfCampaign(Vector2 size, float foot) => OfCampaignRun(size, foot) ?? OfNewestMap(size, foot);

    static PosterContent? OfCampaignRun(Vector2 size, float foot)
    {
        if (DataAPIController.GetRefData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA) is not { adventureData: { } run } stored) return null;
        return ConfigController.ConfigCampaignMap.GetRecordByKeySearch(stored.currentMapID) is { } map
            ? new(map.Name, map.NameColour, Math.Max(1, run.stage), map.Picture(size, foot, FigureOf(run))) : null;
    }

    static PosterContent? OfEndlessRun(Vector2 size, float foot)
    {
        if (DataAPIController.GetRefData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA) is not { adventureData: { } run }) return null;
        int stage = Math.Max(1, run.stage);
        return ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(stage) is { } difficulty
            ? Of(difficulty, EndlessGameplayMode.LocalStageOf(stage), size, foot, FigureOf(run)) : null;
    }

    static PosterContent Of(ConfigEndlessDifficultyLevelRecord difficulty, int stage, Vector2 size, float foot, string? hero = null)
    {
        string? boss = difficulty.mapBossPhases is [var first, ..] ? CharacterInfoUIElement.FigureOf(first) : null;
        MapArt picture = new(size, ResourceLoader.instance.GetMapBackgroundSprite(difficulty.bgName), boss, foot, hero);
        return new(Gates.NameOf(difficulty), Theme.Colour.Text, stage, picture);
    }

    static PosterContent OfNewestMap(Vector2 size, float foot)
    {
        var map = MapLook.Newest;
        return new(map.Name, map.NameColour, 0, map.Picture(size, foot));
    }

    static string? FigureOf(AdventureData run) =>
        ConfigController.ConfigCharacterSkin.GetRecordByKeySearch(DataAPIController.GetEquippedSkinId(run.characterInfo.id))?.animAssetPath;
}
