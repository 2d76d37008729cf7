using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The sequence of turns, until a unit has no health left.</summary>
public partial class CombatController
{
    /// <summary>Called by the end-turn button. Returns false if it isn't the player's turn, or the battle is decided.</summary>
    public bool OnPlayerEndTurn()
    {
        // The effects at the end of a turn could still kill a hero who has won.
        if (TurnOwner != TargetType.Self || IsExecutionStopped()) return false;
        SetButtonEndTurn(false);
        OnEndTurn();
        return true;
    }

    public void OnEndTurn() => BlockJob(() =>
    {
        if (IsIn(PhaseType.MainPhase)) GotoState(_combatStates[PhaseType.EndPhase]);
    });

    public void GoToStartPhase()
    {
        if (_roundListener?.TryEndRound(TurnOwner) != false) GotoState(_combatStates[PhaseType.StartPhase]);
    }

    public void GoToMainPhase() => GotoState(_combatStates[PhaseType.MainPhase]);

    /// <summary>Passes the turn to the other side.</summary>
    /// <param name="turnOwner">The side whose turn is next.</param>
    public void OnFinishEndTurn(TargetType turnOwner)
    {
        TurnOwner = turnOwner;
        Jobs.GetUnitSelfOf(turnOwner).OnItsTurn();
        Jobs.OnFinishEndTurn(turnOwner);
        BlockJob(null);
        CurrentTurn++;
        DataAPIController.SetData(CurrentTurn, DataPath.CURRENT_TURN_DATA_CHARACTER);
    }

    /// <summary>Resets the player's counters for this turn.</summary>
    public void OnEnterMainPhase()
    {
        if (TurnOwner != TargetType.Self) return;
        KeyEventFlags.SetCount(KeyEvent.CardsInTurn, 0);
        _totalNegativeEffectInEnemy = 0;
    }

    /// <summary>Enables or disables everything with which the player acts.</summary>
    public virtual void SetButtonEndTurn(bool isActive)
    {
        Hand.SetPlayable(isActive);
        playerUnit.SetChangeFormable(isActive);
        Shown.View.SetEndTurnButton(isActive);
        playerUnit.skillManager.SetActive(isActive);
    }

    /// <summary>Starts the actions of the unit whose turn it is.</summary>
    public virtual void OnFinishTurn() { }

    public void PlayTurnAudio(TargetType owner) =>
        AudioController.instance.PlaySFX(owner == TargetType.Self ? Shown.PlayerTurnAudio : Shown.EnemyTurnAudio);

    public bool IsTurnOwner(TargetType owner) => owner == TurnOwner;

    /// <summary>Whether the turn that just ended was this unit's. The turn has already passed to the other side when this is asked.</summary>
    public bool IsItsTurn(IUnit unit) => unit.self != unit.TurnOwner;

    public bool IsEnemyTurn(IUnit unit) => !IsItsTurn(unit);

    /// <summary>Whether the turn that just ended wears off an effect of the unit.</summary>
    public static bool WearsOffNow(StatModLifeTimeType lifeTime, IUnit unit) => lifeTime switch
    {
        StatModLifeTimeType.EndPhase => true,
        StatModLifeTimeType.ItsEndPhase => instance.IsItsTurn(unit),
        StatModLifeTimeType.EnemmyEndPhase => instance.IsEnemyTurn(unit),
        _ => false,
    };

    /// <summary>
    /// Returns whether a unit has won. The hero's health is checked first, so the battle is lost if both units have none left. A second form saves the hero at
    /// once, except while the enemy acts: then <see cref="PhaseEnded"/> also has to end the enemy's turn.
    /// </summary>
    public bool GetWinner(out IUnit? winner)
    {
        winner = null;
        if (GameManager.isDummyModeOn) return false;
        if (playerUnit.unitHealthManager.CurrentHP <= 0)
        {
            if ((TurnOwner == TargetType.Self || !IsIn(PhaseType.MainPhase)) && playerUnit.TrySwitchForm())
            {
                enemyUnit.StopActing();
                return false;
            }
            winner = enemyUnit;
            return true;
        }
        if (enemyUnit.unitHealthManager.CurrentHP > 0) return false;
        winner = playerUnit;
        return true;
    }
}
