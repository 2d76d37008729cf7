using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Rewards;

/// <summary>A reward with its name below it.</summary>
sealed class NamedRewardCell : RewardCell
{
    readonly Label _name = new(Theme.Type.Number(24) with { Weight = FontWeight.Bold })
    {
        Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -Space.Medium), Size = new(236, 64), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 24),
    };

    public NamedRewardCell(float side) : base(side, .26f) => Add(_name);

    public void Present(IRewardShower reward)
    {
        Init(reward);
        _name.Text = reward switch
        {
            Item item => Item.GetPlainName(item),
            WorldItemStack thing => thing.data.Name,
            OpenRewardData { data: PlayerConsumableItem { type: ConsumableItemType.AttachmentGem } gem } =>
                Texts.Adventure(LocalizeUtility.GetGemNameEntryTableById(gem.id)),
            _ => "",
        };
    }
}
