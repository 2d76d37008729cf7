using Mythloom.Game.App;

namespace Mythloom.Screens.Dialogue;

/// <param name="onConfirm">Runs when the popup has closed after a yes.</param>
/// <param name="des">An entry of the general texts, as are the captions of the two buttons.</param>
public sealed record ConfirmForgetSkillPopupParam(
    Artwork? oldSkill, Artwork? newSkill, Artwork? oldBorderSkill, Artwork? newBorderSkill, Action onConfirm, string des, string cancelTitle,
    string confirmTitle) : IPopupParam
{
    /// <summary>Name and rule under the left picture; null for none.</summary>
    public TooltipData? OldMeaning { get; init; }

    /// <summary>The same under the right one.</summary>
    public TooltipData? NewMeaning { get; init; }
}
