using System.Numerics;
using Mythloom.Tests.Screens;

namespace Mythloom.Tests.RandomPlay;

/// <summary>
/// Presses again shortly after each press, at the same place or a little beside it. The second press must pay for nothing that the player could not have meant:
/// neither with something that has only just come there, nor a second time for what the first has paid.
/// </summary>
sealed class HastyHand(SeededRandom random)
{
    const double Shortest = .1, Longest = .35;

    /// <summary>Seconds after which a press is a deliberate hold, not half of a double click.</summary>
    const double Hold = .5;

    /// <summary>Pixels by which the hand moves at most between the two presses.</summary>
    const int Farthest = 60;

    Vector2 _step;
    Target _pressed, _beside;
    Dictionary<string, int> _purse = [];
    int _presses;
    double _lastPress;

    /// <summary>The player was pressing already, so each press is meant.</summary>
    bool _goesOn;

    /// <summary>To be called before each deed, so that its press and its price are noticed.</summary>
    public void Watch()
    {
        (_purse, _presses) = (Belongings.Read(), 0);
        _step = random.Next(3) == 0 ? Vector2.Zero : Vector2.Transform(new(random.Next(Farthest + 1), 0), Matrix3x2.CreateRotation(random.Next(628) / 100f));
        Pointer.Settled -= Notice;
        Pointer.Settled += Notice;
    }

    /// <summary>Repeats the press that has just ended, if there was one. Returns what the second one took from the player without being asked.</summary>
    public string? PressAgain(Host hands)
    {
        // Now and then one press is enough, because a second one can undo the first. A third one is meant.
        if (_presses > 1 || _goesOn || _pressed.IsShielded || random.Next(10) == 0) return null;
        if (Pointer.Touch is not { Phase: TouchPhase.Ended, Seconds: < Hold } touch || touch.Start != touch.Place) return null;
        var (meant, beside, paid) = (_pressed, _beside, Belongings.LostSince(_purse));
        hands.Run(Shortest + random.Next(100) / 100.0 * (Longest - Shortest));
        var before = Belongings.Read();
        hands.Tap(touch.Place + _step);
        // Something else that lay there all the time may well be meant.
        if (_pressed.Handler is null || _pressed == beside && _pressed != meant) return null;
        var lost = Belongings.LostSince(before);
        // What the game exchanges by itself at this moment was not paid by the first press.
        if (_pressed == meant) lost.RemoveAll(entry => !paid.Exists(price => price.Name == entry.Name));
        return lost.Count == 0 ? null : $"A second press meant for {meant} hit {_pressed}, {_step} beside it, and cost {string.Join(", ", lost)}";
    }

    void Notice()
    {
        if (Pointer.Touch is not { Phase: TouchPhase.Began }) return;
        if (_presses++ == 0) _goesOn = Clock.RealTime - _lastPress < ClickJudge.Reaction;
        _lastPress = Clock.RealTime;
        (_pressed, _beside) = (Target.At(Pointer.Place), Target.At(Pointer.Place + _step));
    }

    /// <param name="Text">Words around it without numbers, which a first press may well have been meant to change.</param>
    readonly record struct Target(IClickHandler? Handler, string Text, bool IsShielded)
    {
        public static Target At(Vector2 place)
        {
            var hit = Stage.Root.FindHit(place);
            bool isShielded = hit is PressShield;
            while (hit is not (null or IClickHandler)) hit = hit.Parent;
            string text = hit is null ? "" : string.Join(", ", InSight.Words(hit.Parent));
            return new(hit as IClickHandler, string.Concat(text.Where(static letter => !char.IsDigit(letter))), isShielded);
        }

        public override string ToString() => $"\"{(Handler as Node)?.Name}\" ({Text})";
    }
}
