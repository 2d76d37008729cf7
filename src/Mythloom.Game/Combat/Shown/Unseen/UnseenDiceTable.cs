namespace Mythloom.Game.Combat;

/// <summary>Decides about the dice at once.</summary>
public sealed class UnseenDiceTable : IDiceTable
{
    /// <summary>Decides whether a better result is asked for where something pays for it; null accepts every result. Computer players can set it.</summary>
    public Func<Int2, bool>? RollsAgain { get; init; }

    public Task Roll(IDiceRoller roller, DiceRollingType type)
    {
        var result = roller.GetResult();
        while (roller.DecideIfTheResultValid(result) is { KeepRolling: true } again) result = again.NewResult;
        while (roller.IsAbleToReroll(result) && RollsAgain?.Invoke(result) == true) result = roller.Reroll(result).NewResult;
        roller.Confirm();
        return Task.CompletedTask;
    }
}
