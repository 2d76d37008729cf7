namespace Mythloom.Game.App;

/// <summary>The picture behind the loading bar.</summary>
public enum LoadingArt
{
    /// <summary>The heroes of the tales, one after the other.</summary>
    HeroesComing,

    Heroes,
    Place,
}

/// <summary>Covers the screen while something is loaded.</summary>
public interface ILoadingScreen
{
    /// <summary>Covers everything immediately, with the bar still hidden. The task ends when the picture is visible.</summary>
    Task Show(LoadingArt art);

    /// <summary>0 to 1. The first value shows the bar.</summary>
    float Progress { set; }

    /// <summary>Shows what went wrong and offers to try again or to quit. The task ends when the player chooses to try again.</summary>
    Task Fail(string reason);

    void Hide();
}
