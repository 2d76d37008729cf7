/*
 * Shows one skill of a tree as a clickable plate with a medal, stars for its level and sparks. The
 * constructor sets what the skill itself fixes, while Setup applies progress and selection and can
 * be repeated at will. The state is worked out by the popup and kept here, where the popup reads
 * it back for its description panel.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A skill in a tree. Only learnt skills are lit.</summary>
sealed class SkillTreeNodeUI : Node
{
    const float Radius = 58;

    readonly Surface _seat = new(static size => new Plate(size));
    readonly SkillMedal _medal = new(Radius) { Place = new(0, 16), Blocks = false };
    readonly Sparks _sparks = new(18) { Size = new(460) };
    readonly Button _press = new() { Fill = true, ClickSound = "tab", HoverSound = "hover" };

    public SkillTreeNodeUI(ConfigAdditionalSkillRecord skill, Action<SkillTreeNodeUI> selected)
    {
        Skill = skill;
        Name = $"Skill{skill.id}";
        Size = new(176, 184);
        var stars = new StarRow(12) { Place = new(0, -66) };
        stars.Show(skill.level);
        // An unlit Plate is translucent, so the dark picture beneath it covers what lies behind
        // the node. It is smaller than the node to keep its square corners inside the rounded
        // ones. The button comes last and spans the whole node.
        Add(new Picture(Colour.Night) { Anchor = Anchor.Centre, Size = Size - new Vector2(CornerRadius.Button) }, _seat, _medal, stars, _sparks, _press);
        _press.Clicked = () => selected(this);
    }

    public ConfigAdditionalSkillRecord Skill { get; }

    public SkillTreePopup.SkillTreeIUState State { get; private set; }

    public void Setup(SkillTreePopup.SkillTreeIUState state, bool isSelected, bool canPay)
    {
        State = state;
        bool isLearnt = state == SkillTreePopup.SkillTreeIUState.Unlocked, isNext = state == SkillTreePopup.SkillTreeIUState.Available;
        _medal.Show(Skill.Picture);
        _medal.IsDark = !isLearnt;
        // Unavailable and Locked look alike here; the description panel tells them apart in words.
        _medal.IsLocked = !isLearnt && !isNext;
        // The notice needs both: the skill is next in line and the points suffice.
        _medal.HasNotice = isNext && canPay;
        if (!_medal.IsLocked) _medal.ShowCost(Skill.CostText, Skill.costType);
        _seat.Show(size => new Plate(size, isLearnt ? Colour.Flame : null, isSelected));
    }

    public void PlayUpgrade()
    {
        _medal.Pop(1.5f);
        _sparks.Burst();
    }
}
