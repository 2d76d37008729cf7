using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>The hero's skill slots in a column, with their costs and tooltips.</summary>
public sealed class AdditionalSkillPreviewContainer : Node
{
    const int Slots = 3;
    const float Step = 120;

    readonly Label _title = new(Theme.Type.Label) { Place = new(0, Step + 90), Wraps = false };
    readonly (SkillMedal Medal, LinkKeywordTooltipTrigger Tip)[] skills = new (SkillMedal, LinkKeywordTooltipTrigger)[Slots];

    public AdditionalSkillPreviewContainer()
    {
        Name = "Known skills";
        Size = Vector2.Zero;
        On = false;
        Add(_title);
        for (int slot = 0; slot < Slots; slot++)
        {
            var medal = Add(new SkillMedal(46) { Place = new(0, Step * (1 - slot)), ClickSound = null });
            skills[slot] = (medal, medal.Add(new LinkKeywordTooltipTrigger()));
        }
    }

    public void OnShow()
    {
        (On, _title.Text) = (true, Texts.General("skills_known"));
        foreach (var (slot, (medal, tip)) in skills.Index())
        {
            var skill = SelectAdditionalSkillView.Known(slot);
            if (skill is null) medal.ShowEmpty();
            else medal.ShowWithCost(skill);
            tip.InitData(skill?.Tooltip ?? TooltipData.Plain("", Texts.General("empty_additional_skill")));
        }
    }

    public void OnHide() => On = false;
}
