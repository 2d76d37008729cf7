using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Cards;

/// <summary>A possible gem of a card; dimmed if the hero has none.</summary>
public sealed class ModifyGemElement : RewardCell
{
    /// <param name="tooltip"><inheritdoc cref="RewardCell(float, float, LinkKeywordTooltipTrigger?)" path="/param[@name='tooltip']"/></param>
    public ModifyGemElement(LinkKeywordTooltipTrigger? tooltip = null) : base(98, .24f, tooltip) => ClickSound = null;

    public int ID { get; private set; }

    public bool IsOwned { get; private set; }

    public void Init(int id, int stack, bool isShowGemValue)
    {
        ID = id;
        IsOwned = stack > 0;
        Name = $"Gem {id}";
        Init(PlayerConsumableItem.AttachmentGem(id, stack));
        Amount = IsOwned && isShowGemValue && stack < int.MaxValue ? $"x{stack}" : "";
        Alpha = IsOwned ? 1 : .35f;
        IsLit = false;
    }
}
