using Mythloom.Game.App;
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

    public void Init(IRewardShower reward, bool isShowAmount = true)
    {
        Reward = reward;
        if (reward is Item item) item.SetupUI(this, isShowAmount);
        else Show(null);
        _tooltip.InitData(reward is Item { } explained ? Item.GetTooltip(explained) : null);
        Clicked = reward is Item { itemType: ItemType.Hero } hero ? () => PopupTooltipUtility.ShowCharacterInfo(hero) : () => Passed?.Invoke();
    }
}
