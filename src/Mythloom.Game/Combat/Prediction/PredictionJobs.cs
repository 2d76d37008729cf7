namespace Mythloom.Game.Combat;

/// <summary>The queue of a forecast. Effects run in the same order as in a battle, but nothing is shown or saved.</summary>
public sealed class PredictionJobs(UnitIngame playerUnit, UnitIngame enemyUnit) : CombatUnitManager(playerUnit, enemyUnit)
{
    /// <summary>Whether the hero was without Health when a real battle would have ended.</summary>
    public bool IsHeroBeaten { get; private set; }

    /// <summary>The same for the enemy. Effects of the last hit may have healed it before.</summary>
    public bool IsEnemyBeaten { get; private set; }

    /// <summary>
    /// Whether the enemy continues its turn after the hero's death, so that all of it is foretold, even what the loss of a second form would prevent.
    /// </summary>
    public bool IsTurnCompleted { get; private set; }

    /// <summary>Whether the hero has ended his turn. What chance decides in his own turn must not be revealed.</summary>
    public bool IsChanceKnown { get; private set; }

    /// <summary>Whether the hero has a second form that will save him from death once.</summary>
    public bool HasSecondForm { get; set; }

    /// <summary>Whether it has saved him in the turn that is foretold.</summary>
    public bool IsFormLost { get; private set; }

    /// <summary>Whether the second form saves the hero now.</summary>
    public bool IsSecondFormNeeded => HasSecondForm && !IsTurnCompleted && IsDown(playerUnit);

    /// <summary>While the enemy acts, the loss of the second form ends its turn. At other times the battle goes on at once.</summary>
    public bool IsEnemyActing { get; set; }

    protected override bool IsShown => false;

    protected override bool GetWinner(out IUnit? winner)
    {
        if (IsSecondFormNeeded)
        {
            winner = IsEnemyActing ? enemyUnit : null;
            if (!IsEnemyActing) LoseSecondForm();
            return IsEnemyActing;
        }
        IsHeroBeaten |= IsDown(playerUnit);
        IsEnemyBeaten |= IsDown(enemyUnit);
        winner = IsHeroBeaten && !IsTurnCompleted ? enemyUnit : IsEnemyBeaten ? playerUnit : null;
        return winner is not null;
    }

    /// <summary>Called when the hero ends his turn.</summary>
    public void BeginTurn(bool isCompleted) => (IsTurnCompleted, IsFormLost, IsChanceKnown) = (isCompleted, false, true);

    /// <summary>Continues the battle after the loss of the second form has ended the enemy's turn.</summary>
    public void ResumeWithoutForm()
    {
        ManualEnd();
        Init();
        LoseSecondForm();
    }

    protected override void SaveEffects() { }

    protected override void Show(List<ILogData> logs, Action? callback) => callback?.Invoke();

    void LoseSecondForm()
    {
        (HasSecondForm, IsFormLost) = (false, true);
        PlayerUnit.SwitchSimulatedForm(playerUnit);
    }

    static bool IsDown(UnitIngame unit) => unit.unitHealthManager.CurrentHP <= 0;
}
