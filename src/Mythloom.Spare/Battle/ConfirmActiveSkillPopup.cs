using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>Describes a skill next to its button, with a button to use it. It counts as the open tooltip, so a click elsewhere closes it.</summary>
public sealed class ConfirmActiveSkillPopup : AutoUIElement, ITooltipShower
{
    const float TextWidth = 380;

    readonly Column _lines = new() { Align = Anchor.Top, Spacing = Space.Large, Padding = new(Space.Wide) };
    readonly Label txtDes = new(Screens.Theme.Type.Body) { PreferredWidth = TextWidth };
    readonly TextButton btnContainer = new("", isCall: true) { Name = "Use skill", Size = new(220, 64) };
    readonly TooltipTrigger tooltip = new();
    IActivePopupInfoProvider? parent;
    ITooltipPointerProcessor? _tooltipPointerProcessor;

    public ConfirmActiveSkillPopup()
    {
        (Catches, btnContainer.Clicked) = (true, OnConfirm);
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Card, Inlaid: false) { Edge = Colour.Brass }), _lines.With(txtDes, btnContainer),
            tooltip);
        _lines.SizeChanged += () => Size = _lines.Size;
    }

    public Node gameObject => this;

    public SpaceType spaceType => SpaceType.ScreenSpace;

    public TooltipTurnOffType turnOffType => _tooltipPointerProcessor is null ? TooltipTurnOffType.None : TooltipTurnOffType.Custom;

    /// <param name="processor">Decides which clicks leave the popup open; if null, only its owner closes it.</param>
    public void OnSetup(IActivePopupInfoProvider parent, ITooltipPointerProcessor? processor, string des)
    {
        OnHidePopup();
        (this.parent, _tooltipPointerProcessor) = (parent, processor);
        txtDes.Text = des;
        btnContainer.On = parent.IsUsable;
        btnContainer.Caption.Text = Texts.General("use_item");
    }

    public void OnShowPopup()
    {
        if (parent is null || !GlobalTooltipController.RegisteredTooltip(this, _tooltipPointerProcessor)) return;
        On = true;
        _lines.Rebuild();
        Show(parent.Position, Anchor.Left, default, TooltipFixedData.Beside);
        this.Arrive();
        tooltip.Set(txtDes.GetTooltipData());
    }

    public void OnHidePopup()
    {
        GlobalTooltipController.HideTooltipOf(this);
    }

    public void OnConfirm()
    {
        OnHidePopup();
        parent?.OnActive();
    }

    void ITooltipShower.Hide()
    {
        tooltip.Hide();
        Hide();
        parent?.clickCounter = 0;
    }
}
