using Mythloom.Game.Modes;

namespace Mythloom.Game.Events;

/// <summary>Between two stages a story may happen. As long as the run has none to tell, it goes on at once.</summary>
public sealed class SpecialEventHandlingState : BaseStateEventManager
{
    BaseGameplayMode? _parent;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        _parent = parent as BaseGameplayMode;
    }

    public override void OnEnter(object[] data) => _parent?.OnFinishSpecialEvent();
}
