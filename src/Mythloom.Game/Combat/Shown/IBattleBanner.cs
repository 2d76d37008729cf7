using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The titles between the turns of a battle. As it stands here it shows nothing and answers at once.</summary>
public interface IBattleBanner
{
    static readonly IBattleBanner Unseen = new Nothing();

    /// <summary>A banner still covers the stage.</summary>
    bool IsShowingBG => false;

    void OnStartBattle(Action callback) => callback();

    void ShowTurn(TargetType owner, int turn, Action? callback) => callback?.Invoke();

    void ShowBossWarning(Action callback) => callback();

    void HideBossWarning()
    {
    }

    /// <summary>A unit loses its turn: a clock runs.</summary>
    void ShowClock(Action callback) => callback();

    sealed class Nothing : IBattleBanner;
}
