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
        new(1, 1, [[81, 81, 74], [95, 98, 73]], new()
        {
            [EnemyTier.Monster] = [(3.1f, 10), (4.7f, 8), (2.8f, 10)],
            [EnemyTier.EliteMonster] = [(4.6f, 21), (6.3f, 15), (4, 19)],
            [EnemyTier.Boss] = [(6.9f, 23), (8.5f, 42), (6.3f, 45)],
        }),
        new(2, 3, [[45, 15, 30], [63, 43, 55], [76, 70, 76], [88, 95, 93]], new()
        {
            [EnemyTier.Monster] = [(3.3f, 11), (4.7f, 13), (2.9f, 10)],
            [EnemyTier.EliteMonster] = [(5, 20), (6.8f, 23), (3.6f, 12)],
            [EnemyTier.Boss] = [(6.5f, 28), (9, 32), (7, 32)],
        }),
        new(3, 5, [[10, 8, 8], [22, 15, 28], [30, 22, 48], [43, 57, 72], [72, 77, 74], [82, 83, 90]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 14), (4.9f, 7), (3.2f, 10)],
            [EnemyTier.EliteMonster] = [(5.4f, 35), (6.5f, 23), (4, 22)],
            [EnemyTier.Boss] = [(6.7f, 26), (7.9f, 39), (7.1f, 33)],
        }),
        new(4, 8, [[78, 80, 74]], new()
        {
            [EnemyTier.Monster] = [(3.8f, 10), (3.9f, 4), (2.9f, 1)],
            [EnemyTier.EliteMonster] = [(4.8f, 15), (5.1f, 10), (5, 7)],
            [EnemyTier.Boss] = [(6.3f, 56), (6.6f, 59), (7.8f, 62)],
        }) { FirstLevel = 8 },
        new(5, 11, [[80, 86, 83]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 6), (4.1f, 3), (3.1f, 2)],
            [EnemyTier.EliteMonster] = [(5.1f, 20), (5.1f, 5), (4.7f, 10)],
            [EnemyTier.Boss] = [(6.7f, 66), (7.3f, 63), (7.3f, 63)],
        }) { FirstLevel = 11 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
