using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What using one kind of item does.</summary>
public interface IUsableConsumableItemRule
{
    /// <summary>Whether it can be used at this moment.</summary>
    bool IsAllowToUse();

    /// <summary>Also removes the used items: most at once, some only after the player's choice.</summary>
    void Execute(UsableConsumableItem item);

    /// <summary>Whether the player has to choose something.</summary>
    bool HasInteractiveUsage => false;

    /// <summary>False for items that other rules use up automatically.</summary>
    bool CanBeUse => true;

    /// <summary>The largest stack that one cell of an inventory shows.</summary>
    [UnusedByGame]
    int MaxStackPerSlot => 999;
}

/// <summary>A stack of usable items in a run.</summary>
/// <param name="isCarryInventory">Whether the player brought it along and gets the rest back.</param>
public sealed class UsableConsumableItem(int currentStack, UsableConsumableItemType type, bool isCarryInventory)
{
    /// <summary>The save keys under which limited items are counted for the whole run.</summary>
    static readonly Dictionary<UsableConsumableItemType, string> UniqueKeys = [];

    /// <summary>The rule of each kind of item. Items without a rule are never found in a run.</summary>
    public static Dictionary<UsableConsumableItemType, IUsableConsumableItemRule> Rules { get; } = new()
    {
        [UsableConsumableItemType.HolyWater] = new ConsumeItemToRemoveDeckAction(CardInHandData.IsCursedCard),
        [UsableConsumableItemType.HealingSalve] = new HealingSalveAction(),
        [UsableConsumableItemType.DarkStar] = new ConsumeItemToRemoveDeckAction(static _ => true),
        [UsableConsumableItemType.FortuneToken] = new FortuneTokenAction(),
        [UsableConsumableItemType.EscapeRune] = new EscapeRuneAction(),
        [UsableConsumableItemType.SkillTome] = new SkillTomeAction(),
        [UsableConsumableItemType.BlazeBreakerElixir] = new CreateBuffAction(134),
        [UsableConsumableItemType.NatureNihilatorElixir] = new CreateBuffAction(144),
        [UsableConsumableItemType.WaterWreckerElixir] = new CreateBuffAction(124),
        [UsableConsumableItemType.EarthEradicatorElixir] = new CreateBuffAction(154),
        [UsableConsumableItemType.ShieldSmasher] = new CreateBuffAction(101),
        [UsableConsumableItemType.BarrierBuster] = new CreateBuffAction(111),
        [UsableConsumableItemType.GemSetter] = new GemSetterAction(),
        [UsableConsumableItemType.CelestialCatalyst] = new CelestialCatalystAction(),
        [UsableConsumableItemType.GemOre] = new SelectGemTreasureAction(),
        [UsableConsumableItemType.WaterOfMimisbrunnr] = new ShapeShiftAction(static () => ConfigController.ConfigCharacter.FormCharacter()),
        [UsableConsumableItemType.CorruptedWaterOfMimisbrunnr] = new ShapeShiftAction(static () => [501, 502, 504, 507, 508]),
        [UsableConsumableItemType.WishingCoin] = new WishingCoinAction(),
        [UsableConsumableItemType.SoulEssence] = UniqueRelicCrafter.SoulEssenceAction,
        [UsableConsumableItemType.GoldenFur] = UniqueRelicCrafter.GoldenFurAction,
        [UsableConsumableItemType.FateToken] = new TokenConsumableItem(),
    };

    /// <summary>The item that was used up and waits for the player's choice; null if there is none.</summary>
    public static UsableConsumableItemType? OpenOffer => SavedOffer?.item;

    public int CurrentStack { get; set; } = currentStack;

    public UsableConsumableItemType Type => type;

    public bool IsCarryInventory => isCarryInventory;

    static ItemOfferData? SavedOffer => DataAPIController.GetData<ItemOfferData?>(DataPath.ITEM_OFFER);

    public bool CanBeUse => Rules.GetValueOrDefault(type)?.CanBeUse == true;

    /// <summary>Whether it is gone even if the player then chooses nothing.</summary>
    public bool IsSpentAtOnce => Rules.GetValueOrDefault(type) is OfferingItemAction;

    /// <summary>Nothing can be used during the event "cursed commotion".</summary>
    public static bool IsAllowToUse(UsableConsumableItemType type) =>
        DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER) != StageEventType.CursedCommotion &&
        Rules.GetValueOrDefault(type)?.IsAllowToUse() == true;

    /// <summary>An escape rune offers a retreat, which only endless runs have.</summary>
    public static bool WorksInThisMode(UsableConsumableItemType type) =>
        Rules.ContainsKey(type) && (type != UsableConsumableItemType.EscapeRune || GameManager.CurrentGameMode == GameMode.Endless);

    public static string GetUniqueKey(UsableConsumableItemType type) => UniqueKeys.GetValueOrDefault(type, "");

    /// <summary>Only items from which relics are made can be limited.</summary>
    public static void SetUniqueKey(UsableConsumableItemType type, string key)
    {
        if (type is UsableConsumableItemType.SoulEssence or UsableConsumableItemType.GoldenFur) UniqueKeys[type] = key;
    }

    [UnusedByGame]
    public bool HasInteractiveUsage() => Rules.GetValueOrDefault(type)?.HasInteractiveUsage == true;

    /// <summary>The caller must check <see cref="IsAllowToUse"/> first.</summary>
    public void OnUse()
    {
        if (!Rules.TryGetValue(type, out var rule)) Log.Error($"havnt implemented {type}");
        else if (rule.CanBeUse) rule.Execute(this);
    }

    /// <summary>Shows the choice of <see cref="OpenOffer"/> again.</summary>
    public static void ResumeOffer()
    {
        if (SavedOffer is { } offer) (Rules.GetValueOrDefault(offer.item) as OfferingItemAction)?.Resume(offer);
    }

    public PlayerConsumableItem ToData() => new(ConsumableItemType.UsableConsumableItem, (int)type, CurrentStack);

    internal void Pay(int count = 1) => WorldInformation.ChangeConsumableItem(type, -count, isCarryInventory);

    internal static void ForgetUniqueKeys() => UniqueKeys.Clear();
}
