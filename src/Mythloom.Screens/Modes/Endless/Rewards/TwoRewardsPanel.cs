/*
 * Runs the choice between two rewards for an owner who supplies the rewards, the texts and what
 * happens on leaving. A click reaches OnSelect, which offers feathers, asks for confirmation or
 * claims at once. Each claim goes through TwoRewards, which holds the state, and Refresh then
 * copies that state to the buttons and the hint. Show must come before any other call, because it
 * sets the rewards.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Shops;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>Lets the player claim <see cref="TwoRewards"/>. The button to leave appears once the free one is claimed.</summary>
public sealed class TwoRewardsPanel : Node
{
    readonly Heading _title = new(size: 58) { Anchor = Anchor.Centre, Place = new(0, 408) };
    readonly Label _hint = new(Theme.Type.Strong with { Size = 26 }) { Anchor = Anchor.Centre, Place = new(0, 348), Wraps = false };
    readonly EndLoopChoices _choices;
    readonly TextButton btnLeave;
    readonly Action _leave;
    TwoRewards _rewards = null!;

    /// <param name="leave">Called when the player leaves, or has seen both rewards.</param>
    public TwoRewardsPanel(Action leave)
    {
        (Fill, _leave) = (true, leave);
        _choices = new(OnSelect) { Anchor = Anchor.Centre, Place = new(0, -68) };
        btnLeave = new("") { Name = "Leave rewards", Anchor = Anchor.Bottom, Place = new(0, 18), Size = new(340, 68), Clicked = leave };
        var feathers = new CurrencyUIHeader(CurrencyType.PhoenixFeather)
        {
            Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-170, 58), More = static () => OfferFeathers(0),
        };
        Add(_title, _hint, _choices, btnLeave, feathers);
    }

    public void Show(TwoRewards rewards, string title, string leaveCaption)
    {
        _rewards = rewards;
        _title.Text = title;
        btnLeave.Caption.Text = leaveCaption;
        On = true;
        // Sets the content once per showing; Refresh below adds the state that changes with each
        // claim.
        _choices.Offer(rewards.Heroes, rewards.Difficulty.gachaAmount, rewards.ConsumablePool, rewards.Difficulty.consumableItemDropQuantity);
        Refresh();
    }

    public void LeaveIfEmpty()
    {
        // Also passed to TryClaim as a callback, so that the panel leaves by itself when the last
        // reward is gone.
        if (_rewards.Open.Count == 0) _leave();
    }

    static void OfferFeathers(int needed) =>
        PopupController.instance.ShowPopup(new FeatherSupplyPopupParam(needed: needed));

    void OnSelect(EndloopRewardType type)
    {
        // The price is checked first, so a player short of feathers gets the offer instead of a
        // claim. After that, just the first claim asks for confirmation, since it decides which
        // reward will cost feathers.
        if (!_rewards.CanPay) OfferFeathers(_rewards.Price);
        else if (_rewards.Claimed > 0) Claim(type);
        else Ask(type);
    }

    void Ask(EndloopRewardType type)
    {
        ButtonData confirm = new("confirm", ButtonType.Tier1, () => Claim(type));
        Message.Show(new("notice", QuestionAbout(type), confirm, new ButtonData("no", ButtonType.Tier1)) { isRawContent = true });
    }

    string QuestionAbout(EndloopRewardType type)
    {
        // Names the chosen reward first and the other second, next to the price that the other
        // will then have. Choosing the summon therefore puts the consumables second.
        var (taken, other) = type == EndloopRewardType.SpecialSummon ? ("endloop_summon", "endloop_consumables") : ("endloop_consumables", "endloop_summon");
        return Texts.Adventure("endloop_confirm", Texts.Adventure(taken), Texts.Adventure(other), _rewards.SecondPrice);
    }

    void Claim(EndloopRewardType type)
    {
        _rewards.TryClaim(type, LeaveIfEmpty);
        // Runs after every attempt and reads the state anew, so the buttons stay right whether or
        // not the claim succeeded.
        Refresh();
    }

    void Refresh()
    {
        _choices.Show(_rewards.Open, _rewards.Price);
        // Leaving becomes possible after the first claim, and the hint changes along with the
        // button.
        btnLeave.On = _rewards.Claimed > 0;
        _hint.Text = Texts.Adventure(btnLeave.On ? "endloop_hint_second" : "endloop_hint_first");
    }
}
