using Mythloom.Game.Gacha;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The progress towards a banner's guaranteed reward. Hidden for a banner without one.</summary>
sealed class PityBar : Node
{
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.Bottom, Size = new(760, 36) };
    readonly Tag _text = new(size: 22) { Anchor = Anchor.Top };

    public PityBar()
    {
        Anchor = Anchor.Bottom;
        Size = new(760, 82);
        Place = new(BannerLoom.StageX, 46);
        Add(_bar, _text);
    }

    public void Show(GachaPityManager pity, string description, bool isGrowing = false)
    {
        On = pity.pityTrigger > 0;
        if (!On) return;
        (_bar.Text, _text.Text) = ($"{pity.Progress}/{pity.pityTrigger}", description);
        float share = (float)pity.Progress / pity.pityTrigger;
        Tweens.Kill(_bar);
        if (isGrowing) Tweens.To(_bar, static bar => bar.Value, static (bar, value) => bar.Value = value, share, Timing.Panel.Seconds);
        else _bar.Value = share;
    }
}
