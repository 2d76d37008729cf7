using Mythloom.Game.Save;
using Mythloom.Screens.Items;

namespace Mythloom.Screens.Cards;

/// <summary>A possible gem of a card; dimmed if the hero has none.</summary>
public sealed class ModifyGemElement : RewardCell
{
    public ModifyGemElement() : base(98, .24f) => ClickSound = null;

    public int ID { get; private set; }

    public bool IsOwned { get; private set; }

    public void Init(int id, int stack, bool isShowGemValue)
    {
        (ID, IsOwned, Name) = (id, stack > 0, $"Gem {id}");
        Init(PlayerConsumableItem.AttachmentGem(id, stack));
        (Amount, Alpha, IsLit) = (IsOwned && isShowGemValue && stack < int.MaxValue ? $"x{stack}" : "", IsOwned ? 1 : .35f, false);
    }
}
