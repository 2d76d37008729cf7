namespace Mythloom.Game.Combat;

/// <summary>Shows rolls of dice. The task ends when the player has confirmed them, never before.</summary>
public interface IDiceTable
{
    static IDiceTable Current { get; set; } = new UnseenDiceTable();

    Task Roll(IDiceRoller roller, DiceRollingType type);
}
