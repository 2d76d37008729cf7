using Mythloom.Game.Modes;

namespace Mythloom.Spare;

/// <summary>A state with inner states and a reference to its dungeon mode. Currently not used: the mode registers its states directly.</summary>
public sealed class DungeonStateEventManager : BaseStateEventManager
{
    public DungeonGameplayMode? Mode { get; private set; }

    public override void Initialize(FSMSystem parent)
    {
        Mode = (DungeonGameplayMode)parent;
        base.Initialize(parent);
    }
}
