namespace Mythloom.Game.Tutorial;

/// <summary>A tutorial that is triggered by certain stages of a map.</summary>
public interface ICampaignTutorialListener
{
    void OnEnterStage(int stage);
}
