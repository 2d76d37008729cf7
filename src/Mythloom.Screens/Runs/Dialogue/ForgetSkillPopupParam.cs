using Mythloom.Game.App;
using Mythloom.Game.Events;

namespace Mythloom.Screens.Dialogue;

/// <param name="changeID">The new skill.</param>
/// <param name="onCloseCallback">Called when the popup has closed, with or without a choice.</param>
public sealed record ForgetSkillPopupParam(int changeID, IAdditionalSkillSelectManager manager, Action? onCloseCallback = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.ForgetSkillPopup;
}
