namespace Mythloom.Game.App;

/// <summary>What the login view is opened with.</summary>
public sealed class AuthenViewParam : ViewParam
{
    /// <summary>Goes on into the save at once, because it was just replaced.</summary>
    public bool isPlayAnyway { get; init; }

    /// <summary>With <see cref="isPlayAnyway"/>: runs when the save is loaded and the view has led on.</summary>
    public Action? onEntered { get; init; }
}
