using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Screens.Dialogue;

/// <param name="changeID">The skill that needs a slot.</param>
/// <param name="onCloseCallback">The popup has closed, with or without a choice.</param>
public sealed record ForgetSkillPopupParam(int changeID, IAdditionalSkillSelectManager manager, Action? onCloseCallback = null) : IPopupParam;
