using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What using one kind of thing does.</summary>
public interface IUsableConsumableItemRule
{
    /// <summary>Whether now is the time for it.</summary>
    bool IsAllowToUse();

    /// <summary>It also pays: most take one away at once, some only when the player has chosen.</summary>
    void Execute(UsableConsumableItem item);

    /// <summary>Whether the player has to choose something.</summary>
    bool HasInteractiveUsage => false;

    /// <summary>Some things only wait for others to use them.</summary>
    bool CanBeUse => true;

    /// <summary>The most that one cell of an inventory shows.</summary>
    int MaxStackPerSlot => 999;
}

/// <summary>A stack of things that the hero can use in a run.</summary>
/// <param name="isCarryInventory">The player brought it along, and gets back what is left.</param>
public sealed class UsableConsumableItem(int currentStack, UsableConsumableItemType type, bool isCarryInventory)
{
    /// <summary>Under which name a kind of thing is counted for the whole run, while an effect limits it.</summary>
    static readonly Dictionary<UsableConsumableItemType, string> UniqueKeys = [];

    /// <summary>By kind. What has no use here is never found in a run.</summary>
    public static Dictionary<UsableConsumableItemType, IUsableConsumableItemRule> Rules { get; } = new()
    {
        [UsableConsumableItemType.HolyWater] = new ConsumeItemToRemoveDeckAction(CardInHandData.IsCursedCard, "no_curse_in_deck"),
        [UsableConsumableItemType.HealingSalve] = new HealingSalveAction(),
        [UsableConsumableItemType.DarkStar] = new ConsumeItemToRemoveDeckAction(static _ => true, "deck_empty"),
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
        [UsableConsumableItemType.SoulEssence] = UniqueRelicCrafter.SoulEssence,
        [UsableConsumableItemType.GoldenFur] = UniqueRelicCrafter.GoldenFur,
        [UsableConsumableItemType.FateToken] = new TokenConsumableItem(),
    };

    public int CurrentStack { get; set; } = currentStack;

    public UsableConsumableItemType Type => type;

    public bool IsCarryInventory => isCarryInventory;

    public bool CanBeUse => Rules.GetValueOrDefault(type)?.CanBeUse == true;

    /// <summary>Nothing can be used in a cursed commotion.</summary>
    public static bool IsAllowToUse(UsableConsumableItemType type) =>
        DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER) != StageEventType.CursedCommotion &&
        Rules.GetValueOrDefault(type)?.IsAllowToUse() == true;

    public static string GetUniqueKey(UsableConsumableItemType type) => UniqueKeys.GetValueOrDefault(type, "");

    /// <summary>Only things from which relics are made can be limited.</summary>
    public static void SetUniqueKey(UsableConsumableItemType type, string key)
    {
        if (type is UsableConsumableItemType.SoulEssence or UsableConsumableItemType.GoldenFur) UniqueKeys[type] = key;
    }

    public bool HasInteractiveUsage() => Rules.GetValueOrDefault(type)?.HasInteractiveUsage == true;

    /// <summary>Whoever calls has asked <see cref="IsAllowToUse"/>.</summary>
    public void OnUse()
    {
        if (!Rules.TryGetValue(type, out var rule)) Log.Error($"havnt implemented {type}");
        else if (rule.CanBeUse) rule.Execute(this);
    }

    public PlayerConsumableItem ToData() => new(ConsumableItemType.UsableConsumableItem, (int)type, CurrentStack);

    internal void Pay(int count = 1) => WorldInformation.ChangeConsumableItem(type, -count, isCarryInventory);

    internal static void ForgetUniqueKeys() => UniqueKeys.Clear();
}
