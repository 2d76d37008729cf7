using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The titles between the turns of a battle.</summary>
public interface IBattleBanner
{
    static readonly IBattleBanner Unseen = new UnseenBattleBanner();

    /// <summary>A banner still covers the stage.</summary>
    bool IsShowingBG { get; }

    void OnStartBattle(Action callback);

    void ShowTurn(TargetType owner, int turn, Action? callback);

    /// <summary>Runs the callback when no banner covers the stage any more.</summary>
    void InsertCallback(Action callback);

    void ShowBossWarning(Action callback);

    void HideBossWarning();

    /// <summary>A unit loses its turn: a clock runs.</summary>
    void ShowClock(Action callback);
}
