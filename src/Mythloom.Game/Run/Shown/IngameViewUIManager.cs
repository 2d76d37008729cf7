using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>The way from the rules of a run to its full-screen views: the choice of a stage, the battle, rewards, the merchant.</summary>
public static class IngameViewUIManager
{
    public static IIngameViews instance { get; set; } = IIngameViews.Unseen;
}

/// <summary>As it stands here it shows nothing and says at once that the view is there; whoever plays without a screen answers for the player.</summary>
public interface IIngameViews
{
    static readonly IIngameViews Unseen = new Nothing();

    ViewIndex currentViewIndex => ViewIndex.EmptyView;

    void InitView(ViewIndex index, params object?[] param)
    {
    }

    /// <summary>Makes a view the current one. The callback runs once, when it is shown.</summary>
    void OnSwitchView(ViewIndex index, Action? callBack = null, params object?[] param) => callBack?.Invoke();

    sealed class Nothing : IIngameViews;
}
