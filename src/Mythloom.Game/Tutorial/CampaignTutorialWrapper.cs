using Mythloom.Game.Modes;
using Mythloom.Game.Services;

namespace Mythloom.Game.Tutorial;

/// <summary>Accompanies a run of the campaign and notifies its tutorials when a stage begins.</summary>
public sealed class CampaignTutorialWrapper
{
    const int LastMap = 3;

    ICampaignTutorialListener? _listener;

    /// <summary>Creates the tutorials for a run on this map. Set by the screens, because tutorials point at them; null without screens.</summary>
    [Joint]
    public static Func<int, CampaignGameplayMode, ICampaignTutorialListener?> Lessons { get; set; } = null!;

    /// <summary>Whether the player has won a map that cannot be won without knowing all of this.</summary>
    public static bool IsPastLessons => DataCampaignModeAPI.IsFinished(LastMap);

    public void InitializeTutorial(int mapID, CampaignGameplayMode gameplayMode) => _listener = Lessons(mapID, gameplayMode);

    public void OnEnterNewStage(int stage) => _listener?.OnEnterStage(stage);

    internal static void Attach(CampaignGameplayMode mode)
    {
        CampaignTutorialWrapper wrapper = new();
        wrapper.InitializeTutorial(mode.MapID, mode);
        mode.EnteredStage += wrapper.OnEnterNewStage;
    }
}
