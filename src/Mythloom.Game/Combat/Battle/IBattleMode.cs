using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>What a battle needs from its game mode.</summary>
public interface IBattleMode
{
    int DiffLevel { get; }

    int MonsterEnhanceLevel { get; }

    /// <summary>Empty if the mode's music continues during battles.</summary>
    string GetCombatBackgroundMusicId();

    int GetPlayerLevel();

    int GetPlayerLevelEnhance();

    int GetLoopLevel();

    int GetLocalStage(int stage);

    bool IsFinalMap();

    /// <summary>The stats of an enemy with this row in the current mode.</summary>
    ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row, EnemyTier tier);

    IReadOnlyList<int> GetDiffCurseIndices();

    IReadOnlyList<int> GetFinalBossCurseIndices();

    IReadOnlyList<int> GetMapCurseIndices();

    /// <summary>Saves the state from which a restart continues.</summary>
    void SaveCurrentGameState();
}
