using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The banners between the turns of a battle.</summary>
public interface IBattleBanner
{
    static readonly IBattleBanner Unseen = new UnseenBattleBanner();

    /// <summary>True while a banner covers the stage.</summary>
    bool IsShowingBG { get; }

    void OnStartBattle(Action callback);

    void ShowTurn(TargetType owner, int turn, Action? callback);

    /// <summary>Runs the callback as soon as no banner covers the stage.</summary>
    [UnusedByGame]
    void InsertCallback(Action callback);

    void ShowBossWarning(Action callback);

    void HideBossWarning();

    /// <summary>Shows the clock of a unit that loses its turn.</summary>
    void ShowClock(Action callback);
}
