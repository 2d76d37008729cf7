namespace Mythloom.Game.App;

/// <summary>Nothing to be seen: the view before the first one.</summary>
public sealed class EmptyView : BaseView;
