using Mythloom.Game.Combat;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>
/// The services through which a mode and its states access the run. A mode provides its world; the other services are the current ones at set-up,
/// unless the mode sets them.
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
