using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Shops;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>Offers the two rewards of a successful expedition over the slots. It can be left once the free one is taken.</summary>
public sealed class AutoModeEndRunRewardContainer : Node
{
    readonly Node btnContainer = new() { Fill = true };
    readonly Heading _title = new(size: 58) { Anchor = Anchor.Centre, Place = new(0, 400) };
    readonly Label _hint = new(Theme.Type.Strong with { Size = 26 }) { Anchor = Anchor.Centre, Place = new(0, 342), Wraps = false };
    readonly EndLoopChoices _choices;
    readonly TextButton btnLeave;
    ExpeditionRewards _rewards = null!;

    public AutoModeEndRunRewardContainer()
    {
        Fill = true;
        _choices = new(OnSelect) { Anchor = Anchor.Centre, Place = new(0, -58) };
        btnLeave = new("") { Name = "Leave rewards", Anchor = Anchor.Bottom, Place = new(0, 22), Size = new(340, 72), Clicked = OnLeave };
        var feathers = new CurrencyUIHeader(CurrencyType.PhoenixFeather)
        {
            Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-170, 58), More = static () => OfferFeathers(0),
        };
        Add(new NightVeil(.94f), btnContainer.With(_title, _hint, _choices, btnLeave, feathers));
    }

    public void OnShow(int diff, List<int> pool)
    {
        (_rewards, On) = (new(diff, pool), true);
        (_title.Text, btnLeave.Caption.Text) = (Texts.General("expedition_home"), Texts.General("leave_shop"));
        _choices.Offer(_rewards.Heroes, _rewards.Difficulty.gachaAmount, _rewards.ConsumablePool, _rewards.Difficulty.consumableItemDropQuantity);
        Refresh();
        btnContainer.SlideIn(new(0, -50));
    }

    public void OnLeave()
    {
        if (_rewards.Claimed > 0) On = false;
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
        _rewards.TryClaim(type, () => On = _rewards.Open.Count > 0);
        Refresh();
    }

    void Refresh()
    {
        _choices.Show(_rewards.Open, _rewards.Price);
        btnLeave.On = _rewards.Claimed > 0;
        _hint.Text = Texts.Adventure(btnLeave.On ? "endloop_hint_second" : "endloop_hint_first");
    }
}
