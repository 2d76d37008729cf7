namespace Mythloom.Game.Combat;

/// <summary>Where dice are seen to fall. The task ends when the player has confirmed them, never before.</summary>
public interface IDiceTable
{
    static IDiceTable Current { get; set; } = new UnseenDiceTable();

    Task Roll(IDiceRoller roller, DiceRollingType type);
}
