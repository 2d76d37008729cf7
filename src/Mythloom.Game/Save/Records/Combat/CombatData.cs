using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>A battle in progress, so that a run can be left and continued in the middle of a fight.</summary>
public sealed class CombatData : SaveRecord<CombatData>
{
    public DataCharacterInCombat dataCharacterInCombat = new();
    public DataEnemyInCombat dataEnemyInCombat = new();
    public CurrentCombatState currentCombatState = new();
}

/// <summary>Whose turn it is, and its number.</summary>
public sealed class CurrentCombatState : SaveRecord<CurrentCombatState>
{
    /// <summary>The side whose turn ends a round.</summary>
    public TargetType endRoundOwner = TargetType.Self;

    public TargetType turnOwner = TargetType.Self;
    public PhaseType currentPhase;
    public int currentRound = 1;
    public int currentTurn = 1;

    /// <summary>Index into <see cref="DataEnemyInCombat.enemyPhases"/>.</summary>
    public int currentEnemyPhaseIndex;
}

/// <summary>The phases of a battle.</summary>
public enum PhaseType
{
    AwakePhase = 0,
    StartPhase = 1,
    MainPhase = 2,
    EndPhase = 3,
    GameOver = 4,
}
