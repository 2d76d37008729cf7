using Mythloom.Game.App;

namespace Mythloom.Game.Run;

/// <summary>Gives the rules of a run access to its full-screen views: the choice of a stage, the battle, rewards, the merchant.</summary>
public static class IngameViewUIManager
{
    public static IIngameViews instance { get; set; } = IIngameViews.Unseen;
}

/// <summary>The full-screen views of a run, of which one is current.</summary>
public interface IIngameViews
{
    static readonly IIngameViews Unseen = new UnseenIngameViews();

    ViewIndex currentViewIndex { get; }

    /// <summary>Gives a view the data that it needs from the start of the run.</summary>
    void InitView(ViewParam param);

    /// <summary>Switches to a view. The callback is called once, when it is visible, but not if the run ends before.</summary>
    void OnSwitchView(ViewIndex index, Action? callBack = null);

    /// <summary>Switches to the view that the data is for.</summary>
    void OnSwitchView(ViewParam param, Action? callBack = null);

    /// <summary>Closes the current view for good, at the end of the run. The callback is called once, when it is gone.</summary>
    void Close(Action callBack);
}
