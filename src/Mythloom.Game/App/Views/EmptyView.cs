namespace Mythloom.Game.App;

/// <summary>An empty view, which is current before the first one.</summary>
public sealed class EmptyView : BaseView;
