namespace Mythloom.Game.Events;

/// <summary>The rules of a trap: which dialogue follows a die inside the range or outside it, and how many curses. None means the reward.</summary>
public sealed record TrapEventOption(Int2 splitRange, string Stakes, (string Dialogue, int Curses) InRange, (string Dialogue, int Curses) OutOfRange)
{
    public (string Dialogue, int Curses) OutcomeOf(int die) => die >= splitRange.x && die <= splitRange.y ? InRange : OutOfRange;
}
