using Mythloom.Game.Combat;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>
/// The services through which a mode and its states reach what belongs to the run. A mode gives its world; the others are those on stage as the
/// run is set up, unless the mode names another.
/// </summary>
public sealed record Provider(WorldInformation WorldInformation)
{
    public IIngameUI IngameUIController { get; init; } = Run.IngameUIController.instance;

    public IIngameViews IngameViewUIManager { get; init; } = Run.IngameViewUIManager.instance;

    public CombatController CombatController { get; init; } = Combat.CombatController.instance;

    public MapDataController MapDataController { get; init; } = Modes.MapDataController.instance;

    public RewardController RewardController { get; init; } = new();

    public CampaignQuestController CampaignQuestController { get; init; } = Quests.CampaignQuestController.instance;

    public PredictionManager PredictionManager { get; init; } = Combat.PredictionManager.instance;
}
