using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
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

    /// <summary>Empty unless the icon has a text for its stacks.</summary>
    string _stacks = "";

    float _cooldown;

    /// <param name="isListed">Whether the list of all effects is open, which explains this one too.</param>
    public EffectIconUIElement(Func<bool> isListed)
    {
        LinkKeywordTooltipTrigger tooltip = new() { anchor = Anchor.BottomLeft, delay = .15f, Ask = Explain };
        tooltip.Init(() => !isListed());
        Add(tooltip);
    }

    /// <summary>The side of the unit that has the effect.</summary>
    public TargetType Side { get; set; }

    public IEffect parent { get; private set; } = null!;

    /// <summary>Effects with the same text are explained only once.</summary>
    public string? LocalizeID => parent.GetIconData()?.KeyLocalize;

    /// <summary>The entry of the effect itself.</summary>
    public TooltipData Tooltip => Explain()[0];

    /// <summary>Shows the current values of the effect.</summary>
    public void Init(IEffect parent, float stack, float cooldown)
    {
        this.parent = parent;
        string? key = string.IsNullOrEmpty(parent.KeyIcon) ? LocalizeID : parent.KeyIcon;
        var picture = key is null ? null : ResourceLoader.instance.GetEffectIconSprite(key);
        string shown = parent.IsStackable ? parent.GetStackText(stack) : "";
        (_stacks, _cooldown) = (shown.Length > 0 ? BigNumberVisualizer.Convert(stack) : "", cooldown);
        if (shown.Length == 0 && parent.Progress is { } count) shown = $"{count.Done}/{count.Needed}";
        Show(picture, shown, cooldown > 0 ? cooldown.ToString(CultureInfo.InvariantCulture) : "", parent.Affectivity);
        Alpha = parent.IsIconActive ? 1 : Inactive;
    }

    /// <summary>Made anew whenever the pointer arrives, because the numbers follow the stats of both units.</summary>
    List<TooltipData> Explain()
    {
        List<TooltipData> entries = CombatController.Fought is not { } battle ? [EffectLocalizeCollection.GetTooltipData(parent)]
            : EffectLocalizeCollection.GetTooltipData(parent, Side == TargetType.Self ? battle.playerUnit : battle.enemyUnit);
        var said = entries[0];
        if (_stacks.Length > 0) said.content = Texts.Compose($"{said.content}\n{Texts.General("stack", _stacks)}");
        else if (_cooldown > 0) said.content = Texts.Compose($"{said.content}\n{Texts.General("turn_left", _cooldown)}");
        if (parent.Progress is var (done, needed)) said.content = Texts.Compose($"{said.content}\n{Texts.General("counted_so_far", done, needed)}");
        if (Side == TargetType.Enemy) TooltipData.ExplainEnemyBlock(entries);
        return entries;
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
