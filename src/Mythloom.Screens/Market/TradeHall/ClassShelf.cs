using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Shops;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>The offers of the Secret Library, used by Anansi's hall and by a separate view.</summary>
sealed class ClassShelf : Node
{
    const int Columns = 4;

    readonly ShopScene _scene;
    readonly ShopPage _page;
    readonly Item[]? _purses;
    readonly ScrollGrid<MysteriousShopItem> elements;
    readonly TimerCountdown timerCooldown = new(ShopPage.HeadStyle) { Anchor = Anchor.Left, Wraps = false };
    readonly PriceButton refreshCost = new("", height: 64) { Name = "Refresh", Anchor = Anchor.Right, Width = 360 };
    List<MysteriousClassShopData> _offers = [];

    /// <param name="page">Parent of the offers and their controls.</param>
    /// <param name="purses">The counters in the header; if null, those of the prices.</param>
    public ClassShelf(ShopScene scene, ShopPage page, Item[]? purses = null)
    {
        (_scene, _page, _purses, refreshCost.Clicked) = (scene, page, purses, OnForceRefresh);
        elements = page.AddGrid(Columns, 220, ShowOffer, Space.Wide, scale: 1.34f);
        // Prices in class coins also say how many the player has.
        page.Explain("price_and_owned");
        page.Head.Add(this, timerCooldown, refreshCost);
    }

    public static ShopLook Look { get; } = new(new(0xFF27508C), MaterialIconKind.BookOpenPageVariant, "sands", "thoth");

    public void OnResetItem()
    {
        _offers = ClassShopAPI.GetOffers();
        elements.Show(_offers.Count);
        refreshCost.Caption.Text = Texts.General("refresh");
        refreshCost.Price.Init(ClassShopAPI.RefreshCost, InventoryAddess.General);
        bool takesFeathers = _offers.Exists(static offer => offer.isFeatherNeeded);
        _scene.SetCost(_purses ?? (takesFeathers ? [ClassShopAPI.RefreshCost, DailyGift.Feathers.Gift] : [ClassShopAPI.RefreshCost]));
        TimerUtility.DailyCounting(timerCooldown, ShopPage.Prefix("refresh_book_list_in"));
    }

    protected override void OnEnabled() => QuestnAchievementController.OnResetDataDailyEvent += OnNewDay;

    protected override void OnDisabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent -= OnNewDay;
        timerCooldown.StopTime();
    }

    /// <summary>The new offers take no press until the player can have seen them.</summary>
    void OnNewDay()
    {
        ClickJudge.OnChanged(_page);
        OnResetItem();
    }

    void ShowOffer(MysteriousShopItem view, int index)
    {
        var offer = _offers[index];
        view.Show(ClassShopAPI.GoodsOf(offer), ClassShopAPI.PriceOf(offer), refusal: offer.isBought ? Texts.General("out_of_stock") : null);
        view.OnBuy($"Slot {index}", () => OnClickBuy(index));
    }

    void OnClickBuy(int index)
    {
        if (_offers[index].isBought) return;
        if (ClassShopAPI.TryBuy(index))
        {
            _offers = ClassShopAPI.GetOffers();
            elements.Refresh();
        }
        else if (_offers[index].isFeatherNeeded) FeatherSupplyPopup.Open();
        else ShopScene.Refuse();
    }

    void OnForceRefresh()
    {
        if (!ClassShopAPI.TryRefresh())
        {
            ShopScene.Refuse();
            return;
        }
        Sounds.Play("shuffle");
        OnResetItem();
    }
}
