using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Turn after turn, until a unit has no health left.</summary>
public partial class CombatController
{
    /// <summary>The end-turn button. Answers whether it was the player's turn.</summary>
    public bool OnPlayerEndTurn()
    {
        if (TurnOwner != TargetType.Self) return false;
        SetButtonEndTurn(false);
        OnEndTurn();
        return true;
    }

    public void OnEndTurn() => BlockJob(() =>
    {
        if (IsIn(PhaseType.MainPhase)) GotoState(_combatStates[PhaseType.EndPhase]);
    });

    public void GoToStartPhase(bool isDrawed)
    {
        if (_roundListener?.TryEndRound(TurnOwner) != false) GotoState(_combatStates[PhaseType.StartPhase], isDrawed);
    }

    public void GoToMainPhase() => GotoState(_combatStates[PhaseType.MainPhase]);

    /// <summary>Hands the turn over.</summary>
    /// <param name="turnOwner">Whose turn is next.</param>
    public void OnFinishEndTurn(TargetType turnOwner)
    {
        TurnOwner = turnOwner;
        _combatUnitManager.GetUnitSelfOf(turnOwner).OnItsTurn();
        _combatUnitManager.OnFinishEndTurn(turnOwner);
        BlockJob(null);
        CurrentTurn++;
        DataAPIController.SetData(CurrentTurn, DataPath.CURRENT_TURN_DATA_CHARACTER);
    }

    /// <summary>The player's counters of this turn begin anew.</summary>
    public void OnEnterMainPhase()
    {
        const int CardsExecuted = 10;
        if (TurnOwner != TargetType.Self) return;
        DataAPIController.SetData(0, DataPath.CACHE_INT_FLAG, CardsExecuted);
        _totalNegativeEffectInEnemy = 0;
    }

    /// <summary>Lets the player act, or no longer.</summary>
    public virtual void SetButtonEndTurn(bool isActive)
    {
        Hand.SetPlayable(isActive);
        playerUnit.SetChangeFormable(isActive);
        Shown.View.SetEndTurnButton(isActive);
        playerUnit.skillManager.SetActive(isActive);
    }

    /// <summary>Lets the unit whose turn it is act.</summary>
    public virtual void OnFinishTurn()
    {
    }

    public void PlayTurnAudio(TargetType owner) =>
        AudioController.instance.PlaySFX(owner == TargetType.Self ? Shown.PlayerTurnAudio : Shown.EnemyTurnAudio);

    public bool IsTurnOwner(TargetType owner) => owner == TurnOwner;

    /// <summary>
    /// Whether the turn that just ended was this unit's. In a battle the next side has the turn already when this is asked; a foretold turn
    /// is not handed over before its end.
    /// </summary>
    public bool IsItsTurn(IUnit unit) => unit is PlayerUnit or EnemyUnit ? unit.self != TurnOwner : unit.self == unit.TurnOwner;

    public bool IsEnemyTurn(IUnit unit) => !IsItsTurn(unit);

    /// <summary>
    /// Whether somebody has won. The hero is asked first, so a battle in which both fall is lost; a form can save the hero in its own turn.
    /// </summary>
    public bool GetWinner(out IUnit? winner)
    {
        winner = null;
        if (GameManager.isDummyModeOn) return false;
        if (playerUnit.unitHealthManager.CurrentHP <= 0)
        {
            if ((TurnOwner == TargetType.Self || IsIn(PhaseType.EndPhase)) && playerUnit.TrySwitchForm())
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
