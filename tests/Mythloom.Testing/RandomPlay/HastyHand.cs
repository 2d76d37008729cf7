using Mythloom.Tests.Screens;

namespace Mythloom.Tests.RandomPlay;

/// <summary>
/// Presses again at the same place shortly after each press. The second press may pay only if it hits the same thing as the first: then it was chosen.
/// </summary>
sealed class HastyHand(SeededRandom random)
{
    const double Shortest = .1, Longest = .35;

    /// <summary>Seconds after which a press is a deliberate hold, not half of a double click.</summary>
    const double Hold = .5;

    (IClickHandler? Target, string Text) _pressed;

    /// <summary>To be called before each deed, so that its press is noticed.</summary>
    public void Watch()
    {
        Pointer.Settled -= Notice;
        Pointer.Settled += Notice;
    }

    /// <summary>Repeats the press that has just ended, if there was one. Returns what the second one took from the player without being asked.</summary>
    public string? PressAgain(Host hands)
    {
        // Now and then one press is enough, because a second one can undo the first.
        if (Pointer.Touch is not { Phase: TouchPhase.Ended, Seconds: < Hold } touch || touch.Start != touch.Place || random.Next(10) == 0) return null;
        var meant = _pressed;
        hands.Run(Shortest + random.Next(100) / 100.0 * (Longest - Shortest));
        var before = Purse.Read();
        hands.Tap(Pointer.Place);
        if (_pressed == meant || Purse.LostSince(before) is not { Count: > 0 } lost) return null;
        return $"A second press meant for {Name(meant)} hit {Name(_pressed)} and cost {string.Join(", ", lost)}";

        static string Name((IClickHandler? Target, string Text) pressed) => $"\"{(pressed.Target as Node)?.Name}\" ({pressed.Text})";
    }

    void Notice()
    {
        if (Pointer.Touch is not { Phase: TouchPhase.Began }) return;
        var target = Pointer.Hit is PressShield shield ? Stage.Root.FindHit(Pointer.Place, except: shield) : Pointer.Hit;
        while (target is not (null or IClickHandler)) target = target.Parent;
        _pressed = (target as IClickHandler, target is null ? "" : string.Join(", ", InSight.Words(target)));
    }
}
