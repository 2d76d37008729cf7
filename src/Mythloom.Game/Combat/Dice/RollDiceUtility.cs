namespace Mythloom.Game.Combat;

public static class RollDiceUtility
{
    /// <summary>Rerolls every die below six, always with a higher result.</summary>
    public static Int2 RollHigher(DiceRollingType type, Int2 latest) => new(RollHigher(latest.x), type == DiceRollingType.D6_2 ? RollHigher(latest.y) : -1);

    public static bool IsMaxResult(DiceRollingType type, Int2 result) => result.x == 6 && (type == DiceRollingType.D6 || result.y == 6);

    static int RollHigher(int die) => Chance.Range(Math.Min(die + 1, 6), 7);
}
