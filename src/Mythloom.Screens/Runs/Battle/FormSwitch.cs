using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The button of a hero with a second form. A click explains the change of form; a second button pays for it.</summary>
sealed class FormSwitch : Node, ITooltipShower, ITooltipPointerProcessor
{
    const float Radius = 30, ButtonRoom = 76, Resting = .5f;

    const double Opening = .05, Cover = .3;

    readonly RoundButton btnChangeForm;
    readonly CostDrop txtChangeFormCost = new(34) { Place = new(26, -22) };
    readonly FormInfo infoFormEffectRect = new() { Pivot = Anchor.BottomLeft, Place = new(Radius, Radius + Space.Small), On = false };
    readonly TextButton btnConfirmChangeForm;
    readonly TooltipTrigger tooltip = new();
    string _description = "";

    public FormSwitch(Action confirmed)
    {
        Size = Vector2.Zero;
        Add(btnChangeForm = new(MaterialIconKind.AccountConvert, Radius) { Name = "ChangeForm", Clicked = OnClickViewChangeForm });
        btnChangeForm.Add(txtChangeFormCost);
        Add(infoFormEffectRect).Add(tooltip, btnConfirmChangeForm = new(Texts.General("confirm"), isCall: true)
        {
            Name = "ConfirmForm", Anchor = Anchor.Bottom, Place = new(0, 20), Size = new(220, 56), On = false, Clicked = confirmed,
        });
    }

    public Node gameObject => this;

    public SpaceType spaceType => SpaceType.ScreenSpace;

    public TooltipTurnOffType turnOffType => TooltipTurnOffType.Custom;

    public void ShowCost(int cost) => txtChangeFormCost.Show($"{cost}", CardCostType.Mana);

    public void ShowAffordable(bool isAffordable) => txtChangeFormCost.TextColour = isAffordable ? null : Colour.OutOfMana;

    public void Describe(bool isUsingForm) => _description = isUsingForm ? "char_skill_672_des" : "char_skill_671_des";

    /// <summary>While false, the explanation can be opened but the form cannot be changed.</summary>
    public void SetAllowed(bool isAllowed)
    {
        btnConfirmChangeForm.On = isAllowed;
        btnChangeForm.TweenAlpha(isAllowed ? 1 : Resting, Cover);
        if (infoFormEffectRect.On) Write();
    }

    public void OnClickViewChangeForm()
    {
        if (!GlobalTooltipController.RegisteredTooltip(this, this)) return;
        Write();
        (infoFormEffectRect.On, infoFormEffectRect.Scale) = (true, Vector2.Zero);
        infoFormEffectRect.TweenScale(1, Opening).OnRealTime().OnCompleted(() => tooltip.SetImmediately(infoFormEffectRect.Keywords));
    }

    public void Hide()
    {
        Tweens.Kill(infoFormEffectRect);
        infoFormEffectRect.On = false;
    }

    public bool IsInPos(ITooltipShower shower, Vector2 position) => infoFormEffectRect.Covers(position) || btnChangeForm.Covers(position);

    protected override void OnDisabled()
    {
        GlobalTooltipController.HideTooltipOf(this);
    }

    void Write()
    {
        infoFormEffectRect.Show(Texts.General("change_form"), Texts.Character(_description), Colour.Brass);
        if (btnConfirmChangeForm.On) infoFormEffectRect.Height += ButtonRoom;
    }

    sealed class FormInfo : TooltipPanel
    {
        public FormInfo() : base(400) => (Catches, Blocks) = (true, true);

        public List<TooltipData> Keywords => Content.GetTooltipData();
    }
}
