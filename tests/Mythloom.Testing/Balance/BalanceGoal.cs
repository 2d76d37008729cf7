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
    public PlayStyle Style { get; init; } = PlayStyle.Thorough;

    public static readonly BalanceGoal[] All =
    [
        new(1, 1, [[77, 77, 76], [91, 91, 89]], new()
        {
            [EnemyTier.Monster] = [(3.8f, 11), (4.3f, 12), (3.2f, 9)],
            [EnemyTier.EliteMonster] = [(5.4f, 18), (5.9f, 21), (4.4f, 19)],
            [EnemyTier.Boss] = [(8.8f, 16), (8.7f, 34), (7.1f, 30)],
        }),
        new(2, 3, [[13, 13, 26], [35, 38, 47], [75, 75, 75], [88, 88, 88]], new()
        {
            [EnemyTier.Monster] = [(3.7f, 11), (4.2f, 13), (3.3f, 8)],
            [EnemyTier.EliteMonster] = [(5.8f, 20), (6.3f, 23), (4.7f, 14)],
            [EnemyTier.Boss] = [(7.7f, 34), (8.6f, 37), (8.1f, 36)],
        }),
        new(3, 5, [[7, 1, 3], [19, 7, 9], [37, 22, 28], [56, 44, 55], [73, 67, 73], [86, 81, 85]], new()
        {
            [EnemyTier.Monster] = [(3.8f, 9), (4.5f, 12), (3.5f, 9)],
            [EnemyTier.EliteMonster] = [(5.6f, 24), (6.2f, 22), (4.7f, 17)],
            [EnemyTier.Boss] = [(8.9f, 33), (9.2f, 42), (9.0f, 34)],
        }),
        new(4, 8, [[70, 70, 70]], new()
        {
            [EnemyTier.Monster] = [(4.2f, 13), (4.2f, 12), (4.1f, 9)],
            [EnemyTier.EliteMonster] = [(5.6f, 19), (5.5f, 17), (6.1f, 14)],
            [EnemyTier.Boss] = [(6.5f, 47), (6.9f, 49), (8.6f, 58)],
        }) { FirstLevel = 8, Style = PlayStyle.Plain },
        new(5, 11, [[70, 70, 70]], new()
        {
            [EnemyTier.Monster] = [(4.2f, 10), (4.1f, 13), (3.8f, 11)],
            [EnemyTier.EliteMonster] = [(5.7f, 25), (5.4f, 17), (5.2f, 16)],
            [EnemyTier.Boss] = [(7.0f, 57), (7.7f, 54), (7.8f, 59)],
        }) { FirstLevel = 11, Style = PlayStyle.Plain },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
