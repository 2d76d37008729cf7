using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>One effect under a unit: its sign with stacks, or dimmed with the turns that it still waits. It explains itself.</summary>
public sealed class EffectIconUIElement : EffectBadge
{
    const float Inactive = .25f;

    readonly LinkKeywordTooltipTrigger tooltip = new() { anchor = Anchor.BottomLeft, delay = .15f };
    IEffect parent = null!;

    public EffectIconUIElement() => Add(tooltip);

    /// <summary>Effects with the same words need to be explained only once.</summary>
    public string? LocalizeID => parent.GetIconData()?.KeyLocalize;

    public TooltipData Tooltip => tooltip.Data[0];

    /// <summary>Shows the effect as it is now.</summary>
    public void Init(IEffect parent, float stack, float cooldown)
    {
        this.parent = parent;
        string? key = string.IsNullOrEmpty(parent.KeyIcon) ? LocalizeID : parent.KeyIcon;
        var picture = key is null ? null : ResourceLoader.instance.GetEffectIconSprite(key);
        if (cooldown > 0) ShowTurns(picture, cooldown.ToString(CultureInfo.InvariantCulture), parent.Affectivity < 0);
        else ShowStacks(picture, parent.IsStackable ? parent.GetStackText(stack) : "");
        Alpha = parent.IsIconActive ? 1 : Inactive;
        var said = EffectLocalizeCollection.GetTooltipData(parent);
        if (cooldown > 0) said.content += "\n" + Texts.General("turn_left", cooldown);
        tooltip.InitData(said);
    }

    /// <summary>Draws the eye to what has changed.</summary>
    public void Pulse()
    {
        Tweens.Complete(this);
        this.PunchScale(new(.4f), .3, 2);
    }
}
