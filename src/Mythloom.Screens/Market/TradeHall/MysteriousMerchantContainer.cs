using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>The Arcanum: the merchant's daily offers, his level, and a button for new offers.</summary>
public sealed class MysteriousMerchantContainer : TradeShopPopupContent, IMerchantShop, IViewBackCallback
{
    const int Anansi = DataMysteriousMerchantAPI.MERCHANT_ID, NUMBER_OF_CELLS_PER_ROW = 4;

    readonly ScrollGrid<MysteriousShopItem> scroller;
    readonly Label txtTime = new(ShopPage.HeadStyle) { Anchor = Anchor.Left, Place = new(390, 0), Wraps = false };
    readonly TextButton _level = new("", icon: MaterialIconKind.Spider) { Name = "Merchant level", Anchor = Anchor.Left, Size = new(260, 64) };
    readonly NewsMark enhanceableObj = new(isReward: false) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre };
    readonly RoundButton inventoryIcon = new(MaterialIconKind.BagPersonal, 32) { Name = "Storage", Anchor = Anchor.Left, Place = new(284, 0) };
    readonly PriceButton refreshButton = new("", height: 64) { Name = "Refresh", Anchor = Anchor.Right, Width = 360 };
    readonly FloatingCurrencyUI _flight = new();
    MysteriousMerchantData _stock = new();

    public MysteriousMerchantContainer(MysteriousMerchantPopup hall)
        : base(hall, "arcanum_shop", new(new(0xFF7A2F6E), MaterialIconKind.Spider, "jungle", "anansi_2"))
    {
        scroller = Page.AddGrid(NUMBER_OF_CELLS_PER_ROW, 290, ShowSlot);
        Page.Head.Add(_level.With(enhanceableObj), inventoryIcon, txtTime, refreshButton);
        Add(_flight);
        (_level.Clicked, inventoryIcon.Clicked) = (OnClickInfo, static () => Gates.Storage.TryEnter());
        (refreshButton.Clicked, _flight.onBump) = (DataMysteriousMerchantAPI.RefreshMysteriousMerchantShop, () => inventoryIcon.Pop());
    }

    public override bool IsUnlocked => FeatureUnlockAPI.IS_UNLOCK_MERCHANT;

    static MerchantCacheData Cache => DataMysteriousMerchantAPI.MerchantCacheData;

    public override string UnlockConditionKey() =>
        Texts.Join(" ", [Texts.General("required_unlock_character", CharacterNameLocalizer.GetCharacterNameLocalized(Anansi)),
            Texts.General("arcanum_unlock_hint")]);

    public override void OnRefused()
    {
        (string, Action) summon = (Texts.General("go_to_mode", Texts.General("gacha")),
            static () => MysteriousMerchantPopup.GoTo(Gates.Summon, new(GachaBannerType.MerchantBanner)));
        (string, Action) pass = (Texts.General("go_to_chaos_island_pass"),
            static () => MysteriousMerchantPopup.GoTo(Gates.EndlessPass, new(IAPEndlessPassShopContainer.TabKey)));
        Popup.ShowLock(this, FeatureUnlockAPI.IS_UNLOCK_ENDLESS ? [summon, pass] : [summon]);
    }

    public override void Show() => Refresh(Stored(), Cache);

    public void Refresh(MysteriousMerchantData stock, MerchantCacheData cache)
    {
        if (!Active) return;
        _stock = stock.Clone();
        var currencies = stock.cost.Take(cache.slotUnlocked).Select(static cost => new Item(cost.itemType, cost.id));
        Popup.Scene.SetCost([.. currencies.Distinct().Order(new ItemCompare())]);
        scroller.Show(Math.Min(stock.items.Length, DataMysteriousMerchantAPI.ReachableSlots));
        RefreshCacheData(cache);
        OnUpdate(DataMysteriousMerchantAPI.SecondsLeft);
    }

    public void RefreshCacheData(MerchantCacheData cache)
    {
        if (!Active) return;
        int level = DataMysteriousMerchantAPI.Level, freeLeft = cache.freeRefreshShopTime - _stock.freeFreshTimeUsed;
        _level.Caption.Text = Texts.General("merchant_level", level - 1);
        enhanceableObj.On = !DataInventoryAPI.IsHeroReachMaxLevel(Anansi).IsReached
            && Item.GetItemAmount(Item.Shard(Anansi, 0)) >= GameConfig.instance.GetShardRequiredToEnhance(level);
        refreshButton.Caption.Text = freeLeft > 0 ? Texts.General("refresh_free", freeLeft) : Texts.General("refresh");
        refreshButton.Price.Init(freeLeft > 0 ? Item.Free : Item.Currency(CurrencyType.Gold, cache.refreshCost), InventoryAddess.General);
    }

    public void OnUpdate(double seconds)
    {
        if (Active) txtTime.Text = Texts.Compose($"{ShopPage.Prefix("new_goods_in")} {TimerUtility.FloatToTimeString((float)seconds, displayHours: true)}");
    }

    /// <summary>The new goods take no press until the player can have seen them.</summary>
    public void OnComplete()
    {
        if (!Active) return;
        ClickJudge.OnChanged(this);
        OnUpdate(0);
    }

    public void OnBackFromHeroEnhance() => ViewController.instance.OnSwitchView(ViewIndex.HomeView,
        static () => Gates.Merchant.TryEnter(new(null, MysteriousMerchantPopup.ArcanumIndex)));

    protected override void OnWake() => DataMysteriousMerchantAPI.Shop = this;

    protected override void OnDestroyed() => DataMysteriousMerchantAPI.Shop = null;

    static MysteriousMerchantData Stored() => DataAPIController.GetData<MysteriousMerchantData>(DataPath.MYSTERIOUS_MERCHANT_DATA);

    static string UnlockText(int slot) => Texts.General("unlock_at", MerchantCacheData.GetLevelUnlock(slot));

    /// <summary>Tells of shards that their hero no longer needs what the player gets instead.</summary>
    static string Conversion(Item goods) =>
        Item.Convert(goods) is { itemType: ItemType.Currency } other && other != goods ? Texts.Compose($"= {Item.GetNameAndAmount(other)}") : "";

    void ShowSlot(MysteriousShopItem view, int slot)
    {
        var goods = _stock.items[slot];
        if (slot >= Cache.slotUnlocked) view.Show(null, Item.Free, refusal: UnlockText(slot));
        else view.Show(goods, _stock.cost[slot], Conversion(goods), _stock.isBoughts[slot] ? Texts.General("out_of_stock") : null, _stock.discount[slot]);
        view.OnBuy($"Slot {slot}", () => OnClickBuy(slot, view.ScreenPlace));
    }

    void OnClickBuy(int slot, Vector2 place)
    {
        TooltipSystem.HideOpen();
        if (slot >= Cache.slotUnlocked) FlashNoti.ShowPopup(UnlockText(slot));
        else if (_stock.isBoughts[slot]) return;
        else if (!DataMysteriousMerchantAPI.TryingToBuyInMysteriousMerchant(slot, item => OnBoughItem(item, place))) ShopScene.Refuse();
        else
        {
            _stock = Stored();
            scroller.Refresh();
            RefreshCacheData(Cache);
        }
    }

    /// <summary>Animates a purchased item that flies to the storage.</summary>
    void OnBoughItem(Item item, Vector2 start)
    {
        if (!Active || item.itemType is not (ItemType.ConsumableItem or ItemType.AutoModeItem)) return;
        _flight.InitWithOnStart(picture => picture.Art = ItemLook.Of(item).Picture);
        _flight.InvokeWithAmount(item.amount, start, inventoryIcon.ScreenPlace);
    }

    void OnClickInfo()
    {
        if (HeroCollection.QueryDataHero(Anansi) is { } hero) MysteriousMerchantPopup.GoTo(Gates.Hero, new(hero, this));
    }
}
