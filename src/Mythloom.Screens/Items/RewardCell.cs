using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Items;

/// <summary>A cell that knows what lies in it and explains it: in words while the pointer rests there, a hero in full when it is clicked.</summary>
public class RewardCell : Cell
{
    readonly LinkKeywordTooltipTrigger _tooltip = new();

    public RewardCell(float side = 106, float amountSize = .21f) : base(side, amountSize)
    {
        (ClickSound, HoverSound) = ("press", "hover");
        Add(_tooltip);
    }

    public IRewardShower? Reward { get; private set; }

    /// <summary>What a click does on anything that has no details of its own.</summary>
    public Action? Passed { get; set; }

    public void Clear()
    {
        Reward = null;
        (Clicked, Mark) = (null, null);
        Show(null);
        _tooltip.InitData((TooltipData?)null);
    }

    public void Init(IRewardShower reward, bool isShowAmount = true)
    {
        Reward = reward;
        if (reward is Item item) item.SetupUI(this, isShowAmount);
        else Show(null);
        _tooltip.InitData(reward is Item { } explained ? Item.GetTooltip(explained) : null);
        Clicked = reward is Item { itemType: ItemType.Hero } hero ? () => PopupTooltipUtility.ShowCharacterInfo(hero) : () => Passed?.Invoke();
    }

    /// <summary>A stack of the run's bag.</summary>
    public void Init(PlayerConsumableItem item)
    {
        if (item.type != ConsumableItemType.AttachmentGem)
        {
            Init(Item.Consumable(item.id, item.stack));
            return;
        }
        Clear();
        Show(ResourceLoader.instance.GetAttachmentGemSprite(item.id), amount: $"{item.stack}");
        _tooltip.InitData(TooltipData.GemTooltipData(item.id));
    }
}
