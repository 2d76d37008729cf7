using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>Ends a turn and passes it to the other side.</summary>
public class CombatEndPhase : CombatPhase
{
    protected bool disposed;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        disposed = false;
    }

    public override void OnEnter()
    {
        DataAPIController.SetData(PhaseType.EndPhase, DataPath.CURRENT_COMBAT_PHASE);
        EndTurn(parent.TurnOwner);
    }

    public override void Dispose() => disposed = true;

    protected void EndTurn(TargetType turnOwner)
    {
        parent.enemyUnit.StopPredict();
        if (turnOwner == TargetType.Self)
        {
            parent.SetSeed(parent.NewSeed(), isSave: true);
            parent.playerUnit.ExecuteCardByEffect(CardEffect.Reserve, null);
            parent.playerUnit.CheckFleetingCard();
        }
        parent.BlockJob(() =>
        {
            if (!disposed) parent.StartRoutine(IEEndTurn(turnOwner));
        });
    }

    /// <summary>Passives are notified of the end of the turn when the turn has already passed to the other side.</summary>
    protected virtual IEnumerator<Wait> IEEndTurn(TargetType turnOwner)
    {
        // Without this frame, the turns of a battle without a screen would run nested inside each other.
        yield return Wait.NextFrame;
        var next = turnOwner == TargetType.Enemy ? TargetType.Self : TargetType.Enemy;
        DataAPIController.SetData(next, DataPath.CURRENT_TURN_OWNER);
        parent.OnFinishEndTurn(next);
        var environment = CombatEnvironmentController.instance;
        yield return parent.StartRoutine(environment.StartTurn(parent.CurrentTurn - 1));
        environment.TriggerCondition(PassiveConditionType.EndTurn, default, turnOwner, TargetType.Both);
        if (turnOwner == DataAPIController.GetData<TargetType>(DataPath.END_ROUND_OWNER))
        {
            DataAdventureAPI.OnNewRound();
            environment.TriggerCondition(PassiveConditionType.EndRound, default, turnOwner, TargetType.Both);
        }
        parent.BlockJob(() =>
        {
            if (!disposed) StartNextTurn();
        });
    }

    /// <summary>Called when the effects of the ended turn are done and both units are still alive.</summary>
    protected virtual void StartNextTurn() => parent.GoToStartPhase();
}
