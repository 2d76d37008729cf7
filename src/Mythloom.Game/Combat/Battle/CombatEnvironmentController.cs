using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Raises the events of the battle that is fought, and sees to it that no fight lasts for ever.</summary>
public sealed class CombatEnvironmentController : Singleton<CombatEnvironmentController>, ITriggerSource
{
    /// <summary>From the end of this turn on, every second one makes both sides suffer more.</summary>
    public const int TURN_TO_PUNISH = 11;

    /// <summary>Wear does nothing to a hero who dodges or blocks every hit. From the end of this turn on he loses Health directly.</summary>
    public const int TurnToUnravel = 41;

    const int Unravelling = 304;
    const float PunishSeconds = 1.5f;

    uint _currentUID;

    public PassiveConditionEventChannel playerPassiveCondition { get; } = new();

    public PassiveConditionEventChannel enemyPassiveCondition { get; } = new();

    /// <summary>The stacks that both sides get when this turn ends.</summary>
    public static int LongFightStacksAfter(int turn) => turn < TURN_TO_PUNISH || turn % 2 == 0 ? 0 : turn - TURN_TO_PUNISH + 2;

    public uint NewStepUID() => unchecked(++_currentUID);

    public void StartBattle() => _currentUID = 0;

    public void ClearActions()
    {
        _currentUID = 0;
        playerPassiveCondition.ClearAction();
        enemyPassiveCondition.ClearAction();
    }

    /// <summary>To be run when a turn has been handed over, with the number of the one that ended.</summary>
    public IEnumerator<Wait> StartTurn(int currentTurn)
    {
        int amount = LongFightStacksAfter(currentTurn);
        if (amount == 0) yield break;
        FlashNoti.OnShow("Adventure", "long_fight_punishment", PunishSeconds, [amount]);
        var battle = CombatController.instance;
        yield return battle.Pace(PunishSeconds);

        List<DataToExecute> punishment = [new(new($"1,8,303~{amount}"), 1, false)];
        battle.ApplyExecuter(null, default, punishment, TargetType.Self, Vector2.Zero);
        battle.ApplyExecuter(null, default, punishment, TargetType.Enemy, Vector2.Zero);
        if (currentTurn >= TurnToUnravel) battle.ApplyExecuter(null, default, [new(new($"1,7,{Unravelling}~1"), 1, false)], TargetType.Self, Vector2.Zero);
        bool isDone = false;
        battle.BlockJob(() => isDone = true);
        if (!isDone) yield return Wait.Until(() => isDone);
    }
}
