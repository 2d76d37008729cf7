namespace Mythloom.Engine;

/// <summary>What the player does with the imagined window.</summary>
public sealed partial class Headless
{
    readonly List<string> _openedLinks = [];
    bool _isMinimised;

    /// <summary>The pages that the game wanted to show in a browser.</summary>
    public IReadOnlyList<string> OpenedLinks => _openedLinks;

    /// <summary>A minimised window: the date goes on, the frames don't.</summary>
    public void Minimise()
    {
        _isMinimised = true;
        Pause();
    }

    /// <summary>Undoes <see cref="Minimise"/> with the next frame.</summary>
    public void Restore() => _isMinimised = false;

    /// <summary>Turns to another window, or back.</summary>
    public void Focus(bool isFocused) => SetFocus(isFocused);

    internal override void OpenLink(string address) => _openedLinks.Add(address);
}
