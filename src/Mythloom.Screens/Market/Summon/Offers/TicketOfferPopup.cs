using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The base of popups that grant the daily free summon tickets.</summary>
public abstract class TicketOfferPopup : PanelPopup
{
    readonly Label _description = new(Theme.Type.Body with { Size = 24 }) { Anchor = Anchor.Top, Place = new(0, -250), Width = 420, Align = Anchor.Top };
    readonly TimerCountdown timerCooldown = new(Theme.Type.Number(32)) { Anchor = Anchor.Bottom, Place = new(0, 62), Wraps = false };
    readonly TextButton _claim = new("", isCall: true, MaterialIconKind.Gift) { Name = "Claim tickets", Anchor = Anchor.Bottom, Size = new(360, 80) };
    readonly string _placement;

    /// <param name="giftX">Horizontal position of the gift, relative to the middle of the panel.</param>
    protected TicketOfferPopup(Vector2 size, string title, float giftX, string placement) : base(size, title, closesBeside: true)
    {
        _placement = placement;
        _claim.Place = new(0, 44);
        _claim.Clicked = OnRequestAds;
        Panel.Add(new Node { Anchor = Anchor.Centre, Place = new(giftX, 0), Size = size with { X = 1 } }.With(Gift, _description, _claim, timerCooldown));
    }

    /// <summary>Start of the ticket animation.</summary>
    protected RewardCell Gift { get; } = new(150, .26f) { Anchor = Anchor.Top, Place = new(0, -78) };

    static AdsController Ads => AdsController.instance;

    public override void OnSetup(IPopupParam? param) => ResetCountDown();

    protected static Item Tickets(int amount) => Item.Currency(CurrencyType.PremiumSummonTicket, amount);

    /// <summary>Called when the tickets have been added to the inventory.</summary>
    protected abstract void OnClaimed(int tickets);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        timerCooldown.StopTime();
    }

    /// <summary>Shows the button, or the time until the next gift.</summary>
    void ResetCountDown()
    {
        int left = Ads.CurrentRestTimeRequestAdsForTicket;
        var next = left > 0 ? Ads.NextTimeCanRequestTicketAds : DataAPIController.DailyQuestNexResetTime;
        float wait = (float)(next - TimerUtility.GetNow()).TotalSeconds;
        timerCooldown.On = wait > 0;
        _claim.On = wait <= 0;
        Gift.IsDark = left < 1;
        Gift.Init(Tickets((left > 0 ? left : Ads.MaxTimeRequestAdsForTicket) * AdsController.TicketsPerUnit));
        _claim.Caption.Text = Texts.General("watch_ads_btn");
        _description.Text = Texts.General(left > 0 ? "free_ticket_des" : "free_ticket_taken");
        // One second longer, so that the new day has begun when the countdown ends.
        if (wait > 0) timerCooldown.StartTime(1, wait + 1, "", " ", ResetCountDown);
    }

    void OnRequestAds() => Ads.ShowAdsGetMoreTicket(new(placementName: _placement), (result, _, time) =>
    {
        ResetCountDown();
        if (result == AdsResultType.SUCCESS) OnClaimed(time * AdsController.TicketsPerUnit);
    });
}
