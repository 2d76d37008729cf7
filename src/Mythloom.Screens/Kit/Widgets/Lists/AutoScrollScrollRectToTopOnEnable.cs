namespace Mythloom.Screens.Widgets;

/// <summary>Put into a scroll area, it brings that back to its start whenever it is switched on.</summary>
public sealed class AutoScrollScrollRectToTopOnEnable : Node
{
    protected override void OnEnabled() => ((ScrollArea)Parent!).NormalizedPosition = Anchor.TopLeft;
}
