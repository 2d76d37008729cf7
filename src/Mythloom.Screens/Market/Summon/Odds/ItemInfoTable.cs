using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>A summon item with the owned amount, and a button that shows its probabilities.</summary>
sealed class ItemInfoTable : Node
{
    readonly RewardCell itemPreview = new(150) { Anchor = Anchor.Top, Place = new(0, -70) };
    readonly Label itemStackTxt = new(Theme.Type.Strong with { Size = 26 }) { Anchor = Anchor.Top, Place = new(0, -246), Wraps = false };
    readonly TextButton _rates = new("", icon: MaterialIconKind.Percent) { Name = "Item rates", Anchor = Anchor.Bottom, Place = new(0, 44), Width = 300 };

    public ItemInfoTable(Action showProbabilityItem)
    {
        (Fill, _rates.Clicked) = (true, showProbabilityItem);
        Add(itemPreview, itemStackTxt, _rates);
    }

    public void ShowItem(Item item)
    {
        itemPreview.Init(item, isShowAmount: false);
        (itemStackTxt.Text, _rates.Caption.Text) = (Texts.General("amount_held", Item.GetItemAmount(item)), Texts.General("probability_btn"));
    }
}
