using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>The way from the rules of a run to its full-screen views: the choice of a stage, the battle, rewards, the merchant.</summary>
public static class IngameViewUIManager
{
    public static IIngameViews instance { get; set; } = IIngameViews.Unseen;
}

/// <summary>The full-screen views of a run, of which one is current.</summary>
public interface IIngameViews
{
    static readonly IIngameViews Unseen = new UnseenIngameViews();

    ViewIndex currentViewIndex { get; }

    void InitView(ViewIndex index, params object?[] param);

    /// <summary>Makes a view the current one. The callback runs once, when it is shown.</summary>
    void OnSwitchView(ViewIndex index, Action? callBack = null, params object?[] param);
}
