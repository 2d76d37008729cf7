using Mythloom.Game.Config;

namespace Mythloom.Tests.Balance;

/// <summary>How the sensible player is meant to fare on a map. Triples are in the order of <see cref="Heroes"/>.</summary>
/// <param name="Level">The recommended level, as it is stored.</param>
/// <param name="Won">Percentages of runs won, for each level from <see cref="FirstLevel"/> on.</param>
/// <param name="Fights">Turns and Health lost at the recommended level.</param>
public sealed record BalanceGoal(int Map, int Level, int[][] Won, Dictionary<EnemyTier, (float Turns, float Lost)[]> Fights)
{
    /// <summary>The accepted differences: runs won in percentage points, fights as a share.</summary>
    public const float Points = 10, Share = .2f;

    public static readonly int[] Heroes = [17, 18, 19];

    public int FirstLevel { get; init; } = 1;

    /// <summary>The simulated player whose results the figures describe.</summary>
    public const PlayStyle Style = PlayStyle.Thorough;

    public static readonly BalanceGoal[] All =
    [
        new(1, 1, [[85, 82, 77], [92, 94, 87]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 9), (4.4f, 8), (3.1f, 11)],
            [EnemyTier.EliteMonster] = [(5.2f, 19), (6, 16), (4.1f, 21)],
            [EnemyTier.Boss] = [(6.6f, 23), (7.4f, 49), (5.6f, 34)],
        }),
        new(2, 3, [[42, 27, 33], [64, 54, 51], [77, 76, 66], [86, 94, 88]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 10), (4.5f, 12), (3.1f, 12)],
            [EnemyTier.EliteMonster] = [(5.1f, 15), (6.3f, 14), (4, 13)],
            [EnemyTier.Boss] = [(7.3f, 36), (8.8f, 32), (7.5f, 37)],
        }),
        new(3, 5, [[15, 7, 10], [21, 14, 22], [43, 39, 38], [59, 68, 63], [67, 83, 76], [78, 92, 87]], new()
        {
            [EnemyTier.Monster] = [(4, 12), (4.9f, 8), (3.3f, 12)],
            [EnemyTier.EliteMonster] = [(5.6f, 33), (6.3f, 23), (4.1f, 22)],
            [EnemyTier.Boss] = [(6.7f, 24), (8, 31), (7.2f, 30)],
        }),
        new(4, 8, [[68, 75, 71]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 11), (3.9f, 5), (3.1f, 5)],
            [EnemyTier.EliteMonster] = [(4.6f, 14), (5.1f, 12), (4.9f, 12)],
            [EnemyTier.Boss] = [(6, 50), (6.5f, 55), (8.1f, 65)],
        }) { FirstLevel = 8 },
        new(5, 11, [[80, 85, 81]], new()
        {
            [EnemyTier.Monster] = [(3.3f, 4), (3.7f, 2), (3.2f, 3)],
            [EnemyTier.EliteMonster] = [(4.9f, 17), (4.9f, 6), (4.8f, 14)],
            [EnemyTier.Boss] = [(6.4f, 58), (7.2f, 56), (7.2f, 64)],
        }) { FirstLevel = 11 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
