/*
 * Lays out one skill on a plate, with its medal at the left, name and description beside it and a
 * foot at the lower right. If the skill is learned, the plate is lit and the foot holds a seal;
 * otherwise the foot holds two buttons, which run the given actions. Everything is fixed in the
 * constructor, so a changed state needs a new element.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A skill tree that can be selected, shown by its first skill.</summary>
sealed class SkillToEquipElement : Node
{
    public const float ElementWidth = 720, ElementHeight = 222;

    /// <summary>
    /// Left edge of name and description, chosen to clear the medal.
    /// </summary>
    const float TextLeft = 156;

    public SkillToEquipElement(ConfigAdditionalSkillRecord skill, bool isLearned, Action preview, Action learn)
    {
        Size = new(ElementWidth, ElementHeight);
        var medal = new SkillMedal(52) { Anchor = Anchor.TopLeft, Place = new(Space.Wide, -Space.Wide), Blocks = false };
        medal.ShowWithCost(skill);
        // Takes the width that the medal and the right margin leave. The height is fixed, so long
        // descriptions get a smaller type.
        var txtDes = new Label(Theme.Type.Body, skill.Description)
        {
            Anchor = Anchor.TopLeft, Place = new(TextLeft, -60), Size = new(ElementWidth - TextLeft - Space.Wide, 84),
            Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 22),
        };
        Add(new Surface(size => new Plate(size, isLearned ? Colour.Good : null)), medal, txtDes.With(new LinkKeywordTooltipTrigger(txtDes)));
        Add(new Label(Theme.Type.Heading, skill.Name) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -12), Wraps = false });
        var foot = Add(new Row { Anchor = Anchor.BottomRight, Place = new(-Space.Wide, 20), Align = Anchor.Centre, Spacing = Space.Medium });
        if (isLearned) foot.Add(new Seal(18, SealKind.Done), new Label(Theme.Type.Strong, Texts.General("skill_learnt")) { Wraps = false });
        else
            foot.Add(new TextButton(Texts.General("preview_skill")) { Name = $"Preview{skill.id}", Size = new(170, 54), Clicked = preview },
                new TextButton(Texts.General("learn_skill")) { Name = $"Learn{skill.id}", Size = new(170, 54), Dye = Colour.Deed, Clicked = learn });
    }
}
