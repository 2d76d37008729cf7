using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>Shows nothing and says at once that the view is there; whoever plays without a screen answers for the player.</summary>
public class UnseenIngameViews : IIngameViews
{
    public virtual ViewIndex currentViewIndex => ViewIndex.EmptyView;

    public virtual void InitView(ViewIndex index, params object?[] param)
    {
    }

    public virtual void OnSwitchView(ViewIndex index, Action? callBack = null, params object?[] param) => callBack?.Invoke();
}
