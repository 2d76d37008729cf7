using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The expeditions: on the left the available heroes, on the right the slots.</summary>
public sealed class AutoModeView : BaseView, IShopSeachByIndex
{
    const float ListWidth = 500, ButtonRoom = 112;

    static CommonPopupParam? _question;

    readonly ViewHeader _header;
    readonly AutoModeDiffSelection _selection;
    readonly ExpeditionNote _note = new() { Anchor = Anchor.Bottom, Place = new(0, ButtonRoom), Width = ListWidth - Space.Huge };
    readonly AutoModeExplorererContainer _container;
    readonly AutoModeEndRunRewardContainer _rewardContainer = new() { On = false };
    readonly TimerCountdown txtTotalTime = new(Theme.Type.Strong with { Size = 26 })
    {
        Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -38), Wraps = false,
    };
    readonly TextButton _autoFill = AtTheFoot(new TextButton("", isCall: true));
    readonly DarkButton _nothingToSend = AtTheFoot(new DarkButton("", null));

    readonly CurrencyUIHeader energyHeader = new(CurrencyType.Energy) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-250, -40) };

    /// <summary>The shop opens with energy from here.</summary>
    int IShopSeachByIndex.Index => IAPShopView.EnergyPage;

    public AutoModeView()
    {
        openAudio = "map_open";
        _autoFill.Clicked = OnClickAutoFill;
        _nothingToSend.Clicked = OnClickAutoFill;
        energyHeader.More = OnClickStamina;
        _container = new(OnClaim, OnAbandon) { Anchor = Anchor.Right };
        _selection = new(OnClickAdventure) { Fill = true };
        var list = new Panel { Anchor = Anchor.Left, Size = new(ListWidth, _container.Height) }.With(_selection, _note, _autoFill, _nothingToSend);
        Add(new Hall(), new Node { Place = new(0, -48), Size = _container.Size + new Vector2(ListWidth + Space.Wide, 0) }.With(list, _container));
        Add(_header = new(OnBack), txtTotalTime, _rewardContainer);
        _header.Add(energyHeader, new LocalizeHelpPopupTrigger("auto_mode_info") { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-60, -46) });
    }

    public override void OnShowView(Action? callBack)
    {
        _header.Title = Texts.General("expedition");
        _autoFill.Caption.Text = _nothingToSend.Caption.Text = Texts.General("expedition_send_all");
        AutoModeDataAPI.ActiveCheck();
        Refresh();
        _container.Show();
        _rewardContainer.ShowWaiting();
        callBack?.Invoke();
    }

    public override void OnHideView(Action callBack)
    {
        AutoModeDataAPI.UnRegisteringExploringTime();
        callBack();
    }

    public override void OnBack()
    {
        if (_rewardContainer.On) _rewardContainer.OnLeave();
        else base.OnBack();
    }

    public void OnClickAutoFill()
    {
        var planned = AutoModeDataAPI.TryAutoFillSlot(out var plan);
        if (planned)
        {
            string question = Texts.General("automode_auto_fill_notice", plan.Cost, plan.Stamina);
            ButtonData confirm = new("confirm", ButtonType.Tier1, () => Send(() => AutoModeDataAPI.ApplyFillState(plan.Record)));
            Ask(new("warning", question, confirm, new ButtonData("no", ButtonType.Tier1)) { isRawContent = true });
        }
        else if (planned.message == AutoModeDataAPI.NoStamina) OfferEnergy();
        else Ask(CommonPopupParam.ConfirmPopup(null, planned.message is null ? "auto_mode_no_god_available" : AutoModeDataAPI.OutOfSlots));
    }

    public static void OnClickStamina() => Gates.Energy.TryEnter();

    /// <summary>Asks for confirmation, ends the expedition early and shows what the hero brings back.</summary>
    /// <param name="done">Called after the player has confirmed.</param>
    public static void AskToAbandon(int index, Action? done = null) => Ask(CommonPopupParam.ConfirmPopup(() =>
    {
        bool isAbandoned = AutoModeDataAPI.TryAbandonRun(index, out _, out var returned);
        done?.Invoke();
        if (isAbandoned) ShowItems(returned, null);
    }, "expedition_recall_question"));

    protected override void OnEnabled()
    {
        AutoModeDataAPI.OnRunStateChanged += OnRunStateChanged;
        AutoModeDataAPI.OnChanged += Refresh;
        DataStaminaAPI.OnAutoClaim += energyHeader.SetNumber;
        TimerUtility.ON_RESUME.Add(OnResume);
    }

    protected override void OnDisabled()
    {
        AutoModeDataAPI.OnRunStateChanged -= OnRunStateChanged;
        AutoModeDataAPI.OnChanged -= Refresh;
        DataStaminaAPI.OnAutoClaim -= energyHeader.SetNumber;
        TimerUtility.ON_RESUME.Remove(OnResume);
        txtTotalTime.StopTime();
    }

    static T AtTheFoot<T>(T button) where T : Button
    {
        button.Name = "Send all";
        button.Anchor = Anchor.Bottom;
        button.Place = new(0, Space.Wide);
        button.Size = new(380, 72);
        return button;
    }

    static void Ask(CommonPopupParam question) => PopupController.instance.ShowPopup(_question = question);

    static void OfferEnergy() => Ask(CommonPopupParam.ConfirmPopup(OnClickStamina, "not_enough_stamina_to_execute"));

    static void ShowItems(List<Item> items, Action? onClose) =>
        PopupController.instance.ShowPopup(new RewardPopupParam([.. items.OrderBy(static item => item.itemType).ThenBy(static item => item.id)], [], onClose));

    void Refresh()
    {
        DataStaminaAPI.WithdrawStamina();
        var data = AutoModeDataAPI.Data;
        _selection.Setup();
        _note.On = data.runs.Count == 0 && _selection.HasAnyone;
        float foot = _note.On ? ButtonRoom + ExpeditionNote.NoteHeight + Space.Medium : ButtonRoom;
        (_selection.SizeOffset, _selection.Place) = (new(-Space.Huge, -foot - Space.Wide), new(Space.Small, (foot - Space.Wide) / 2));
        _container.Setup(data.runs, data.currentAvailableSlot, data.bonusSlot);
        _autoFill.On = _selection.HasAnyoneToSend && data.runs.Count < AutoModeDataAPI.SlotCount;
        _nothingToSend.On = !_autoFill.On;
        if (AutoModeDataAPI.SecondsToFinish is > 0 and var left)
            txtTotalTime.StartTime(0, (float)left, Tinted.Text(Texts.General("total_time"), Colour.Brass), "  ", null);
        else
        {
            txtTotalTime.StopTime();
            txtTotalTime.Text = Texts.General("no_run_in_queue_des");
        }
    }

    /// <summary>Energy has regrown during the pause. The clock may also have been set back, which a countdown does not notice.</summary>
    void OnResume(double seconds) => Refresh();

    /// <summary>Closes an open question of this view, because it may refer to the run that has just ended.</summary>
    void OnRunStateChanged(int index, int id, AutoRunState state)
    {
        if (PopupController.instance.TopPopup is CommonPopup open && open.Shows(_question)) PopupController.instance.HidePopup(open.index);
        if (state != AutoRunState.ONGOING) Sounds.Play("notice");
    }

    void OnClickAdventure(int id, int diff)
    {
        ConditionInfo sent = default;
        Send(() => sent = AutoModeDataAPI.TryManualFill(id, diff, out _));
        if (sent) return;
        if (sent.message is { } refusal) FlashNoti.OnShow(refusal);
        else OfferEnergy();
    }

    /// <summary>Plays the animation of the slots that the action fills.</summary>
    void Send(Action fill)
    {
        int before = AutoModeDataAPI.Data.runs.Count;
        fill();
        var runs = AutoModeDataAPI.Data.runs;
        for (int i = before; i < runs.Count; i++) _container.Insert(runs[i], i);
        if (runs.Count > before) Sounds.Play("map_step");
    }

    void OnAbandon(int index) => AskToAbandon(index);

    /// <summary>The next run moves into this slot, so a second click must be ignored.</summary>
    void OnClaim(int index)
    {
        if (!AutoModeDataAPI.TryClaimReward(index, out var reward, out _, out _)) return;
        ClickJudge.OnChanged(this);
        ShowItems(reward, _rewardContainer.ShowWaiting);
    }
}
