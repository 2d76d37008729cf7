using System.Numerics;
using Mythloom.Game.Services;
using Mythloom.Screens.Rewards;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>Diamonds, energy and feathers at the top of the home screen. Losses are shown at once, gains when the popup that granted them closes.</summary>
sealed class HomePurses : Node
{
    const int FewestCoins = 20;
    const double OptionalSeconds = 3;

    readonly Purse _diamonds, _energy, _feathers;
    readonly CurrencyUIHeader optionalCurrency = new() { Name = "Optional purse", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, On = false };

    public HomePurses()
    {
        Fill = true;
        Add(optionalCurrency);
        _diamonds = AddPurse(CurrencyType.Diamonds);
        _energy = AddPurse(CurrencyType.Energy);
        _feathers = AddPurse(CurrencyType.PhoenixFeather);
        _feathers.Header.Add(new Node { Anchor = Anchor.TopRight, Place = new(4, -4) }.With(NewsMark.Of(NotiType.FreeDailyFeather)));
    }

    /// <summary>Reads the save and shows the counters one after the other.</summary>
    public void Show()
    {
        DataStaminaAPI.WithdrawStamina();
        // Energy is only used by the endless mode.
        _energy.Header.On = FeatureUnlockAPI.IS_UNLOCK_ENDLESS;
        (_energy.Header.More, _feathers.Header.More) = (WayTo(Gates.Energy), WayTo(Gates.Feathers));
        var shown = Array.FindAll([_feathers, _energy, _diamonds], static purse => purse.Header.On);
        foreach (var (i, (type, header, coins)) in shown.Index())
        {
            header.Init(type, isOnlyUpdateWhenDecrease: true);
            coins.Init(type);
            (header.Place, header.Alpha) = (new(-288 - i * CurrencyUIHeader.Step, -40), 0);
            header.TweenAlpha(1, .15).Delay(.2 - i * .05).OnRealTime();
        }

        static Action? WayTo(Gate gate) => gate.IsOpen ? () => gate.TryEnter() : null;
    }

    /// <summary>Shows the saved amounts at once, after a gain without a coin animation.</summary>
    public void CatchUp()
    {
        foreach (var (_, header, _) in (Purse[])[_diamonds, _energy, _feathers])
            if (header.On)
                header.SetNumber(header.SavedValue);
    }

    /// <param name="position">Start of the coin animation in pixels.</param>
    public void SetCurrency(int delta, CurrencyType type, Vector2 position)
    {
        if (Array.Find([_diamonds, _energy, _feathers], purse => purse.Type == type) is not (_, { Active: true } header, var coins)) return;
        if (delta < 1) header.SetNumber(header.SavedValue);
        else coins.InvokeWithAmount(Math.Max(FewestCoins, delta), position, header.iconCurrency.ScreenPlace);
    }

    /// <summary>Shows an additional counter for a moment, with the amount before a gain. Returns the target of the coin animation in pixels.</summary>
    public Vector2 ShowOptional(CurrencyType type, int delta)
    {
        Tweens.Kill(optionalCurrency);
        (optionalCurrency.On, optionalCurrency.Alpha) = (true, 0);
        optionalCurrency.Place = _diamonds.Header.Place - new Vector2(CurrencyUIHeader.Step, 0);
        optionalCurrency.TemporaryInit(type, Item.GetItemAmount(Item.Currency(type, 0)) - delta);
        optionalCurrency.TweenAlpha(1, .15).OnRealTime();
        optionalCurrency.TweenAlpha(0, .15).Delay(OptionalSeconds).OnRealTime().OnCompleted(() => optionalCurrency.On = false);
        return optionalCurrency.iconCurrency.ScreenPlace;
    }

    /// <param name="arriving">Seconds until the last coin arrives.</param>
    public void CountUpOptional(double arriving)
    {
        optionalCurrency.OnUpdateNumber(optionalCurrency.SavedValue - optionalCurrency.currentValue);
        optionalCurrency.UpdateTextAmount(arriving);
    }

    public void BumpOptional() => optionalCurrency.Bump();

    protected override void OnEnabled()
    {
        RewardPopup.Collected += SetCurrency;
        DataStaminaAPI.OnAutoClaim += _energy.Header.SetNumber;
    }

    protected override void OnDisabled()
    {
        RewardPopup.Collected -= SetCurrency;
        DataStaminaAPI.OnAutoClaim -= _energy.Header.SetNumber;
    }

    Purse AddPurse(CurrencyType type)
    {
        var header = Add(new CurrencyUIHeader { Name = type.ToString(), Anchor = Anchor.TopRight, Pivot = Anchor.Centre });
        var coins = Add(new FloatingCurrencyUI { Interval = .02, Scatter = 110, onBump = header.Bump });
        coins.onUpdateNumber = CountUp;
        return new(type, header, coins);

        void CountUp()
        {
            header.OnUpdateNumber(header.SavedValue - header.currentValue);
            header.UpdateTextAmount(coins.ArrivalSeconds);
            Sounds.Play("gem");
        }
    }

    sealed record Purse(CurrencyType Type, CurrencyUIHeader Header, FloatingCurrencyUI Coins);
}
