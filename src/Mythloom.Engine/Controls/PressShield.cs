namespace Mythloom.Engine;

/// <summary>An invisible node above a screen that catches all presses while it is on.</summary>
public sealed class PressShield : Node
{
    const double Settling = .25;

    public PressShield()
    {
        Name = "Shield";
        Fill = true;
        Catches = true;
    }

    /// <summary>Blocks a new page for a moment, because the second half of a double click was meant for the page before.</summary>
    public void RaiseBriefly()
    {
        Raise();
        Tweens.Call(Settling, () => On = false).For(this).OnRealTime();
    }

    /// <summary>Blocks presses until it is switched off, even if it was about to end by itself.</summary>
    public void Raise()
    {
        Tweens.Kill(this);
        On = true;
    }
}
