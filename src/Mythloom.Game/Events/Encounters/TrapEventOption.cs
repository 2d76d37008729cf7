namespace Mythloom.Game.Events;

/// <summary>
/// The rules of a trap: the dialogue and the number of curses for a roll inside the range and for one outside it. No curses means the reward.
/// </summary>
public sealed record TrapEventOption(Int2 splitRange, string Stakes, (string Dialogue, int Curses) InRange, (string Dialogue, int Curses) OutOfRange)
{
    public (string Dialogue, int Curses) OutcomeOf(int die) => die >= splitRange.x && die <= splitRange.y ? InRange : OutOfRange;
}
