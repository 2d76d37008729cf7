using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Tutorial;

/// <summary>A step of a tutorial that a screen can show, with the nodes that it highlights.</summary>
public sealed class TutorialStepAttach(int idTutorial, string nameTutorial, string stepKey)
{
    Action<DataTutorial, TutorialRecord>? action;

    public int idTutorial { get; } = idTutorial;

    public string nameTutorial { get; } = nameTutorial;

    public string stepKey { get; } = stepKey;

    /// <summary>The node that stays visible while the rest is darkened.</summary>
    [UnusedByGame]
    public Node? cloneObject { get; init; }

    /// <summary>The node that the player has to press.</summary>
    [UnusedByGame]
    public Node? areaClick { get; init; }

    public void RegisterEvent(Action<DataTutorial, TutorialRecord> shown)
    {
        UnRegisterEvent();
        if (TutorialManager.instance.RegisterGuarded(idTutorial, nameTutorial, stepKey, shown)) action = shown;
    }

    public void UnRegisterEvent()
    {
        if (action != null) TutorialManager.instance.UnRegisterEvent(idTutorial, nameTutorial, stepKey, action);
        action = null;
    }

    public void RunTutorial() => TutorialManager.instance.RunTutorial(idTutorial, stepKey);
}
