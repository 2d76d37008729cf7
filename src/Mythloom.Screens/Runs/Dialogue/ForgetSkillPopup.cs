using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens.Dialogue;

/// <summary>Shown when all slots are used: the player replaces a skill with the new one, or closes the popup and keeps his skills.</summary>
public sealed class ForgetSkillPopup : PanelPopup
{
    readonly Label _question = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -56), Size = new(1000, 44), Align = Anchor.Centre,
    };
    readonly SkillChoice _known;

    ForgetSkillPopupParam? data;

    public ForgetSkillPopup() : base(new(1120, 790), "forget_a_skill") =>
        Panel.Add(_question, _known = new(OnSelect) { Place = new(0, -38) });

    public override void OnSetup(IPopupParam? param)
    {
        data = (ForgetSkillPopupParam)param!;
        onClose = data.onCloseCallback;
        var wanted = SkillLook.Record(data.changeID);
        _question.Text = Texts.General("forget_skill_choose", wanted.Name);
        foreach (var (slot, card) in _known.Skills.Index()) card.Show(SelectAdditionalSkillView.Known(slot)!, "forget", slot);
    }

    protected override void Release() => (data, onClose) = (null, null);

    void OnSelect(int index)
    {
        if (data is null) return;
        var old = SelectAdditionalSkillView.Known(index)!;
        var wanted = SkillLook.Record(data.changeID);
        var pictures = ResourceLoader.instance;
        PopupController.instance.ShowPopup(new ConfirmForgetSkillPopupParam(
            old.Picture, wanted.Picture, pictures.GetIconAdditionalSkillBorder(old.level), pictures.GetIconAdditionalSkillBorder(wanted.level),
            () => OnConfirmSelect(index), "forgot_skill_notice", "back", "confirm")
        { OldMeaning = old.Tooltip, NewMeaning = wanted.Tooltip });
    }

    void OnConfirmSelect(int index)
    {
        if (data is not var (skill, manager, _)) return;
        data = null;
        manager.OnConfirmSelect(index, skill);
        Hide();
    }
}
