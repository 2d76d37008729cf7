using Mythloom.Game.Config;

namespace Mythloom.Tests.Balance;

/// <summary>
/// How the sensible player fares on a map, as last surveyed, so that a change of balance is seen. What is meant are <see cref="LeastWon"/> and
/// <see cref="MostWon"/>. Triples are in the order of <see cref="Heroes"/>.
/// </summary>
/// <param name="Level">The recommended level, as it is stored.</param>
/// <param name="Won">Percentages of runs won, for each level from <see cref="FirstLevel"/> on.</param>
/// <param name="Fights">Turns and Health lost at the recommended level.</param>
public sealed record BalanceGoal(int Map, int Level, int[][] Won, Dictionary<EnemyTier, (float Turns, float Lost)[]> Fights)
{
    /// <summary>In percent of the runs at the recommended level, on average over the heroes.</summary>
    public const float LeastWon = 70, MostWon = 85;

    /// <summary>The accepted differences: runs won in percentage points, fights as a share.</summary>
    public const float Points = 10, Share = .2f;

    public static readonly int[] Heroes = [17, 18, 19];

    public int FirstLevel { get; init; } = 1;

    /// <summary>The simulated player whose results the figures describe.</summary>
    public const PlayStyle Style = PlayStyle.Thorough;

    public static readonly BalanceGoal[] All =
    [
        new(1, 1, [[71, 83, 93], [94, 88, 95]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 8), (4.3f, 7), (3, 10)],
            [EnemyTier.EliteMonster] = [(4.2f, 14), (5.7f, 11), (3.8f, 12)],
            [EnemyTier.Boss] = [(8.2f, 32), (8.8f, 43), (8.4f, 38)],
        }),
        new(2, 4, [[73, 89, 64]], new()
        {
            [EnemyTier.Monster] = [(3.3f, 10), (4.4f, 9), (2.9f, 8)],
            [EnemyTier.EliteMonster] = [(3.9f, 10), (5.2f, 8), (3.4f, 4)],
            [EnemyTier.Boss] = [(5.7f, 37), (6.6f, 41), (8.1f, 52)],
        }) { FirstLevel = 4 },
        new(3, 7, [[74, 98, 81]], new()
        {
            [EnemyTier.Monster] = [(3.1f, 9), (3.4f, 6), (2.8f, 5)],
            [EnemyTier.EliteMonster] = [(4.4f, 21), (4.8f, 16), (2.9f, 9)],
            [EnemyTier.Boss] = [(4.5f, 40), (5.3f, 39), (7.8f, 56)],
        }) { FirstLevel = 7 },
        new(4, 11, [[73, 87, 87]], new()
        {
            [EnemyTier.Monster] = [(3, 5), (3.2f, 3), (2.4f, -2)],
            [EnemyTier.EliteMonster] = [(4.3f, 14), (4.7f, 13), (4.9f, 7)],
            [EnemyTier.Boss] = [(5.5f, 51), (6.2f, 36), (9, 69)],
        }) { FirstLevel = 11 },
        new(5, 13, [[78, 74, 85]], new()
        {
            [EnemyTier.Monster] = [(3, 4), (3.4f, 4), (2.7f, 0)],
            [EnemyTier.EliteMonster] = [(5, 25), (4.8f, 8), (5.5f, 7)],
            [EnemyTier.Boss] = [(5.9f, 46), (6.2f, 49), (7.4f, 43)],
        }) { FirstLevel = 13 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
