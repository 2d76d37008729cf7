namespace Mythloom.Spare;

/// <summary>
/// A base class for the opening and closing animations of popups; without overrides they take no time. The popup stack itself never calls it.
/// </summary>
public class BaseDialogAnimation : Node
{
    public virtual void OnShowAnim(Action? callback) => callback?.Invoke();

    public virtual void OnHideAnim(Action? callback) => callback?.Invoke();
}
