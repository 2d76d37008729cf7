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
        new(1, 1, [[88, 65, 75], [95, 90, 80]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 8), (4.4f, 7), (3.1f, 10)],
            [EnemyTier.EliteMonster] = [(4.6f, 18), (6, 15), (4, 19)],
            [EnemyTier.Boss] = [(7.8f, 28), (7.9f, 50), (6.5f, 46)],
        }),
        new(2, 4, [[78, 79, 79], [85, 93, 90]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 10), (4.4f, 11), (3, 10)],
            [EnemyTier.EliteMonster] = [(4.9f, 15), (5.7f, 10), (3.7f, 8)],
            [EnemyTier.Boss] = [(6.9f, 31), (8.2f, 15), (7.4f, 26)],
        }) { FirstLevel = 3 },
        new(3, 7, [[59, 79, 77], [72, 90, 83]], new()
        {
            [EnemyTier.Monster] = [(4, 14), (4.9f, 9), (3.4f, 12)],
            [EnemyTier.EliteMonster] = [(5.2f, 21), (5.7f, 11), (3.9f, 18)],
            [EnemyTier.Boss] = [(6.9f, 28), (7.6f, 22), (7.3f, 32)],
        }) { FirstLevel = 6 },
        new(4, 10, [[58, 87, 74]], new()
        {
            [EnemyTier.Monster] = [(4, 14), (3.7f, 6), (3.1f, 5)],
            [EnemyTier.EliteMonster] = [(4.6f, 16), (4.8f, 12), (5.1f, 12)],
            [EnemyTier.Boss] = [(5.6f, 48), (6.1f, 51), (7.8f, 64)],
        }) { FirstLevel = 10 },
        new(5, 12, [[65, 90, 84]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 5), (3.4f, 1), (3.4f, 2)],
            [EnemyTier.EliteMonster] = [(5.1f, 21), (4.6f, 5), (4.9f, 12)],
            [EnemyTier.Boss] = [(6.1f, 64), (6.9f, 54), (7.2f, 60)],
        }) { FirstLevel = 12 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
