using Mythloom.Game.Config;

namespace Mythloom.Game.Tutorial;

/// <summary>Hears that a tutorial has reached its end, or had already when it was asked for.</summary>
public interface ITutorial
{
    void OnFinishTutorial(TutorialRecord record);
}
