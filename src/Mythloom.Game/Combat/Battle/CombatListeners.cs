using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Implemented by whatever started a battle; it is told how the battle goes.</summary>
public interface ICombatListerner
{
    /// <summary>Whether the hero's health after the battle is that of the run.</summary>
    bool IsReapplyDataIntoMain => true;

    /// <summary>Whether the player may change the first hand.</summary>
    bool IsHaveMulligan => true;

    void OnDefeatedCharacter(int enemyUnitID);

    /// <summary>There is a winner. The answer is <see cref="CombatController.CombatEnded"/>, or the enemy's next phase.</summary>
    void CombatOverPreprocess(IUnit winner);

    /// <summary>The battle is decided and saved. The answer to a win is <see cref="CombatController.OnWin"/>.</summary>
    void CombatIsOver(bool isWin);

    /// <summary>The rewards of a won battle are taken.</summary>
    void OnFinishCombat();
}

/// <summary>Can end a battle between two turns.</summary>
public interface ICombatRoundListener
{
    /// <summary>Answers false when it has ended the battle itself.</summary>
    bool TryEndRound(TargetType nextTurnOwner);
}

/// <summary>Sets up a battle with fixed cards, as puzzles and lessons do.</summary>
public interface IFixCombatListener
{
    int LevelEnhance { get; }
}
