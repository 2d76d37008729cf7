using Mythloom.Game.App;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

public sealed record WatchAdsPopupParam(SpaceType space = SpaceType.ScreenSpace) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.WatchAdsPopup;
}

/// <summary>Grants the daily free tickets. On the home screen they fly to a counter, elsewhere the reward popup shows them.</summary>
public sealed class WatchAdsPopup() : TicketOfferPopup(new(620, 500), "gifts", 0, "getSummonStarHomeAds")
{
    FloatingCurrencyUI? summonStickFloatingCurrencyUI;

    protected override void OnClaimed(int tickets)
    {
        Hide();
        if (ViewController.instance.currentView is not HomeViewMobile home)
        {
            IServicePresenter.Current.ShowRewards([Tickets(tickets)], [], null);
            return;
        }
        var flying = summonStickFloatingCurrencyUI ??= home.Add(new FloatingCurrencyUI { onBump = home.BumpOptionalCurrency });
        flying.onUpdateNumber = () => home.UpdateOptinonalTicket(flying.ArrivalSeconds);
        flying.Init(CurrencyType.PremiumSummonTicket);
        flying.InvokeWithAmount(tickets, Gift.ScreenPlace, home.OnShowOptionalCurrency(CurrencyType.PremiumSummonTicket, tickets));
    }
}
