using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>A state of the endless mode.</summary>
public abstract class EndlessState : BaseStateEventManager
{
    protected const float Uncovering = .5f;

    protected EndlessGameplayMode parent { get; private set; } = null!;

    protected IIngameUI Ui => parent.Provider.IngameUIController;

    public override void Initialize(FSMSystem parent)
    {
        this.parent = (EndlessGameplayMode)parent;
        base.Initialize(parent);
    }
}
