namespace Mythloom.Game.Combat;

/// <summary>
/// Where dice are seen to fall. The task ends when the player has confirmed them, never before. As it stands here nobody looks, and the
/// dice are taken as they fall.
/// </summary>
public interface IDiceTable
{
    static IDiceTable Current { get; set; } = new Nothing();

    Task Roll(IDiceRoller roller, DiceRollingType type)
    {
        var result = roller.GetResult();
        while (roller.DecideIfTheResultValid(result) is { KeepRolling: true } again) result = again.NewResult;
        roller.Confirm();
        return Task.CompletedTask;
    }

    sealed class Nothing : IDiceTable;
}
