using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>Replaces the views when there is no screen: reports at once that a view is visible. The caller makes the player's choices.</summary>
public class UnseenIngameViews : IIngameViews
{
    public virtual ViewIndex currentViewIndex => ViewIndex.EmptyView;

    public virtual void InitView(ViewIndex index, params object?[] param)
    {
    }

    public virtual void OnSwitchView(ViewIndex index, Action? callBack = null, params object?[] param) => callBack?.Invoke();
}
