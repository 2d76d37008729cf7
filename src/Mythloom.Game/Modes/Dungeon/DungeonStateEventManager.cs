namespace Mythloom.Game.Modes;

/// <summary>A state with states of its own that knows its dungeon mode. The mode registers its states directly and does not use it.</summary>
public sealed class DungeonStateEventManager : BaseStateEventManager
{
    public DungeonGameplayMode? Mode { get; private set; }

    public override void Initialize(FSMSystem parent)
    {
        Mode = (DungeonGameplayMode)parent;
        base.Initialize(parent);
    }
}
