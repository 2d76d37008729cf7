namespace Mythloom.Game.Combat;

/// <summary>Accepts the dice without asking for a better result.</summary>
public sealed class UnseenDiceTable : IDiceTable
{
    public Task Roll(IDiceRoller roller, DiceRollingType type)
    {
        var result = roller.GetResult();
        while (roller.DecideIfTheResultValid(result) is { KeepRolling: true } again) result = again.NewResult;
        roller.Confirm();
        return Task.CompletedTask;
    }
}
