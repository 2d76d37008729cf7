namespace Mythloom.Game.App;

/// <summary>What is seen behind the bar.</summary>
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
    /// <summary>Covers everything at once, with the bar still hidden. The task ends when the art stands.</summary>
    Task Show(LoadingArt art);

    /// <summary>0 to 1. The first value brings the bar.</summary>
    float Progress { set; }

    /// <summary>Says what went wrong and offers to try again or to quit. The task ends with the wish to try again.</summary>
    Task Fail(string reason);

    void Hide();
}
