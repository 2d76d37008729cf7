/*
 * Shows a question, a price in diamonds and the number of points that come back, and runs a
 * callback if the player confirms. OnSetup needs a Param and keeps it until OnConfirm uses it up.
 * The popup itself neither takes the diamonds nor resets a tree; both are left to the callback.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>Asks for confirmation before a skill tree is reset, with the price (red if the player cannot pay it) and the number of returned points.</summary>
public sealed class ResetSkillTreeCostPopup : PanelPopup
{
    readonly Label _question = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -64), Size = new(700, 100), Align = Anchor.Centre,
    };

    readonly Label _costs = new(Theme.Type.Strong) { Wraps = false }, _returns = new(Theme.Type.Strong) { Wraps = false };
    readonly CostCurrencyUI txtCost = new(32);
    readonly Tag txtSkillPointReturn = new("", 30, MaterialIconKind.StarFourPoints);
    readonly GrowButton _confirm;
    Param? _data;

    public ResetSkillTreeCostPopup() : base(new(820, 420), "reset_skill", canClose: false, closesBeside: true)
    {
        Panel.Add(_question, new Row { Place = new(0, -4), Align = Anchor.Centre, Spacing = Space.Large }
            .With(_costs, txtCost, new Node { Width = Space.Huge }, _returns, txtSkillPointReturn));
        TextButton back = new(Texts.General("back")) { Clicked = Hide };
        AddAnswers(_confirm = new(OnConfirm, MaterialIconKind.CheckBold) { Size = back.Size }, back);
    }

    public override void OnSetup(IPopupParam? param)
    {
        // A parameter of another type fails at this cast, while null passes it and fails at the
        // first use of _data below.
        _data = (Param)param!;
        txtCost.Init(Item.Currency(CurrencyType.Diamonds, _data.cost), InventoryAddess.General);
        (_question.Text, txtSkillPointReturn.Text) = (Texts.General("reset_skill_question"), $"{_data.skillPointReturn}");
        _costs.Text = Texts.General("cost_to_reset_skill_tree");
        _returns.Text = Texts.General("reset_returns");
        // Has to follow txtCost.Init, which sets the price that IsAffordable judges.
        _confirm.Show(Texts.General("confirm"), txtCost.IsAffordable);
    }

    public void OnConfirm()
    {
        // The callback is taken out and _data cleared before anything else happens, so a second
        // press finds null and can't run the callback twice. Hide comes before the callback, so
        // that whatever the callback opens comes after this popup was told to close.
        var callback = _data?.Callback;
        _data = null;
        Hide();
        callback?.Invoke();
    }

    /// <param name="cost">In diamonds. The callback takes them, or shows that there are not enough.</param>
    public sealed record Param(int cost, int skillPointReturn, Action Callback) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.ResetSkillTreeCostPopup;
    }
}
