namespace Mythloom.Game.Combat;

/// <summary>An event of the battle that has not been shown yet.</summary>
public interface ILogData
{
    /// <summary>Prints the entry for debugging.</summary>
    void ShowLog();
}

/// <summary>The end of the battle.</summary>
public sealed class EndCombatPhaseLog(IUnit winner) : ILogData
{
    public readonly IUnit winner = winner;

    public void ShowLog() => Log.Information("<b>Combat has ended");
}

/// <summary>Dice that were rolled by an effect, not by the player.</summary>
public sealed class RollingDiceLogData(int[] dice, RollDiceResult result) : ILogData
{
    /// <summary>In the order of the rolls.</summary>
    public readonly int[] Dice = dice;
    public readonly RollDiceResult Result = result;

    public void ShowLog() { }
}
