using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Offers the two rewards of a won loop, then the first clear's. Opened with the <see cref="EndLoopRewards"/>; without, it shows them anew.</summary>
public sealed class EndLoopRewardView : FadingView
{
    readonly Node btnContainer = new() { Fill = true };
    readonly Heading _title = new(size: 58) { Anchor = Anchor.Centre, Place = new(0, 408) };
    readonly Label _hint = new(Theme.Type.Strong with { Size = 26 }) { Anchor = Anchor.Centre, Place = new(0, 348), Wraps = false };
    readonly EndLoopChoices _choices;
    readonly TextButton btnLeave;
    readonly FirstClearPanel _firstClear;
    EndLoopRewards _rewards = null!;
    List<Item> _firstClearRewards = [];

    public EndLoopRewardView() : base(darkness: .62f)
    {
        _choices = new(OnSelect) { Anchor = Anchor.Centre, Place = new(0, -68) };
        btnLeave = new("") { Name = "Leave rewards", Anchor = Anchor.Bottom, Place = new(0, 18), Size = new(340, 68), Clicked = OnLeave };
        var feathers = new CurrencyUIHeader(CurrencyType.PhoenixFeather)
        {
            Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-170, 58), More = static () => OfferFeathers(0),
        };
        Add(btnContainer.With(_title, _hint, _choices, btnLeave, feathers), _firstClear = new(OnShowFirstClearReward));
    }

    public override void OnSetup(params object[] param)
    {
        if (param is [EndLoopRewards rewards])
        {
            _rewards = rewards;
            AudioController.instance.PlayMusicTrack("victory");
            _choices.Offer(SpecialSummonReward.Pool, rewards.Difficulty.gachaAmount, rewards.ConsumablePool, rewards.Difficulty.consumableItemDropQuantity);
        }
        IngameUIController.instance.ShowHeader();
        (_title.Text, btnLeave.Caption.Text) = (Texts.Adventure("endloop_title"), Texts.Adventure("endloop_leave"));
        (btnContainer.On, _firstClear.On) = (true, false);
        Refresh();
        if (_rewards.HasLeft) ShowFirstClear([]);
    }

    public override void OnShowView(Action? callBack)
    {
        btnContainer.SlideIn(new(0, -50));
        base.OnShowView(() =>
        {
            callBack?.Invoke();
            LeaveIfEmpty();
        });
    }

    public void OnLeave()
    {
        if (_rewards.HasLeft) return;

        if (_rewards.Leave() is { } firstClear) ShowFirstClear(firstClear);
        else _rewards.Finish();
    }

    /// <summary>A run that was resumed after its first clear was paid has nothing to show, and ends at once.</summary>
    public void OnShowFirstClearReward()
    {
        _firstClear.Interactable = false;
        if (_firstClearRewards.Count == 0) _rewards.Finish();
        else IServicePresenter.Current.ShowRewards(_firstClearRewards, [], _rewards.Finish);
    }

    static void OfferFeathers(int needed) =>
        PopupController.instance.ShowPopup(PopupIndex.FeatherSupplyPopup, null, new FeatherSupplyPopupParam(needed: needed));

    void OnSelect(EndloopRewardType type)
    {
        if (!_rewards.CanPay) OfferFeathers(_rewards.Price);
        else if (_rewards.Claimed > 0) Claim(type);
        else Message.Show(CommonPopupParam.ConfirmPopup(() => Claim(type), null, null, "notice", "are_you_sure"));
    }

    void Claim(EndloopRewardType type)
    {
        _rewards.TryClaim(type, LeaveIfEmpty);
        Refresh();
    }

    void Refresh()
    {
        _choices.Show(_rewards.Open, _rewards.Price);
        btnLeave.On = _rewards.Claimed > 0;
        _hint.Text = Texts.Adventure(btnLeave.On ? "endloop_hint_second" : "endloop_hint_first");
    }

    void LeaveIfEmpty()
    {
        if (_rewards.Open.Count == 0) OnLeave();
    }

    void ShowFirstClear(List<Item> rewards)
    {
        (_firstClearRewards, btnContainer.On) = (rewards, false);
        _firstClear.Show(WorldInformation.instance!.IdCharacter, _rewards.Difficulty);
    }
}
