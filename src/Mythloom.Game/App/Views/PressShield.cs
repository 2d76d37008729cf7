namespace Mythloom.Game.App;

/// <summary>Lies unseen over a screen and swallows all presses while it is on.</summary>
public sealed class PressShield : Node
{
    const double Settling = .25;

    public PressShield() => (Name, Fill, Catches) = ("Shield", true, true);

    /// <summary>For a page that has just come: the second half of a double click was meant for the one before.</summary>
    public void RaiseBriefly()
    {
        Raise();
        Tweens.Call(Settling, () => On = false).For(this).OnRealTime();
    }

    /// <summary>Until it is switched off, also where it was about to go by itself.</summary>
    public void Raise()
    {
        Tweens.Kill(this);
        On = true;
    }
}
