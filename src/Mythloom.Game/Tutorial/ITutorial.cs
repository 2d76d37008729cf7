using Mythloom.Game.Config;

namespace Mythloom.Game.Tutorial;

/// <summary>Is notified when a tutorial has ended, or immediately if it already had when it was requested.</summary>
public interface ITutorial
{
    void OnFinishTutorial(TutorialRecord record);
}
