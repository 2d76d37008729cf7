using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The mode that a battle belongs to.</summary>
public interface IBattleMode
{
    int DiffLevel { get; }

    int MonsterEnhanceLevel { get; }

    /// <summary>Empty for modes whose music goes on.</summary>
    string GetCombatBackgroundMusicId();

    int GetPlayerLevel();

    int GetPlayerLevelEnhance();

    int GetLoopLevel();

    int GetLocalStage(int stage);

    bool IsFinalMap();

    /// <summary>The stats that an enemy with this row has in the mode.</summary>
    ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row);

    IReadOnlyList<int> GetDiffCurseIndices();

    IReadOnlyList<int> GetFinalBossCurseIndices();

    IReadOnlyList<int> GetMapCurseIndices();

    /// <summary>A restart goes on from here.</summary>
    void SaveCurrentGameState();
}
