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
        new(1, 1, [[95, 79, 79], [97, 88, 88]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 7), (4.3f, 7), (3.1f, 11)],
            [EnemyTier.EliteMonster] = [(4.8f, 14), (5.7f, 12), (4, 17)],
            [EnemyTier.Boss] = [(8.7f, 24), (8.5f, 53), (7.1f, 51)],
        }),
        new(2, 4, [[83, 88, 60]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 10), (4.3f, 11), (3, 10)],
            [EnemyTier.EliteMonster] = [(4.7f, 12), (5.4f, 7), (3.5f, 8)],
            [EnemyTier.Boss] = [(5.8f, 38), (6.4f, 36), (7.5f, 56)],
        }) { FirstLevel = 4 },
        new(3, 7, [[78, 87, 84]], new()
        {
            [EnemyTier.Monster] = [(3.2f, 7), (3.3f, 3), (2.6f, 4)],
            [EnemyTier.EliteMonster] = [(4, 14), (4.2f, 5), (3, 10)],
            [EnemyTier.Boss] = [(4.4f, 55), (4.4f, 57), (5.7f, 65)],
        }) { FirstLevel = 7 },
        new(4, 10, [[80, 88, 80]], new()
        {
            [EnemyTier.Monster] = [(3.7f, 10), (3.8f, 5), (2.9f, 8)],
            [EnemyTier.EliteMonster] = [(4.5f, 13), (4.8f, 12), (4.6f, 13)],
            [EnemyTier.Boss] = [(5.8f, 49), (6.5f, 43), (7.8f, 54)],
        }) { FirstLevel = 10 },
        new(5, 12, [[73, 89, 89]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 4), (3.6f, 2), (2.9f, 3)],
            [EnemyTier.EliteMonster] = [(5.3f, 24), (4.9f, 7), (4.7f, 15)],
            [EnemyTier.Boss] = [(6.5f, 62), (6.7f, 51), (6.9f, 55)],
        }) { FirstLevel = 12 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
