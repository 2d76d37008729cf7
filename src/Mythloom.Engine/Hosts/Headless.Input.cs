namespace Mythloom.Engine;

/// <summary>The player's actions on the simulated window.</summary>
public sealed partial class Headless
{
    readonly List<string> _openedLinks = [];
    bool _isMinimised;

    /// <summary>The pages that the game tried to open in a browser.</summary>
    [UnusedByGame]
    public IReadOnlyList<string> OpenedLinks => _openedLinks;

    /// <summary>Minimises the window: the date advances, but there are no frames.</summary>
    [UnusedByGame]
    public void Minimise()
    {
        _isMinimised = true;
        Pause();
    }

    /// <summary>Reverts <see cref="Minimise"/> with the next frame.</summary>
    public void Restore() => _isMinimised = false;

    /// <summary>Switches to another window, or back.</summary>
    public void Focus(bool isFocused) => SetFocus(isFocused);

    /// <summary>Presses the window's close button.</summary>
    [UnusedByGame]
    public new void Close()
    {
        base.Close();
        Step();
    }

    protected override void ComeToFront()
    {
        Restore();
        Focus(true);
    }

    internal override void OpenLink(string address) => _openedLinks.Add(address);
}
