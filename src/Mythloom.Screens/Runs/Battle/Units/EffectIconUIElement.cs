using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Information;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The icon of an effect on a unit, with its stacks, remaining turns and a tooltip.</summary>
public sealed class EffectIconUIElement : EffectBadge
{
    const float Inactive = .25f;

    readonly LinkKeywordTooltipTrigger tooltip = new() { anchor = Anchor.BottomLeft, delay = .15f };

    public EffectIconUIElement() => Add(tooltip);

    public IEffect parent { get; private set; } = null!;

    /// <summary>Effects with the same text are explained only once.</summary>
    public string? LocalizeID => parent.GetIconData()?.KeyLocalize;

    public TooltipData Tooltip => tooltip.Data[0];

    /// <summary>Shows the current values of the effect.</summary>
    public void Init(IEffect parent, float stack, float cooldown)
    {
        this.parent = parent;
        string? key = string.IsNullOrEmpty(parent.KeyIcon) ? LocalizeID : parent.KeyIcon;
        var picture = key is null ? null : ResourceLoader.instance.GetEffectIconSprite(key);
        string shown = parent.IsStackable ? parent.GetStackText(stack) : "", stacks = BigNumberVisualizer.Convert(stack);
        if (shown.Length == 0 && parent.Progress is { } count) shown = $"{count.Done}/{count.Needed}";
        Show(picture, shown, cooldown > 0 ? cooldown.ToString(CultureInfo.InvariantCulture) : "", parent.Affectivity);
        Alpha = parent.IsIconActive ? 1 : Inactive;
        var said = EffectLocalizeCollection.GetTooltipData(parent);
        // Some icons show another number, such as the bonus of the moment.
        if (shown.EndsWith(stacks, StringComparison.Ordinal)) said.content = Texts.Compose($"{said.content}\n{Texts.General("stack", stacks)}");
        if (parent.Progress is var (done, needed)) said.content = Texts.Compose($"{said.content}\n{Texts.General("counted_so_far", done, needed)}");
        if (cooldown > 0) said.content = Texts.Compose($"{said.content}\n{Texts.General("turn_left", cooldown)}");
        tooltip.InitData(said);
    }

    /// <summary>Highlights a change with a short animation.</summary>
    public void Pulse()
    {
        foreach (var part in (ReadOnlySpan<Node>)[this, Numbers])
        {
            Tweens.Complete(part);
            part.PunchScale(new(.4f), .3, 2);
        }
    }
}
