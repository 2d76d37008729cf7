using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>Implemented by the code that starts a battle, and notified of its progress.</summary>
public interface ICombatListerner
{
    /// <summary>Whether the hero keeps the health that is left after the battle.</summary>
    bool IsReapplyDataIntoMain => true;

    /// <summary>Whether the player may replace the starting hand.</summary>
    bool IsHaveMulligan => true;

    /// <summary>False if the enemy that just fell has another phase.</summary>
    bool IsLastEnemy => true;

    void OnDefeatedCharacter(int enemyUnitID);

    /// <summary>Called when there is a winner. Must respond with <see cref="CombatController.CombatEnded"/> or with the enemy's next phase.</summary>
    void CombatOverPreprocess(IUnit winner);

    /// <summary>Called when the battle is decided and saved. Must respond to a victory with <see cref="CombatController.OnWin"/>.</summary>
    void CombatIsOver(bool isWin);

    /// <summary>Called when the rewards of a won battle have been taken.</summary>
    void OnFinishCombat();
}

/// <summary>Can end a battle between two turns.</summary>
public interface ICombatRoundListener
{
    /// <summary>Returns false if it has ended the battle itself.</summary>
    bool TryEndRound(TargetType nextTurnOwner);
}

/// <summary>Sets up a battle with fixed cards. Used by puzzles and tutorials.</summary>
public interface IFixCombatListener
{
    int LevelEnhance { get; }
}
