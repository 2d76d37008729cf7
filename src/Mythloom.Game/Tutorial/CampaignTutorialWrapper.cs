using Mythloom.Game.Modes;

namespace Mythloom.Game.Tutorial;

/// <summary>Accompanies a run of the campaign and notifies the tutorial of its map, if it has one, when a stage begins.</summary>
public sealed class CampaignTutorialWrapper
{
    ICampaignTutorialListener? _listener;

    /// <summary>Creates the tutorial of a map, by the map's id. Registered by the screens, because tutorials point at them.</summary>
    public static Dictionary<int, Func<CampaignGameplayMode, ICampaignTutorialListener>> Lessons { get; } = [];

    public void InitializeTutorial(int mapID, CampaignGameplayMode gameplayMode) => _listener = Lessons.GetValueOrDefault(mapID)?.Invoke(gameplayMode);

    public void OnEnterNewStage(int stage) => _listener?.OnEnterStage(stage);

    internal static void Attach(CampaignGameplayMode mode)
    {
        CampaignTutorialWrapper wrapper = new();
        wrapper.InitializeTutorial(mode.MapID, mode);
        mode.EnteredStage += wrapper.OnEnterNewStage;
    }
}
