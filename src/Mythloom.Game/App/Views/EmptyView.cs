namespace Mythloom.Game.App;

/// <summary>An empty view, which is current before the first one and during a run. Escape leads nowhere from it.</summary>
public sealed class EmptyView : BaseView
{
    public override void OnBack() { }
}
