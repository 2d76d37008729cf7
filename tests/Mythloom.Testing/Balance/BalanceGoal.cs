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
        new(1, 1, [[93, 80, 78], [95, 94, 87]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 8), (4.3f, 7), (2.8f, 10)],
            [EnemyTier.EliteMonster] = [(4.5f, 17), (5.7f, 12), (3.7f, 15)],
            [EnemyTier.Boss] = [(8.6f, 26), (8.4f, 50), (6.9f, 48)],
        }),
        new(2, 4, [[77, 87, 69]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 10), (4.3f, 11), (2.8f, 8)],
            [EnemyTier.EliteMonster] = [(4.6f, 11), (5.3f, 6), (3.3f, 6)],
            [EnemyTier.Boss] = [(5.8f, 40), (6.4f, 39), (7.6f, 57)],
        }) { FirstLevel = 4 },
        new(3, 7, [[68, 82, 85]], new()
        {
            [EnemyTier.Monster] = [(3.1f, 8), (3.4f, 4), (2.6f, 4)],
            [EnemyTier.EliteMonster] = [(3.9f, 17), (4.3f, 7), (2.9f, 13)],
            [EnemyTier.Boss] = [(4.1f, 56), (4.5f, 62), (5.3f, 67)],
        }) { FirstLevel = 7 },
        new(4, 11, [[66, 81, 74]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 9), (3.9f, 5), (2.9f, 5)],
            [EnemyTier.EliteMonster] = [(4.5f, 16), (5, 15), (4.6f, 15)],
            [EnemyTier.Boss] = [(5.6f, 59), (6.6f, 45), (7.6f, 58)],
        }) { FirstLevel = 11 },
        new(5, 13, [[82, 85, 87]], new()
        {
            [EnemyTier.Monster] = [(3.4f, 4), (3.6f, 2), (2.8f, 3)],
            [EnemyTier.EliteMonster] = [(5.2f, 24), (5, 8), (4.7f, 16)],
            [EnemyTier.Boss] = [(6.4f, 60), (6.8f, 54), (6.9f, 61)],
        }) { FirstLevel = 13 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
