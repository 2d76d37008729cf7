namespace Mythloom.Game.App;

/// <summary>The parameters of the login view.</summary>
public sealed record AuthenViewParam() : ViewParam<AuthenViewParam>(ViewIndex.AuthenView)
{
    /// <summary>Whether to enter the save immediately, because it was just replaced.</summary>
    public bool isPlayAnyway { get; init; }

    /// <summary>With <see cref="isPlayAnyway"/>: runs when the save is loaded and the next view is open.</summary>
    public Action? onEntered { get; init; }
}
