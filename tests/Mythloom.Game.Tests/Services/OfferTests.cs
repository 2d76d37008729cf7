/*
 * Checks what the limited advertisement offers pay out and which analytics events reach the
 * service. The offer tests open a save, let the shared AdsController read it with SetupTime, press
 * the offers and then compare the purse. The milestone test puts its own Service behind the static
 * AnalyticsEventManager and goes from offline to online to see what is kept and sent.
 */
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Services;

public class OfferTests
{
    static AdsController Offers => AdsController.instance;

    [Fact]
    public void One_press_takes_what_is_left_of_the_day_and_tomorrow_there_is_more()
    {
        using var game = new SavedGame();
        Offers.SetupTime();
        int feathers = Owned(CurrencyType.PhoenixFeather);
        List<(AdsResultType, int)> heard = [];
        // A ticket press pays the whole rest of the day at once, reported as 10 units and worth 20
        // tickets.
        foreach (int day in new[] { 1, 2 })
        {
            // A second request during the payment gets nothing.
            Offers.ShowAdsGetMoreTicket(null, (result, _, units) =>
            {
                heard.Add((result, units));
                Offers.ShowAdsGetMoreTicket();
            });
            Offers.ShowAdsGetMoreTicket();
            Offers.ShowAdsGetFeather();
            Offers.ShowAdsGetCardSpirit();
            // Tickets and card spirits are counted from zero and feathers from the starting
            // amount. After day 2 the totals are 40, 400 and 2000; a payment for the nested or the
            // repeated ticket request would push the first number higher.
            Assert.Equal(
                (20 * day, 200 * day, 1000 * day),
                (Owned(CurrencyType.PremiumSummonTicket), Owned(CurrencyType.PhoenixFeather) - feathers, Owned(CurrencyType.CardSpirit)));
            // The saved amount is also used after the next start.
            Offers.SetupTime();
            Assert.False(Offers.HaveAnyTimeRequestAdsRest(isShowPopup: false));
            // Gives the next round its new requests; without it day 2 would pay nothing, as the
            // check above has just shown.
            Offers.ResetLimitAdsWaitable();
        }
        Assert.Equal([(AdsResultType.SUCCESS, 10), (AdsResultType.SUCCESS, 10)], heard);
        Assert.Equal(10, Offers.CurrentRestTimeRequestAdsForFeather);
    }

    [Fact]
    public void Feathers_wait_for_their_time()
    {
        using var game = new SavedGame();
        // The time is stored as a quoted JSON string one hour ahead, and is written before
        // SetupTime so that the controller starts with the wait running.
        Preferences.SetText("KEY_FEATHER_ADS_REQUEST_NEXT_TIME", $"\"{game.Stage.UtcNow.AddHours(1):O}\"");
        Offers.SetupTime();
        int before = Owned(CurrencyType.PhoenixFeather);
        Offers.ShowAdsGetFeather();
        // A refused request costs nothing: the feathers are unchanged and all 10 requests remain.
        Assert.Equal((before, 10), (Owned(CurrencyType.PhoenixFeather), Offers.CurrentRestTimeRequestAdsForFeather));
    }

    [Fact]
    public void A_milestone_is_reported_once_per_save_however_late_it_can_be_sent()
    {
        using var game = new SavedGame();
        var service = new Service();
        AnalyticsEventManager.Service = service;
        try
        {
            // Pushed twice while offline, yet sent once later. The value contains the separator
            // that the stored record uses between values, so splitting it wrongly would lose part
            // of "a~b".
            for (int i = 0; i < 2; i++) AnalyticsEventManager.PushEvent("map", "hero", "a~b");
            AnalyticsEventManager.PushEvent("loop", isJustOneTime: false);
            service.IsOnline = true;
            AnalyticsEventManager.CheckCacheExistToPush();
            AnalyticsEventManager.CheckCacheExistToPush();
            // The name alone decides whether a milestone was reported, so the new value "c" is not
            // sent either.
            AnalyticsEventManager.PushEvent("map", "hero", "c");
            AnalyticsEventManager.PushEvent("loop", isJustOneTime: false);
            Assert.Equal(["map hero a~b", "loop", "loop"], service.Sent);
            Assert.Equal("hero~a~b", DataAPIController.GetDataByRawKey<string, string>(DataPath.ANALYTICS_EVENT_TRACKING, "map"));

            // Two wins on the same map add just one count event and one first-clear event.
            for (int i = 0; i < 2; i++) DataCampaignModeAPI.OnFinishMap(1, 17);
            Assert.Equal(["clear_caimpain_map_count count 1", "first_time_clear_map_01"], service.Sent[3..]);
        }
        finally
        {
            AnalyticsEventManager.Service = null;
        }
    }

    sealed class Service : IAnalyticsService
    {
        public List<string> Sent { get; } = [];

        public bool IsOnline { get; set; }

        public void LogEvent(string eventName, params (string Name, object Value)[] parameters) =>
            Sent.Add(eventName + string.Concat(parameters.Select(parameter => $" {parameter.Name} {parameter.Value}")));
    }
}
