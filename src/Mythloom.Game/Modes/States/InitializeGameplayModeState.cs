using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>The start of a run: applies what the hero, classes and blessings contribute.</summary>
public sealed class InitializeGameplayModeState : BaseStateEventManager
{
    BaseGameplayMode? _parent;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        _parent = parent as BaseGameplayMode;
        RunStart.Initialize();
    }

    /// <summary>Only called for new runs.</summary>
    public override void OnEnter()
    {
        RunStart.Begin();
        _parent?.OnEnterCoreLoop();
    }
}
