namespace Mythloom.Game.Combat;

/// <summary>Shows rolls of dice. The task completes after the player has confirmed them.</summary>
public interface IDiceTable
{
    static IDiceTable Current { get; set; } = new UnseenDiceTable();

    Task Roll(IDiceRoller roller, DiceRollingType type);
}
