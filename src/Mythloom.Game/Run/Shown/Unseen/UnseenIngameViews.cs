using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>Replaces the views when there is no screen: reports at once that a view is visible. The caller makes the player's choices.</summary>
public class UnseenIngameViews : IIngameViews
{
    public virtual ViewIndex currentViewIndex => ViewIndex.EmptyView;

    public virtual void InitView(ViewParam param) { }

    public virtual void OnSwitchView(ViewIndex index, Action? callBack = null) => callBack?.Invoke();

    public virtual void OnSwitchView(ViewParam param, Action? callBack = null) => OnSwitchView(param.View, callBack);

    public void Close(Action callBack) => OnSwitchView(ViewIndex.EmptyView, callBack);
}
