using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>Raises the events of the current battle, and weakens both sides in long battles so that each battle ends.</summary>
public sealed class CombatEnvironmentController : Singleton<CombatEnvironmentController>, ITriggerSource
{
    /// <summary>From the end of this turn on, every second turn gives both sides stacks of Wear, which increases the damage they take.</summary>
    public const int TURN_TO_PUNISH = 11;

    /// <summary>The round in which <see cref="TURN_TO_PUNISH"/> is, since both sides have a turn in each.</summary>
    public const int LongFightRound = (TURN_TO_PUNISH + 1) / 2;

    /// <summary>Wear has no effect on a hero who dodges or blocks every hit. From the end of this turn on, the hero also loses health directly.</summary>
    public const int TurnToUnravel = 41;

    const int Unravelling = 304;
    const float PunishSeconds = 1.5f;

    uint _currentUID;

    public PassiveConditionEventChannel playerPassiveCondition { get; } = new();

    public PassiveConditionEventChannel enemyPassiveCondition { get; } = new();

    /// <summary>The stacks of Wear that both sides get at the end of this turn.</summary>
    public static int LongFightStacksAfter(int turn) => turn < TURN_TO_PUNISH || turn % 2 == 0 ? 0 : turn - TURN_TO_PUNISH + 2;

    /// <summary>What a long battle does to both sides at the end of this turn.</summary>
    public static IEnumerable<(ExecuterTargetData Step, TargetType Side)> LongFightSteps(int turn)
    {
        int amount = LongFightStacksAfter(turn);
        if (amount == 0) yield break;
        yield return (new($"1,8,303~{amount}"), TargetType.Self);
        yield return (new($"1,8,303~{amount}"), TargetType.Enemy);
        if (turn >= TurnToUnravel) yield return (new($"1,7,{Unravelling}~1"), TargetType.Self);
    }

    public uint NewStepUID() => unchecked(++_currentUID);

    [UnusedByGame]
    public void StartBattle() => _currentUID = 0;

    [UnusedByGame]
    public void ClearActions()
    {
        _currentUID = 0;
        playerPassiveCondition.ClearAction();
        enemyPassiveCondition.ClearAction();
    }

    /// <summary>Runs after each change of turn, with the number of the turn that ended.</summary>
    public IEnumerator<Wait> StartTurn(int currentTurn)
    {
        int amount = LongFightStacksAfter(currentTurn);
        if (amount == 0) yield break;
        FlashNoti.OnShow("Adventure", "long_fight_punishment", PunishSeconds, [amount]);
        var battle = CombatController.instance;
        yield return battle.Pace(PunishSeconds);

        foreach (var (step, side) in LongFightSteps(currentTurn)) battle.ApplyExecuter(null, default, [new(step, 1, false)], side, Vector2.Zero);
        bool isDone = false;
        battle.BlockJob(() => isDone = true);
        if (!isDone) yield return Wait.Until(() => isDone);
    }
}
