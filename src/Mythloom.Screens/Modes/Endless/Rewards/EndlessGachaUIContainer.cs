/*
 * Lets the player summon heroes as a loop reward, or go back without doing so. Setup takes the
 * pool, amount and stage from the parameter; then either OnGacha1Time draws and opens the result
 * view, or OnHide returns to the rewards. TryAnswer lets just the first of these through, so
 * OnDone is called at most once per setup. As IGachaManager the view also serves the result view,
 * which returns through OnBackFromGachaResult.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <param name="OnDone">Called with true when the heroes were summoned.</param>
/// <param name="Amount">How many heroes are summoned.</param>
/// <param name="Heroes">Those who can appear.</param>
/// <param name="Stage">Where the run is, which decides the odds.</param>
/// <param name="Price">In feathers; 0 if it is free.</param>
public sealed record EndlessGachaParam(Action<bool>? OnDone, int Amount, List<int> Heroes, int Stage, int Price = 0)
    : ViewParam<EndlessGachaParam>(ViewIndex.EndlessGachaView);

/// <summary>The summon at the end of a loop.</summary>
public sealed class EndlessGachaUIContainer : FadingView, IViewWith<EndlessGachaParam>, IGachaManager
{
    const int MostOnLoom = 5;

    readonly BannerLoom _loom;
    readonly ViewHeader _header;
    readonly PriceButton _pull;
    readonly TextButton _help;
    Action<bool>? onCallback;
    List<int> pool = [];
    int amount, stage;
    /// <summary>
    /// True once the player has summoned or gone back; a setup clears it for the next visit.
    /// </summary>
    bool _isAnswered;

    public EndlessGachaUIContainer() : base(darkness: .8f)
    {
        Add(_loom = new(EndLoopChoices.LoomDye, OnClickShowRate), _header = new(OnHide));
        Add(_pull = new("", isCall: true, height: 100)
        {
            Name = "Summon heroes", Anchor = Anchor.Centre, Place = new(0, -452), Width = 560, Clicked = OnGacha1Time,
        });
        _loom.Extras.Add(_help = new("", icon: MaterialIconKind.Help)
        {
            Name = "Summon help", Anchor = Anchor.Bottom, Size = _loom.RatesButton.Size, Clicked = OnClickInfo,
        });
    }

    /// <summary>Never called, because the result view offers no further summon here.</summary>
    GachaManager IGachaManager.GachaManager => throw new NotSupportedException();

    public override bool TakesEscape => true;

    public bool IsLimitPull => true;

    public string GetBannerKey => "";

    public int MaxPullLeft => 0;

    public void OnSetup(EndlessGachaParam param)
    {
        (onCallback, amount, stage) = (param.OnDone, param.Amount, param.Stage);
        _isAnswered = false;
        // Everything after this uses the filtered pool: the heroes on the loom, the pool popup and
        // the pulls.
        pool = EndlessGachaPuller.HeroesAmong(param.Heroes);
        IngameUIController.instance.HideHeader();
        _loom.Write(Texts.Adventure("endloop_summon"), Texts.Adventure("endloop_summon_des", amount));
        // The loom shows the first five heroes at most, while the pulls draw from the whole pool.
        _loom.ShowHeroes([.. pool.Take(MostOnLoom)]);
        _header.Title = Texts.General("gacha");
        _help.Caption.Text = Texts.General("help");
        _pull.Caption.Text = Texts.Adventure("endloop_pull", amount);
        // The price is for display here; OnGacha1Time itself takes no payment and just reports the
        // summon through the callback.
        _pull.Price.Init(param.Price > 0 ? Item.Currency(CurrencyType.PhoenixFeather, param.Price) : Item.Free, InventoryAddess.General);
        _loom.RatesButton.Caption.Text = Texts.Adventure("endloop_pool");
        _loom.SlideIn(new(0, -35), rest: new(0, 30));
        _pull.Arrive();
    }

    /// <summary>The claim is saved together with the rewards, so that quitting during the results does not repeat it.</summary>
    public void OnGacha1Time()
    {
        // A second click, or going back after a summon, stops here, before heroes are drawn or the
        // callback runs again.
        if (!TryAnswer()) return;

        var results = EndlessGachaPuller.Pulls(pool, ConfigController.ConfigEndlessGacha.GetRecordByStage(stage), amount);
        // Comes after the pulls and before the switch, so the claim is reported before the player
        // sees the results.
        onCallback?.Invoke(true);
        IngameViewUIManager.instance.OnSwitchView(new GachaResultViewData(this, results) { IsInRun = true });
    }

    /// <summary>
    /// One summon already draws the full amount, so there is no separate tenfold pull.
    /// </summary>
    public void OnGacha10Time() => OnGacha1Time();

    /// <summary>Returns without summoning.</summary>
    public void OnHide()
    {
        // Shares its guard with the summon: once heroes are drawn, going back can no longer report
        // false.
        if (!TryAnswer()) return;

        onCallback?.Invoke(false);
        OnBackFromGachaResult();
    }

    public override void OnBack() => OnHide();

    /// <summary>
    /// Switches without a parameter, so the reward view goes on with the rewards it already holds.
    /// </summary>
    public void OnBackFromGachaResult() => IngameViewUIManager.instance.OnSwitchView(ViewIndex.EndLoopRewardView);

    public void OnClickShowRate() => PopupController.instance.ShowPopup(new GachaPoolOverviewPopupParam(pool));

    public static void OnClickInfo() =>
        PopupController.instance.ShowPopup(new HelpPopupParam("Adventure", "endloop_summon_reward_help"));

    /// <summary>
    /// Free for the result view, whatever the parameter's price was.
    /// </summary>
    public SummonPrice PriceOf(bool isMany) => new(Item.Free, Item.Free);

    public bool IsEnoughToSummonx1() => true;

    public bool IsEnoughToSummonx10() => true;

    /// <summary>
    /// The first call sets the flag and returns true, because the assignment yields its value;
    /// later calls stop at the check and return false.
    /// </summary>
    bool TryAnswer() => !_isAnswered && (_isAnswered = true);
}
