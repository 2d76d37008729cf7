namespace Mythloom.Game.Combat;

/// <summary>An event of the battle that the screen has not shown yet.</summary>
public interface ILogData
{
    /// <summary>Prints it for developers.</summary>
    void ShowLog();
}

/// <summary>The fight is decided.</summary>
public sealed class EndCombatPhaseLog(IUnit winner) : ILogData
{
    public readonly IUnit winner = winner;

    public void ShowLog() => Log.Information("<b>Combat has ended");
}

/// <summary>Dice were rolled by an effect, not by the player.</summary>
public sealed class RollingDiceLogData(int[] dice, RollDiceResult result) : ILogData
{
    /// <summary>In the order in which they fell.</summary>
    public readonly int[] Dice = dice;
    public readonly RollDiceResult Result = result;

    public void ShowLog()
    {
    }
}
