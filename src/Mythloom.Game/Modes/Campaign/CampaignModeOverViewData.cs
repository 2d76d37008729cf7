using Mythloom.Game.App;

namespace Mythloom.Game.Modes;

/// <summary>The map of a run that begins. The result is compared with what was achieved on it before.</summary>
/// <param name="Map">Not above 0 for the first battle, which has no map.</param>
public sealed record CampaignRunParam(int Map) : ViewParam<CampaignRunParam>(ViewIndex.CampaignModeOverView);

/// <summary>The result of a campaign run.</summary>
/// <param name="Points">The sum of all quests that were ever completed on the map.</param>
/// <param name="Stop">Where the run ended; null for the first battle.</param>
public sealed record CampaignModeOverViewData(int Map, bool IsWon, int Points, RunStop? Stop = null)
    : ViewParam<CampaignModeOverViewData>(ViewIndex.CampaignModeOverView);
