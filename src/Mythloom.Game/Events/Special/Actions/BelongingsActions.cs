using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

public class AddWorldItemActionSO(List<WorldItemToAdd> items) : SpecialEventBranchActionSO
{
    public readonly List<WorldItemToAdd> itemData = items;

    public override IEnumerable<string> Links => itemData.Select(static item => KeywordTooltipDataExtension.LinkToRelic(item.key));

    public override bool IsPrice => itemData.Exists(static item => SpecialEventCollection.GetItems(item.key) is { isBurden: true });

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleAddWorldItem(itemData);
}

public sealed class RemoveWorldItemActionSO(List<WorldItemToAdd> items) : AddWorldItemActionSO(items)
{
    public override bool IsPrice => true;

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleRemoveWorldItem(itemData);
}

public sealed class InsertDeckActionSO(List<(Int2 Id, int Count)> cards) : SpecialEventBranchActionSO
{
    [UnusedByGame]
    public IReadOnlyList<(Int2 Id, int Count)> Cards => cards;

    public override IEnumerable<string> Links => cards.Select(static card => KeywordTooltipDataExtension.LinkToCard(card.Id.x));

    public override bool IsPrice => cards.Exists(static card => CardInHandData.IsCursedCard(new(card.Id)));

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleInsertDeck(cards);
}

public sealed class GiveBlacksmithGems(int amount) : SpecialEventBranchActionSO
{
    public override IEnumerable<string> Links => [KeywordTooltipDataExtension.LinkToTakenGems(areInBag: GemService.OwnedGems >= amount)];

    public override bool IsPrice => true;

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.DestroyGem(amount);
}

/// <summary>Takes x / y of the run's gold, rounded down.</summary>
public sealed class RobbingBranchActionSO(float x, float y) : SpecialEventBranchActionSO
{
    public override void OnExecuteAction(IBranchActionHandler handler) =>
        handler.HandleRobbing((int)(x / y * DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold)), CurrencyType.Gold);

    public override string ToString() => $"Robbing {x}/{y} current gold";
}

/// <summary>Takes a fixed price, or everything if the hero has less.</summary>
public sealed class PayBranchActionSO(Item price) : SpecialEventBranchActionSO
{
    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleRobbing(price.amount, (CurrencyType)price.id);
}

public sealed class SetBlacksmithCostActionSO(Item cost) : SpecialEventBranchActionSO
{
    public override IEnumerable<string> Links => IsPrice ? [KeywordTooltipDataExtension.LinkToSmith(cost.amount)] : [];

    public override bool IsPrice => cost.amount > 0;

    public override void OnExecuteAction(IBranchActionHandler handler)
    {
        WorldInformation.SetNPCData(NPC.Blacksmith, WorldInformation.GetNPCData<BlacksmithInformation>(NPC.Blacksmith) with { BlacksmithCost = cost });
        DialogueEventBroadcaster.AdvanceDialogue?.Invoke();
    }
}

public sealed class RecieveRewardActionSO : SpecialEventBranchActionSO
{
    public readonly List<TreasureRewardGenerator> treasureData = [];
    public readonly List<Item> rewards = [];
    public EnemyTier tier;

    /// <summary>Above 0, adds the money that a battle of <see cref="tier"/> pays, times this factor.</summary>
    public float factor;

    /// <summary>Whether it brings only things for which the bag has no room.</summary>
    public bool HasNoRoom => factor == 0 && treasureData.Count == 0
        && rewards.TrueForAll(static item => item.itemType == ItemType.ConsumableItem && !WorldInformation.HasRoomFor((UsableConsumableItemType)item.id));

    public override void OnExecuteAction(IBranchActionHandler handler) =>
        handler.HandleReward([.. treasureData.SelectMany(generator => generator.GetTreasure())], rewards, tier, factor);

    public override string ToString() => "Add reward: " + string.Concat(rewards.Select(item => $" {item} "));
}
