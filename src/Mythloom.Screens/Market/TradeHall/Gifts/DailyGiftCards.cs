using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.TradeHall;

/// <summary>The two parts of a daily gift next to each other, updated with the save.</summary>
sealed class DailyGiftCards : Node
{
    readonly DailyGift _gift;
    readonly OfferCard _free, _quota;

    public DailyGiftCards(DailyGift gift, Vector2 cardSize)
    {
        _gift = gift;
        float aside = (cardSize.X + Space.Huge) / 2;
        Add(_free = new(cardSize, OnClickFreeClaim) { Name = "Daily gift", Place = new(-aside, 0) });
        Add(_quota = new(cardSize, OnClickQuota) { Name = "Daily bundle", Place = new(aside, 0) });
    }

    public Action? Claimed { get; set; }

    protected override void OnEnabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => QuestnAchievementController.OnResetDataDailyEvent -= Refresh;

    void Refresh()
    {
        var left = _gift.UnitsLeft;
        var tomorrow = DataAPIController.DailyQuestNexResetTime;
        var isEarly = _gift.QuotaOpens > TimerUtility.GetNow();
        _free.Show(Texts.General("daily_gift_title"), _gift.Gift, Texts.General("daily_gift_des"), Texts.General(_gift.IsReady ? "free" : "taken_today"),
            _gift.IsReady);
        _quota.Show(Texts.General("daily_bundle_title"), _gift.WorthOf(left > 0 ? left : AdsController.DailyQuota), Texts.General("daily_bundle_des"),
            left > 0 ? Texts.Compose($"{Texts.General("take_all")} ({left})") : Texts.General("out_of_stock"), left > 0 && !isEarly);
        if (!_gift.IsReady) _free.ShowWait(tomorrow);
        if (left < 1) _quota.ShowWait(tomorrow);
        else if (isEarly) _quota.ShowWait(_gift.QuotaOpens, Refresh);
    }

    void OnClickFreeClaim()
    {
        if (_gift.TryClaim()) OnClaimed();
        else Message.Show(new("notice", "wait_to_tomorrow_to_claim_supply", new ButtonData("yes", ButtonType.CTA)));
    }

    void OnClickQuota()
    {
        if (_gift.TryClaimQuota()) OnClaimed();
    }

    void OnClaimed()
    {
        Refresh();
        Claimed?.Invoke();
    }
}
