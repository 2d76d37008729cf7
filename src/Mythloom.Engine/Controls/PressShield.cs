namespace Mythloom.Engine;

/// <summary>An invisible node above a screen that catches all presses while it is on.</summary>
public sealed class PressShield : Node
{
    public PressShield()
    {
        Name = "Shield";
        Fill = true;
        Catches = true;
    }

    /// <summary>Blocks presses until the player can have seen what has just changed.</summary>
    public void RaiseBriefly()
    {
        Raise();
        Tweens.Call(ClickJudge.Reaction, () => On = false).For(this).OnRealTime();
    }

    /// <summary>Blocks presses until it is switched off, even if it was about to end by itself.</summary>
    public void Raise()
    {
        Tweens.Kill(this);
        On = true;
    }
}
