using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Applies the actions of special events to the run. Each action changes the run first and shows the change afterwards.</summary>
public sealed class SpecialEventActionHandler(SpecialEventHandlingState parent) : IBranchActionHandler
{
    static IRunView View => IRunView.Current;

    public void HandleReward(List<OpenRewardData> treasures, List<Item> rewards, EnemyTier tier, float factor)
    {
        List<Item> items = [.. rewards];
        if (factor != 0) AddSpoils(items, tier, factor);
        List<Item> given = [.. items.Select(Give).Where(static item => item.amount > 0)];
        foreach (var treasure in treasures.Where(treasure => treasure.type is not (TreasureType.Card or TreasureType.RandomClassCurrency))) Give(treasure);
        if (given.Count + treasures.Count > 0) View.ShowTreasures(given, treasures, Pause());
        else Advance();
    }

    public void HandleQuest(WorldQuestData quest)
    {
        WorldInformation.AddQuest(quest);
        Advance();
    }

    public void ReturnWorldQuest(string key)
    {
        WorldInformation.RemoveQuest(key);
        Advance();
    }

    public void HandleBattle(FixBattleEventBranchActionSO battle) => parent.HandleBattle(battle);

    public void HandleAddEvent(SpecialEventDataSO specialEvent, int delay, float chance)
    {
        if (chance >= Chance.Value) parent.AddEventToPool(specialEvent, delay);
        Advance();
    }

    public void HandleInsertEvent(SpecialEventDataSO specialEvent)
    {
        parent.InsertEventToActivatingEvent(specialEvent);
        Advance();
    }

    /// <summary>A unique relic that the hero has already is not added again.</summary>
    public void HandleAddWorldItem(List<WorldItemToAdd> items)
    {
        var added = WorldInformation.AddWorldItem([.. items.Select(item => new WorldItemData(item.key, item.amount))]);
        if (added.Count > 0) View.ShowFound(added, Pause());
        else Advance();
    }

    public void HandleRemoveWorldItem(List<WorldItemToAdd> items)
    {
        foreach (var item in items) WorldInformation.RemoveWorldItem(item.key, item.amount);
        Advance();
    }

    public void HandleInsertDeck(List<(Int2 Id, int Count)> cards) =>
        WorldActionSteps.AddCards([.. cards.SelectMany(card => Enumerable.Repeat(card.Id, card.Count)).Select(id => new CardInHandData(id))], Pause());

    public void HandleRobbing(int amount, CurrencyType currency)
    {
        IngameUIController.instance.SetCurrency(currency, DataAdventureAPI.ChangeCurrency(currency, -amount));
        Advance();
    }

    /// <summary>Takes loose gems first, at random, then one from each card that has any.</summary>
    public void DestroyGem(int amount)
    {
        List<int> gems = [];
        while (gems.Count < amount && DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM) is [_, ..] stacks)
        {
            gems.Add(stacks[Chance.Range(0, stacks.Count)].id);
            DataAdventureAPI.RemoveConsumableItem(ConsumableItemType.AttachmentGem, gems[^1], 1);
            WorldInformation.OnAddGem(-1);
        }
        List<CardInHandData> cards = [.. DataAdventureAPI.Deck().Where(card => card.gems.Count > 0).Take(amount - gems.Count)];
        cards.ForEach(DataAdventureAPI.RemoveGem);
        View.ShowGemsTaken(cards, gems, Pause());
    }

    public void HandleFakeMerchant(EncounterFakeMerchantActionSO encounter)
    {
        DialogueEventBroadcaster.StopWaitingForAdvance();
        DialogueUIController.instance.CloseUIDialogue(parent.InThisRun(() => new FakeMerchantEvent(this, encounter).OnEnter()));
    }

    /// <summary>The passes were counted when the shop was left. Here the line only waits for a tap, if there is a screen.</summary>
    public void HandleIncreasePassFakeMerchant()
    {
        if (!DialogueUIController.instance.IsShower) Advance();
    }

    public void WithdrawFakeMerchant()
    {
        var record = FakeMerchantEvent.Record;
        if (record.coinSpent <= 0)
        {
            Advance();
            return;
        }
        var resume = Pause();
        var coins = Item.Currency(CurrencyType.Coin, record.coinSpent);
        Give(coins);
        View.ShowRewards([coins], parent.InThisRun(() => WorldActionSteps.AddCards(record.cardBought.ConvertAll(id => new CardInHandData(id)), resume)));
    }

    public void OnFinishFakeMerchant(bool isBuy, EncounterFakeMerchantActionSO encounter)
    {
        if (parent.isDispose) return;
        parent.ReRegisteringProvider();
        DialogueEventBroadcaster.WaitForAdvance();
        if (!isBuy) HandleInsertEvent(encounter.rejectEvent);
        else if (encounter.buyAction is { } action) parent.HandlingAction(action);
        else Advance();
    }

    static void Advance() => DialogueEventBroadcaster.AdvanceDialogue?.Invoke();

    /// <summary>The factor applies only to currencies that the reward itself contains.</summary>
    static void AddSpoils(List<Item> items, EnemyTier tier, float factor)
    {
        foreach (var (currency, amount) in RewardController.instance!.GetCurrencyReward(tier))
        {
            int index = items.FindIndex(item => item.itemType == ItemType.Currency && item.id == (int)currency);
            if (index < 0) items.Add(Item.Currency(currency, amount));
            else items[index] += (int)MathF.Ceiling(amount * factor);
        }
    }

    /// <summary>Returns what the hero had room for.</summary>
    static Item Give(Item item)
    {
        if (item.itemType == ItemType.ConsumableItem) return Encounter.PutIntoBag(item);
        if (item.itemType == ItemType.Currency) TreasureContainer.ClaimCurrencyReward(Pointer.Place, ((CurrencyType)item.id, item.amount));
        else DataAdventureAPI.AddItem(item);
        return item;
    }

    static void Give(OpenRewardData treasure) => TreasureContainer.GlobalSelectReward(treasure, Pointer.Place, null, null);

    /// <summary>Stops taps from advancing the dialogue while something is shown. Call the returned action to continue.</summary>
    Action Pause()
    {
        DialogueEventBroadcaster.StopWaitingForAdvance();
        return parent.InThisRun(DialogueEventBroadcaster.OnAdvanceDialogue);
    }
}
