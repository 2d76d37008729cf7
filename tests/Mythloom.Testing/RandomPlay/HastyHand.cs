using Mythloom.Tests.Screens;

namespace Mythloom.Tests.RandomPlay;

/// <summary>
/// Presses again at the same place shortly after each press. The second press must pay for nothing: neither with something else that came to this place, nor a
/// second time for what the first has paid.
/// </summary>
sealed class HastyHand(SeededRandom random)
{
    const double Shortest = .1, Longest = .35;

    /// <summary>Seconds after which a press is a deliberate hold, not half of a double click.</summary>
    const double Hold = .5;

    (IClickHandler? Target, string Text) _pressed;
    Dictionary<string, int> _purse = [];
    int _presses;

    /// <summary>To be called before each deed, so that its press and its price are noticed.</summary>
    public void Watch()
    {
        (_purse, _presses) = (Belongings.Read(), 0);
        Pointer.Settled -= Notice;
        Pointer.Settled += Notice;
    }

    /// <summary>Repeats the press that has just ended, if there was one. Returns what the second one took from the player without being asked.</summary>
    public string? PressAgain(Host hands)
    {
        // Now and then one press is enough, because a second one can undo the first. A third one is meant.
        if (_presses > 1 || random.Next(10) == 0) return null;
        if (Pointer.Touch is not { Phase: TouchPhase.Ended, Seconds: < Hold } touch || touch.Start != touch.Place) return null;
        var (meant, paid) = (_pressed, Belongings.LostSince(_purse));
        hands.Run(Shortest + random.Next(100) / 100.0 * (Longest - Shortest));
        var before = Belongings.Read();
        hands.Tap(Pointer.Place);
        var lost = Belongings.LostSince(before);
        // What the game exchanges by itself at this moment was not paid by the first press.
        if (_pressed == meant) lost.RemoveAll(entry => !paid.Exists(price => price.Name == entry.Name));
        return lost.Count == 0 ? null : $"A second press meant for {Name(meant)} hit {Name(_pressed)} and cost {string.Join(", ", lost)}";

        static string Name((IClickHandler? Target, string Text) pressed) => $"\"{(pressed.Target as Node)?.Name}\" ({pressed.Text})";
    }

    void Notice()
    {
        if (Pointer.Touch is not { Phase: TouchPhase.Began }) return;
        _presses++;
        var target = Pointer.Hit is PressShield shield ? Stage.Root.FindHit(Pointer.Place, except: shield) : Pointer.Hit;
        while (target is not (null or IClickHandler)) target = target.Parent;
        _pressed = (target as IClickHandler, target is null ? "" : string.Join(", ", InSight.Words(target)));
    }
}
