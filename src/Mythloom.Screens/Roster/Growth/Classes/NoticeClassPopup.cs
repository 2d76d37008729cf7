using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>Asks for confirmation before the main class is changed or a class is reset, which costs diamonds and returns books.</summary>
public sealed class NoticeClassPopup : PanelPopup
{
    readonly Label _description = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -64), Size = new(700, 130), Align = Anchor.Centre,
    };
    readonly DoNotRemindPopupSelector _dontRemind = new();
    readonly CostCurrencyUI currencyUIHeader = new(32);
    readonly RewardCell _refund = new(84);
    readonly Row dontRemindContainer, returnContainer;
    readonly GrowButton confirmBtn;
    NoticeClassPopupParam _param = null!;

    public NoticeClassPopup() : base(new(820, 460), "notice", canClose: false, closesBeside: true)
    {
        Panel.Add(_description);
        Panel.Add(dontRemindContainer = Line().With(_dontRemind));
        Panel.Add(returnContainer = Line().With(Words("reset_costs"), currencyUIHeader, new Node { Width = Space.Huge }, Words("reset_returns"), _refund));
        TextButton back = new(Texts.General("back")) { Clicked = Hide };
        AddAnswers(confirmBtn = new GrowButton(OnConfirm, MaterialIconKind.CheckBold) { Size = back.Size }, back);

        static Row Line() => new() { Anchor = Anchor.Centre, Place = new(0, -22), Align = Anchor.Centre, Spacing = Space.Large };

        static LocalLabel Words(string entry) => new(Theme.Type.Strong, new(GameConfig.GENERAL_LOCALIZE_TABLE, entry)) { Wraps = false };
    }

    /// <summary>Whether the player does not want to be asked about the main class again until the game restarts.</summary>
    public bool Remind { get; private set; }

    public override void OnSetup(IPopupParam? param)
    {
        _param = (NoticeClassPopupParam)param!;
        _description.Text = _param.Description;
        (returnContainer.On, dontRemindContainer.On) = (_param.DataRecord != null, _param.DataRecord == null && !Remind && !_param.HideRemind);
        _dontRemind.SetIsChecked(false);
        if (_param.DataRecord is { } record)
        {
            currencyUIHeader.Init(record.ResetPrice, InventoryAddess.General);
            _refund.Init(record.ResetRefund);
        }
        confirmBtn.Show(Texts.General("confirm"), _param.DataRecord == null || currencyUIHeader.IsAffordable);
    }

    public void OnConfirm()
    {
        if (_param.DataRecord is not { } record) Remind |= _dontRemind.IsChecked();
        else if (!TryPayReset(record)) return;
        Hide();
        _param.ActionCallback();
    }

    bool TryPayReset(ConfigInitCardDeckRecord record)
    {
        if (!currencyUIHeader.IsAffordable)
        {
            FlashNoti.ShowPopup(Texts.General("not_enough_currency_dynamic", Item.GetItemNameOnly(record.ResetPrice)));
            return false;
        }
        DataInventoryAPI.SubtractItem(record.ResetPrice);
        DataInventoryAPI.AddItem(record.ResetRefund);
        AudioController.instance.PlayAudioCue("convert");
        return true;
    }
}
