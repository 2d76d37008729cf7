using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Island;

/// <summary>Shows the rewards for completing the loop.</summary>
public sealed class LoopRewardInfoPopup : InnerPopup
{
    readonly Label _text = new(Theme.Type.Body with { Size = 28 }) { Anchor = Anchor.Bottom, Place = new(0, 44), Size = new(700, 170), Align = Anchor.Centre };

    public LoopRewardInfoPopup() : base(new(800, 460), "island_reward_title") =>
        Panel.Add(new Emblem(MaterialIconKind.TreasureChest, Colour.Ember, 160) { Place = new(0, 80) }, _text);

    public static string Text => Texts.General("island_reward_des", NodeContents.Difficulty.consumableItemDropQuantity, NodeContents.Difficulty.gachaAmount);

    public void Show()
    {
        _text.Text = Text;
        Open();
    }
}
