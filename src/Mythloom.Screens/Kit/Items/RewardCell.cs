using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Items;

/// <summary>An item cell with an explanation: a tooltip on hover, and for heroes the character sheet on click.</summary>
public class RewardCell : Cell
{
    readonly LinkKeywordTooltipTrigger _tooltip;

    /// <param name="tooltip">For a cell whose tooltip has a place of its own.</param>
    public RewardCell(float side = 106, float amountSize = .21f, LinkKeywordTooltipTrigger? tooltip = null) : base(side, amountSize)
    {
        (ClickSound, HoverSound) = ("press", "hover");
        Add(_tooltip = tooltip ?? new());
    }

    public IRewardShower? Reward { get; private set; }

    /// <summary>Whether hovering explains the item. Not needed where its explanation can be read anyway.</summary>
    public bool HasTooltip { get => _tooltip.On; init => _tooltip.On = value; }

    /// <summary>Called on a click if the item has no details of its own.</summary>
    public Action? Passed { get; set; }

    public void Clear()
    {
        Reward = null;
        (Clicked, Mark) = (null, null);
        Show(null);
        _tooltip.InitData((TooltipData?)null);
    }

    /// <summary>A reward of an unknown kind leaves the cell empty.</summary>
    public void Init(IRewardShower reward, bool isShowAmount = true)
    {
        Clear();
        Reward = reward;
        switch (reward)
        {
            case Item item:
                Put(item, isShowAmount);
                break;
            case WorldItemStack thing:
                Put(thing);
                break;
            case OpenRewardData treasure:
                Put(treasure);
                break;
        }
        Clicked ??= () => Passed?.Invoke();
    }

    /// <summary>Shows a stack from the run's inventory.</summary>
    public void Init(PlayerConsumableItem item)
    {
        Clear();
        Put(item);
    }

    /// <summary>Shows the possible results of a summon item; does nothing for other rewards.</summary>
    public void ShowChances()
    {
        if (Reward is Item item && ProbabilityAPI.IsShowProbability(item))
            PopupController.instance.ShowPopup(ProbabilityPopupParam.InfoItem(item));
    }

    void Put(OpenRewardData treasure)
    {
        switch (treasure.data)
        {
            case (CurrencyType type, int amount):
                Put(Item.Currency(type, amount), true);
                break;
            case Item item:
                Put(item, true);
                break;
            case PlayerConsumableItem item:
                Put(item);
                break;
            case WorldItemData thing when ConfigController.ConfigWorldItem.GetItems(thing.key) is { } definition:
                Put(new WorldItemStack(definition, thing.stack));
                break;
            case IReadOnlyCollection<Int2> cards:
                Show(new CardBack(), amount: $"{cards.Count}");
                break;
        }
    }

    void Put(Item item, bool isShowAmount)
    {
        item.SetupUI(this, isShowAmount);
        _tooltip.InitData(ItemTexts.NamedTooltip(item));
        if (item.itemType == ItemType.Hero) Clicked = () => PopupTooltipUtility.ShowCharacterInfo(item);
    }

    void Put(PlayerConsumableItem item)
    {
        if (item.type != ConsumableItemType.AttachmentGem)
        {
            Put(Item.Consumable(item.id, item.stack), true);
            return;
        }
        var rarity = ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(item.id)!.rarity;
        Show(ResourceLoader.instance.GetAttachmentGemSprite(item.id), (int)rarity, $"{item.stack}");
        _tooltip.InitData(TooltipData.GemTooltipData(item.id));
    }

    void Put(WorldItemStack thing)
    {
        Show(Pictures.Find(thing.data.key), (int)thing.data.rarity, thing.stack > 1 ? $"{thing.stack}" : "");
        _tooltip.InitData(ItemTexts.TooltipOf(thing.data));
    }
}
