using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The mode of battles outside a game mode: first level, no curses.</summary>
sealed class PlainMode : IBattleMode
{
    public int DiffLevel => 1;

    public int MonsterEnhanceLevel => 1;

    public string GetCombatBackgroundMusicId() => "";

    public int GetPlayerLevel() => 1;

    public int GetPlayerLevelEnhance() => 1;

    public int GetLoopLevel() => 0;

    public int GetLocalStage(int stage) => stage;

    public bool IsFinalMap() => false;

    public ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row, EnemyTier tier) => row;

    public IReadOnlyList<int> GetDiffCurseIndices() => [];

    public IReadOnlyList<int> GetFinalBossCurseIndices() => [];

    public IReadOnlyList<int> GetMapCurseIndices() => [];

    public void SaveCurrentGameState() => DataAPIController.SaveTempData();
}
