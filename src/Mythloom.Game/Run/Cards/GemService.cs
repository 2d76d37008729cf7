using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Rules shared by everything that sets gems into cards or removes them.</summary>
public static class GemService
{
    static List<PlayerConsumableItem> Stock => DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM);

    /// <summary>The cards without a gem that can take one of the hero's gems.</summary>
    public static List<CardInHandData> CardsForOwnedGems() => CardsFor(Stock.ConvertAll(gem => gem.id));

    /// <summary>How many gems the bag holds.</summary>
    public static int OwnedGems => Stock.Sum(gem => gem.stack);

    /// <summary>The cards without a gem that can take one of these.</summary>
    public static List<CardInHandData> CardsFor(List<int> gems) =>
        ConfigCardData.GetListCardAttachGemAvalabie(DataAdventureAPI.Deck().Where(card => card.GetGemID() == 0), gems, card => card.id);

    /// <summary>The cards that a service of the smith can work on.</summary>
    public static List<CardInHandData> CardsFor(BlackSmithData service) =>
        service.type == CardModifyGemState.Attach ? CardsForOwnedGems() : DataAdventureAPI.Deck().FindAll(card => card.GetGemID() > 0);

    /// <summary>Opens the gem popup for a service of the smith.</summary>
    public static void Offer(BlackSmithData service, ICardModifyGemManager manager) =>
        IngameUIController.instance.ShowCardModifyGem(CardsFor(service), service, manager, isShowGemValue: true);

    /// <summary>The gems that a card can take and how many of each are available; available ones come first.</summary>
    public static List<(int Id, int Stack)> GemsFor(CardInHandData card, ICardModifyGemManager manager)
    {
        var stock = Stock;
        int AtHand(int id) => manager.IsUseGemWithInventory ? stock.Find(gem => gem.id == id)?.stack ?? 0 : int.MaxValue;
        var allowed = ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.listAvailableGem;
        return [.. allowed.Select(id => (Id: id, Stack: AtHand(id))).OrderBy(gem => gem.Stack < 1).ThenBy(gem => gem.Id)];
    }

    /// <summary>Sets one of the hero's own gems into a card of the deck.</summary>
    public static void SetOwnedGem(int gemId, CardInHandData card)
    {
        DataAdventureAPI.AttachingGem(gemId, card);
        DataAdventureAPI.RemoveConsumableItem(ConsumableItemType.AttachmentGem, gemId, 1);
    }

    /// <summary>Pays for one use, if possible. Prices that are not in currency are taken by the manager when it acts.</summary>
    public static bool TryPay(ICardModifyGemManager manager)
    {
        var cost = manager.Cost;
        if (!cost.IsEnoughCurrency()) return false;
        return cost.GetCost() is not { amount: > 0 } price || DataAdventureAPI.UsingCurrencyAdventure(price.amount, (CurrencyType)price.id);
    }

    /// <summary>Without a screen: uses the service once, on the first suitable card, and leaves.</summary>
    internal static void UseUnseen(List<CardInHandData> cards, CardModifyGemState state, ICardModifyGemManager manager)
    {
        int GemOf(CardInHandData card) => state == CardModifyGemState.Remove ? card.GetGemID() : GemsFor(card, manager).Find(gem => gem.Stack > 0).Id;
        if (cards.Find(card => GemOf(card) > 0) is not { } first || !TryPay(manager) || manager.OnAction(state, first, GemOf(first), out _)) manager.OnReturn();
        else manager.OnAutoReturn();
    }
}
