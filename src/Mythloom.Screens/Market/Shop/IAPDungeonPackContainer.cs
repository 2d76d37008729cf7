using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>The three dungeon packs with their daily items. If the shop is opened with the key of a pack, that pack is highlighted.</summary>
public sealed class IAPDungeonPackContainer : ShopPackcontainer
{
    public const string TabKey = "dungeon_pack_tab";

    const float Step = 410;

    readonly OfferCard[] _cards;
    IDisposable? _listening;

    public IAPDungeonPackContainer() : base("dungeon_pack", MaterialIconKind.TreasureChest)
    {
        var page = Add(new ShopPage(new(0xFF6B4226)));
        page.Explain("dungeon_pack_tab_des");
        page.Head.Add(new LocalizeHelpPopupTrigger("dungeon_pack_info") { Name = "Help", Anchor = Anchor.Right });
        _cards = [.. DungeonPackAPI.ProductIDs.Select((key, i) => page.Goods.Add(new OfferCard(new(380, 580), () => OnClickClaim(i)) { Name = key }))];
        foreach (var (i, card) in _cards.Index())
            card.Add(new RoundButton(MaterialIconKind.Magnify, 22)
            {
                Name = "Details", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-8), Clicked = () => OnClickShowDetailPack(i),
            });
    }

    public override Item[] Purses => [Item.DungeonKey(1, 0), Item.Currency(CurrencyType.Mileage, 0)];

    protected override string Key => TabKey;

    protected override bool HasReward => DungeonPackAPI.CheckNotification();

    public override bool IsOpen() => FeatureUnlockAPI.IS_UNLOCK_DUNGEON;

    public override void OnShow()
    {
        base.OnShow();
        LoadPackData();
        foreach (var (i, card) in _cards.Index())
        {
            card.IsHighlighted = View.CachedParams?.DungeonPack == card.Name;
            card.SlideIn(new(0, -Space.Huge), new((i - 1) * Step, Space.Wide), 2 * i * Timing.CardInterval);
        }
    }

    /// <summary>The topic is triggered by each claim and at the beginning of each day.</summary>
    protected override void OnEnabled() => _listening = DataNotiTrigger.RegisterValueChange(NotiType.DungeonPackNoti, (_, _) => LoadPackData());

    protected override void OnDisabled() => _listening?.Dispose();

    static void OnClickClaim(int pack)
    {
        if (!DungeonPackAPI.ClaimDailyReward(pack)) FlashNoti.OnShow("cannot_buy_starter_pack_anymore");
    }

    static void OnClickShowDetailPack(int pack) =>
        PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam($"{DungeonPackAPI.RecordOf(pack)!.productDes}_profit"));

    void LoadPackData()
    {
        foreach (var (i, card) in _cards.Index())
        {
            var pack = DungeonPackAPI.RecordOf(i);
            card.On = pack != null;
            if (pack == null) continue;
            bool isReady = DungeonPackAPI.IsAllowReceiveDailyReward(i);
            card.Show(Texts.General(pack.productTitle), pack.ingameItemPrice,
                Texts.Compose($"{ShopPage.Prefix("daily_reward")}\n{Texts.General(pack.productDes)}"), Texts.General(isReady ? "claim_btn" : "taken_today"),
                isReady);
            if (!isReady) card.ShowWait(DataAPIController.DailyQuestNexResetTime);
        }
        UpdateDot();
    }
}
