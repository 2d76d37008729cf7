using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Rewards;

/// <summary>A reward with its name below it.</summary>
sealed class NamedRewardCell : RewardCell
{
    /// <summary>Readable on a page with many rewards too, whose cells are smaller.</summary>
    const float LetterSize = 26;

    readonly Label _name = new(Theme.Type.Number(LetterSize) with { Weight = FontWeight.Bold })
    {
        Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -Space.Small), Size = new(240, 76), Align = Anchor.Top, AutoSize = (20, LetterSize),
    };

    public NamedRewardCell(float side) : base(side, .26f) => Add(_name);

    public void Present(IRewardShower reward)
    {
        Init(reward);
        _name.Text = reward switch
        {
            Item { itemType: ItemType.CardCollection } card => CardLocalizer.GetName(new(card.id / 100, 0)),
            Item item => Item.GetPlainName(item),
            WorldItemStack thing => thing.data.Name,
            OpenRewardData { data: PlayerConsumableItem { type: ConsumableItemType.AttachmentGem } gem } =>
                Texts.Adventure(LocalizeUtility.GetGemNameEntryTableById(gem.id)),
            _ => "",
        };
    }
}
