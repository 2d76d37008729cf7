namespace Mythloom.Game.Combat;

/// <summary>Takes the dice as they fall, without a paid reroll.</summary>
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
