namespace Mythloom.Game.Combat;

/// <summary>The queue of a forecast. Effects run in the same order as in a battle, but nothing is shown or saved.</summary>
public sealed class PredictionJobs(UnitIngame playerUnit, UnitIngame enemyUnit) : CombatUnitManager(playerUnit, enemyUnit)
{
    /// <summary>Whether the hero was without Health when a real battle would have ended.</summary>
    public bool IsHeroBeaten { get; private set; }

    /// <summary>Whether the enemy continues its turn after the hero's death, so that all of it is foretold.</summary>
    public bool IsTurnCompleted { get; init; }

    protected override bool IsShown => false;

    protected override bool GetWinner(out IUnit? winner)
    {
        IsHeroBeaten |= IsDown(playerUnit);
        winner = IsHeroBeaten && !IsTurnCompleted ? enemyUnit : IsDown(enemyUnit) ? playerUnit : null;
        return winner is not null;
    }

    protected override void SaveEffects()
    {
    }

    protected override void Show(List<ILogData> logs, Action? callback) => callback?.Invoke();

    static bool IsDown(UnitIngame unit) => unit.unitHealthManager.CurrentHP <= 0;
}
