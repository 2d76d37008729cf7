using System.Globalization;
using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>The button of a skill in a battle. It glows when the skill can be used; hovering explains it, a click uses it.</summary>
public class SkillUIContainer : SkillMedal, ISkillUIContainer
{
    readonly LinkKeywordTooltipTrigger tooltip;
    readonly Surface glow;
    SkillBehavior? parent;
    ConfigAdditionalSkillRecord? _record;
    bool isCoolingdown, isEnoughMana, _isSilent, _isAsking;

    int _cooldown;

    public SkillUIContainer() : base(38)
    {
        // The stats may have changed since the last time.
        tooltip = new() { delay = .3f, Ask = Explain };
        Insert(glow = new Surface(static size => new MedalGlow(size)) { Alpha = 0 }, 0);
        Add(tooltip);
        Clicked = OnClick;
    }

    public bool IsActiveSkill => _record is { skillType: SkillType.Active };

    /// <summary>Whether a click would use the skill.</summary>
    public bool IsUsable => IsActiveSkill && isEnoughMana && !isCoolingdown && !_isSilent;

    /// <summary>Null for an empty slot.</summary>
    [UnusedByGame]
    protected ConfigAdditionalSkillRecord? Record => _record;

    /// <summary>The trigger of the hover tooltip.</summary>
    [UnusedByGame]
    protected Node HoverTooltip => tooltip;

    public void SetParent(SkillBehavior skill) => parent = skill;

    public void Init(int id)
    {
        _record = id > 0 ? ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(id) : null;
        isCoolingdown = false;
        isEnoughMana = false;
        _isAsking = false;
        if (_record is null)
        {
            ShowEmpty();
            Refresh();
            return;
        }
        Show(_record.Picture);
        if (IsActiveSkill) ShowCost(_record.cost < 0 ? "X" : parent!.GetCost().ToString(CultureInfo.InvariantCulture), _record.costType);
        Refresh();
    }

    public void SetVisible(bool isVisible) => On = isVisible;

    public void SetPosition(float x, float y) => Place = new(x, y);

    public void SetCost(bool isEnough)
    {
        isEnoughMana = isEnough;
        CostColour = isEnough ? null : Colour.OutOfMana;
        Refresh();
    }

    public void SetCooldown(int cooldown, float fillAmount)
    {
        if (!IsActiveSkill) return;
        (isCoolingdown, _isAsking) = (fillAmount > 0, false);
        Number = isCoolingdown ? cooldown.ToString(CultureInfo.InvariantCulture) : "";
        _cooldown = cooldown;
        Refresh();
    }

    public void SetSilent(bool isSilent)
    {
        _isSilent = isSilent;
        Refresh();
    }

    public void OnForceCancel() => _isAsking = false;

    public virtual void OnClick() => OnActive();

    public void OnActive()
    {
        if (parent is null || _record is null || !IsActiveSkill) return;
        if (isCoolingdown)
        {
            FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "skill_cooldown");
            return;
        }
        // The skill may still be waiting for the player to choose cards.
        if (_isAsking) return;
        _isAsking = true;
        if (!parent.OnActiveSkill() || _record.requiredDiscardNumber == 0) _isAsking = false;
    }

    List<TooltipData> Explain()
    {
        if (_record is not { } skill) return [TooltipData.Plain("", Texts.General("empty_additional_skill"))];
        List<TooltipData> said = CombatController.Fought is { } battle ? skill.TooltipFor(battle.playerUnit) : [skill.Tooltip];
        if (isCoolingdown) said[0].content = Texts.Compose($"{said[0].content}\n{Texts.General("turn_left", _cooldown)}");
        return said;
    }

    void Refresh()
    {
        IsDark = _record is not null && IsActiveSkill && !IsUsable;
        glow.TweenAlpha(IsUsable ? 1 : 0, .2);
    }
}

sealed record MedalGlow(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 40;

    protected override float Detail => .5f;

    public override void Paint(SKCanvas canvas)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        canvas.DrawGlow(disc, Colour.Lamp, 30, .95f);
    }
}
