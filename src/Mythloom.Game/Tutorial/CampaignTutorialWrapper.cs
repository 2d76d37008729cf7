using Mythloom.Game.Modes;

namespace Mythloom.Game.Tutorial;

/// <summary>Goes along with a run of the campaign and tells the lessons of its map, if it has any, which stage begins.</summary>
public sealed class CampaignTutorialWrapper
{
    ICampaignTutorialListener? _listener;

    /// <summary>How the lessons of a map are made, by its id. They point at screens, so the screens enter them.</summary>
    public static Dictionary<int, Func<CampaignGameplayMode, ICampaignTutorialListener>> Lessons { get; } = [];

    public void InitializeTutorial(int mapID, CampaignGameplayMode gameplayMode) => _listener = Lessons.GetValueOrDefault(mapID)?.Invoke(gameplayMode);

    public void OnEnterNewStage(int stage) => _listener?.OnEnterStage(stage);

    internal static void Accompany(CampaignGameplayMode mode)
    {
        CampaignTutorialWrapper wrapper = new();
        wrapper.InitializeTutorial(mode.MapID, mode);
        mode.EnteredStage += wrapper.OnEnterNewStage;
    }
}
