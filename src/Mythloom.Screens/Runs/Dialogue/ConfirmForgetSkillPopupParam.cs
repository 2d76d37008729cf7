using Mythloom.Game.App;

namespace Mythloom.Screens.Dialogue;

/// <param name="onConfirm">Called after the player has confirmed and the popup has closed.</param>
/// <param name="des">Key of a general text, like the captions of the two buttons.</param>
public sealed record ConfirmForgetSkillPopupParam(
    Artwork? oldSkill, Artwork? newSkill, Artwork? oldBorderSkill, Artwork? newBorderSkill, Action onConfirm, string des, string cancelTitle,
    string confirmTitle) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.ConfirmForgetSkillPopup;

    /// <summary>Name and description below the left picture; null for none.</summary>
    public TooltipData? OldMeaning { get; init; }

    /// <summary>Name and description below the right picture; null for none.</summary>
    public TooltipData? NewMeaning { get; init; }
}
