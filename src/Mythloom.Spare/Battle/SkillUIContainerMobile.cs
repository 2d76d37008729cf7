using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Information;

namespace Mythloom.Spare;

/// <summary>The skill button for touch screens: the first tap explains the skill, a second tap or the popup's button uses it.</summary>
public sealed class SkillUIContainerMobile : SkillUIContainer, IActivePopupInfoProvider, ITooltipPointerProcessor
{
    readonly ConfirmActiveSkillPopup confirmPopup;

    /// <param name="confirmPopup">Shared by all buttons of a row.</param>
    public SkillUIContainerMobile(ConfirmActiveSkillPopup confirmPopup) => (this.confirmPopup, HoverTooltip.On) = (confirmPopup, false);

    public int clickCounter { get; set; }

    bool IActivePopupInfoProvider.IsUsable => Record is not null;

    Vector2 IActivePopupInfoProvider.Position => ToScreen(new(Width, 0));

    public override void OnClick()
    {
        if (clickCounter > 0) confirmPopup.OnConfirm();
        else SetupConfirmPopup();
    }

    public bool IsInPos(ITooltipShower shower, Vector2 position) => confirmPopup.Covers(position) || Covers(position);

    void SetupConfirmPopup()
    {
        confirmPopup.OnSetup(this, this, Record?.Description ?? Texts.General("empty_additional_skill"));
        confirmPopup.OnShowPopup();
        clickCounter = 1;
    }
}
