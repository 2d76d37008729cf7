namespace Mythloom.Spare;

/// <summary>A child node of a scroll area that scrolls it back to the start whenever it is switched on.</summary>
public sealed class AutoScrollScrollRectToTopOnEnable : Node
{
    protected override void OnEnabled() => ((ScrollArea)Parent!).NormalizedPosition = Anchor.TopLeft;
}
