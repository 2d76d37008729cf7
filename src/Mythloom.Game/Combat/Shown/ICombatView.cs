namespace Mythloom.Game.Combat;

/// <summary>The battle screen, without its units and the hand.</summary>
public interface ICombatView
{
    static readonly ICombatView Unseen = new UnseenCombatView();

    /// <summary>Leaves the battle. Only the location stays visible.</summary>
    void ShowEmpty(Action? callback);

    /// <summary>Shows the rewards of a won battle. Must respond with <see cref="CombatController.OnFinishSelectingReward"/>.</summary>
    void SetTreasure(CombatController controller);

    void InitCombatPile();

    void SetTurnNumber(int round);

    void SetEndTurnButton(bool isActive);

    void SetDrawPileStat(bool unlocked);

    void ManaTrigger();

    void ResetHPBar(float maxHp);

    /// <summary>Shows that an effect prevents the player from drawing cards.</summary>
    void ShowDrawLocked();
}
