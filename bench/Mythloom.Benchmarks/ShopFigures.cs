using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Shops;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shop;
using Mythloom.Screens.TradeHall;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>The longest frame (without drawing) in which a page of the hall or the shop opens.</summary>
static class ShopFigures
{
    const int ShopPages = 7;

    public static void Run()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.Command("add-character 500", "unlock-endless", "unlock.dungeon", "inventory.add-currency Mileage 500");
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedSecretLibrary)}");
        var popups = PopupController.instance;
        foreach (var popup in (PopupIndex[])[PopupIndex.FeatherSupplyPopup, PopupIndex.ExchangeStaminaPopup, PopupIndex.MysteriousMerchantPopup])
            QuestFigures.Open(game, $"the parts of {popup}", () => popups.ShowPopup(popup));
        var hall = popups.GetPopup<MysteriousMerchantPopup>(PopupIndex.MysteriousMerchantPopup)!;
        for (int page = MysteriousMerchantPopup.ArcanumIndex; page <= MysteriousMerchantPopup.CardPackIndex; page++)
            QuestFigures.Open(game, $"the goods of hall page {page}", () => hall.OnClickTab(page));
        popups.HideAllPopup();
        QuestFigures.Open(game, "the goods of shop page 0", static () => Gates.Shop.TryEnter(new(new ShopIndex(0))));
        var shop = (IAPShopView)ViewController.instance.currentView!;
        for (int page = 1; page < ShopPages; page++)
        {
            QuestFigures.Open(game, $"the goods of shop page {page}", () => shop.GoDirectToShopIndex(page));
            if (shop.Current?.index != page) throw new InvalidOperationException($"Shop page {page} did not open.");
        }
    }
}
