using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>The beginning of a run: hero, classes and blessings bring along what they have.</summary>
public sealed class InitializeGameplayModeState : BaseStateEventManager
{
    BaseGameplayMode? _parent;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        _parent = parent as BaseGameplayMode;
        RunStart.Initialize();
    }

    /// <summary>Only a new run comes here.</summary>
    public override void OnEnter(object[] data)
    {
        RunStart.Begin();
        _parent?.OnEnterCoreLoop();
    }
}
