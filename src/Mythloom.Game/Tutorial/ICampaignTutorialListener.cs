using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Mythloom.Game.Tutorial;

/// <summary>Lessons that come at certain stages of a map.</summary>
public interface ICampaignTutorialListener
{
    void OnEnterStage(int stage);
}
