using Mythloom.Game.Heroes;

namespace Mythloom.Game.Collection;

/// <summary>Choosing the three classes of a deck. No class is in two slots, and the main slot is never empty.</summary>
public sealed class DeckClassChoice(int[] classes)
{
    const int Empty = -1;

    public int[] Classes { get; private set; } = [.. classes];

    /// <summary>The classes at the start, or at the last <see cref="Accept"/>.</summary>
    public int[] Accepted { get; private set; } = [.. classes];

    public bool HasMain => Classes[0] > 0;

    public bool IsChanged => !Classes.SequenceEqual(Accepted);

    /// <summary>The first empty slot, or the main slot when all are filled.</summary>
    public int NextSlot => Math.Max(0, Array.IndexOf(Classes, Empty));

    /// <summary>Each accepted class that is gone, with the class that replaces it or -1.</summary>
    public IEnumerable<(int Old, int New)> Replacements =>
        Accepted.Except([Empty, .. Classes]).Zip([.. Classes.Except([Empty, .. Accepted]), Empty, Empty, Empty]);

    /// <summary>Removes the class if it is in this slot already; exchanges the slots if it is in another one.</summary>
    public ClassChange Equip(int slot, int idClass)
    {
        if (idClass < 1 || idClass == Classes[slot])
        {
            if (slot == 0) return ClassChange.CannotRemoveMain;
            Classes[slot] = Empty;
            return ClassChange.Done;
        }
        int from = Array.IndexOf(Classes, idClass);
        if (from == 0 && Classes[slot] == Empty) return ClassChange.CannotSwapMain;
        if (from >= 0) Classes[from] = Classes[slot];
        Classes[slot] = idClass;
        return ClassChange.Done;
    }

    public void Accept() => Accepted = [.. Classes];

    public void SwitchBack() => Classes = [.. Accepted];
}
