namespace Mythloom.Game.App;

/// <summary>A base for the way a popup comes and goes; without overrides it takes no time. The popup stack itself never calls it.</summary>
public class BaseDialogAnimation : Node
{
    public virtual void OnShowAnim(Action? callback) => callback?.Invoke();

    public virtual void OnHideAnim(Action? callback) => callback?.Invoke();
}
