using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Opens the bonus copy of the rewards. It has a dot until the bonus is claimed, then a check mark.</summary>
sealed class BonusRewardButton : TextButton
{
    readonly NewsMark noti = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6) };
    readonly Seal checkmark = new(20, SealKind.Done) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6) };

    public BonusRewardButton() : base("", icon: MaterialIconKind.Gift)
    {
        (Name, Size) = ("Bonus", new(460, 84));
        Add(noti, checkmark);
    }

    public BonusRewardButton SetClaimed(bool claimed)
    {
        checkmark.On = claimed;
        noti.On = !claimed;
        Dye = claimed ? Colour.Dusk : Colour.Deed;
        Caption.Text = Texts.General("dungeon_bonus_title");
        return this;
    }
}
