using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Converts energy to Energy Stones and back.</summary>
public sealed class ExchangeStaminaPopup : PanelPopup, INumberChanger
{
    readonly Label txtDes = new(Theme.Type.Body) { Anchor = Anchor.Top, Place = new(0, -124), Size = new(900, 40), Align = Anchor.Centre };
    readonly ExchangeSide toEnergyStone, fromEnergyStone;
    IDisposable? _listening;

    public ExchangeStaminaPopup() : base(new(1060, 740), "energy")
    {
        const float Aside = 250;
        Panel.Add(txtDes);
        Panel.Add(new CurrencyUIHeader(CurrencyType.Energy) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(-140, -88) });
        Panel.Add(new CurrencyUIHeader(CurrencyType.EnergyStone) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(140, -88) });
        Panel.Add(toEnergyStone = new("make_stones", static n => (Energy(n), Stones(n)), OnExchangeToEnergyStone) { Place = new(-Aside, -70) });
        Panel.Add(fromEnergyStone = new("break_stones", static n => (Stones(n), Energy(n)), OnExchangeToEnergy) { Place = new(Aside, -70) });
        toEnergyStone.Stepper.SetAnnouncer(this);
    }

    public override void OnSetup(IPopupParam? param)
    {
        DataStaminaAPI.WithdrawStamina();
        toEnergyStone.Stepper.Init(1, Math.Max(StaminaExchangeAPI.MostStonesToMake, 1));
        fromEnergyStone.Stepper.Init(1, Math.Max(StaminaExchangeAPI.MostStonesToBreak, 1));
        fromEnergyStone.About = Texts.General("stone_to_energy_des");
    }

    public void OnFailToIncreaseNumber(int value) =>
        FlashNoti.OnShow(value <= StaminaExchangeAPI.Allowance ? "not_enough_energy" : "convert_time_reach_maximum");

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _listening = DataTrigger.RegisterValueChange(DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN, _ => Refresh());
        DataStaminaAPI.OnUpdateTime += UpdateRefillTime;
        DataStaminaAPI.OnAutoClaim += OnUpdateStamina;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _listening?.Dispose();
        DataStaminaAPI.OnUpdateTime -= UpdateRefillTime;
        DataStaminaAPI.OnAutoClaim -= OnUpdateStamina;
    }

    static Item Stones(int stones) => Item.Currency(CurrencyType.EnergyStone, stones);

    static Item Energy(int stones) => Item.Currency(CurrencyType.Energy, stones * StaminaExchangeAPI.Rate);

    static string Time(double seconds) => TimerUtility.FloatToTimeString((float)Math.Max(seconds, 0), displayHours: true, displayDay: true);

    void OnUpdateStamina(int currentStamina) => Refresh();

    void Refresh()
    {
        (toEnergyStone.Stepper.MaxValue, fromEnergyStone.Stepper.MaxValue) = (StaminaExchangeAPI.MostStonesToMake, StaminaExchangeAPI.MostStonesToBreak);
        UpdateRefillTime(DataStaminaAPI.TIME_TO_REFILL_ONE_STAMINA, DataStaminaAPI.TIME_TO_REFILL_FULL);
    }

    void UpdateRefillTime(float one, float full)
    {
        var now = TimerUtility.GetNow();
        var monday = TimerUtility.GetNextWeekday(now.Date.AddDays(1), DayOfWeek.Monday);
        toEnergyStone.About = Texts.General("energy_to_stone_des", StaminaExchangeAPI.Allowance, Time((monday - now).TotalSeconds));
        txtDes.Text = full <= 0 ? Texts.General("stamina_fulled") : Texts.General("stamina_filling_des", Time(one), Time(full));
    }

    void OnExchangeToEnergyStone(int stones)
    {
        if (StaminaExchangeAPI.TryMakeStones(stones)) Refresh();
        else OnFailToIncreaseNumber(stones);
    }

    void OnExchangeToEnergy(int stones)
    {
        if (StaminaExchangeAPI.TryBreakStones(stones)) Refresh();
        else FlashNoti.OnShow("not_enough_energy_stone");
    }
}
