using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>Shows no banner and calls back at once.</summary>
public sealed class UnseenBattleBanner : IBattleBanner
{
    public bool IsShowingBG => false;

    public void OnStartBattle(Action callback) => callback();

    public void ShowTurn(TargetType owner, int turn, Action? callback) => callback?.Invoke();

    public void InsertCallback(Action callback) => callback();

    public void ShowBossWarning(Action callback) => callback();

    public void HideBossWarning() { }

    public void ShowClock(Action callback) => callback();
}
