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
        new(1, 1, [[90, 83, 80], [93, 95, 91]], new()
        {
            [EnemyTier.Monster] = [(3.2f, 10), (4.6f, 8), (3.1f, 11)],
            [EnemyTier.EliteMonster] = [(4.5f, 18), (6.3f, 18), (4.1f, 21)],
            [EnemyTier.Boss] = [(6.6f, 20), (7.7f, 45), (5.7f, 33)],
        }),
        new(2, 3, [[47, 17, 34], [64, 46, 52], [81, 70, 70], [91, 90, 88]], new()
        {
            [EnemyTier.Monster] = [(3.2f, 10), (4.7f, 13), (3.1f, 12)],
            [EnemyTier.EliteMonster] = [(4.9f, 15), (6.6f, 15), (4, 13)],
            [EnemyTier.Boss] = [(6.9f, 32), (9.2f, 31), (7.5f, 36)],
        }),
        new(3, 5, [[15, 1, 9], [27, 7, 22], [38, 23, 38], [48, 57, 63], [73, 75, 76], [81, 92, 87]], new()
        {
            [EnemyTier.Monster] = [(3.6f, 14), (5.1f, 9), (3.3f, 12)],
            [EnemyTier.EliteMonster] = [(5.1f, 31), (6.6f, 25), (4.1f, 22)],
            [EnemyTier.Boss] = [(6.5f, 24), (8.3f, 38), (7.2f, 30)],
        }),
        new(4, 8, [[70, 80, 71]], new()
        {
            [EnemyTier.Monster] = [(3.5f, 11), (3.8f, 5), (3.1f, 5)],
            [EnemyTier.EliteMonster] = [(4.6f, 14), (5, 11), (4.9f, 12)],
            [EnemyTier.Boss] = [(5.7f, 50), (6.5f, 54), (8.1f, 65)],
        }) { FirstLevel = 8 },
        new(5, 11, [[80, 89, 81]], new()
        {
            [EnemyTier.Monster] = [(3.4f, 4), (3.6f, 1), (3.2f, 3)],
            [EnemyTier.EliteMonster] = [(5, 17), (4.9f, 5), (4.8f, 14)],
            [EnemyTier.Boss] = [(6.5f, 58), (7.2f, 53), (7.2f, 63)],
        }) { FirstLevel = 11 },
    ];

    public int[] WonAt(int level) => Won[level - FirstLevel];
}
