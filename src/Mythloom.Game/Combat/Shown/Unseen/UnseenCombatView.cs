namespace Mythloom.Game.Combat;

/// <summary>Shows nothing and calls back at once.</summary>
public sealed class UnseenCombatView : ICombatView
{
    public void ShowEmpty(Action? callback) => callback?.Invoke();

    public void SetTreasure(CombatController controller) => BattleHost.Run.SetTreasure(controller);

    public void InitCombatPile() { }

    public void SetTurnNumber(int round) { }

    public void SetEndTurnButton(bool isActive) { }

    public void SetDrawPileStat(bool unlocked) { }

    public void ManaTrigger() { }

    public void ResetHPBar(float maxHp) { }

    public void ShowDrawLocked() { }
}
