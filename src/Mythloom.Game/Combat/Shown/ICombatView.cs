namespace Mythloom.Game.Combat;

/// <summary>The screen of a battle around its units and the hand.</summary>
public interface ICombatView
{
    static readonly ICombatView Unseen = new UnseenCombatView();

    /// <summary>Goes from the run's view to the battle.</summary>
    void ShowCombat(Action? callback);

    /// <summary>Leaves the battle; nothing is shown but the place.</summary>
    void ShowEmpty(Action? callback);

    /// <summary>The rewards of a won battle, which the run gives. The answer is <see cref="CombatController.OnFinishSelectingReward"/>.</summary>
    void SetTreasure(CombatController controller);

    void InitCombatPile();

    void SetTurnNumber(int round);

    void SetEndTurnButton(bool isActive);

    void SetDrawPileStat(bool unlocked);

    void ManaTrigger();

    void ResetHPBar(float maxHp);

    /// <summary>The player would draw, but an effect forbids it.</summary>
    void ShowDrawLocked();
}
