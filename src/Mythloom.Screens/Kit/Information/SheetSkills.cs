using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>The skills of a hero and, on a second tab, the blessings of his run. Below is the description of the one that was hovered last.</summary>
sealed class SheetSkills : Node
{
    const float Radius = 48, Step = 132, SlotsY = -136, TipTop = -220;
    const int Blessings = 4, LearntSkills = 3;

    readonly Node _slots = new() { Anchor = Anchor.TopLeft };
    readonly TooltipPanel tooltipContainer = new(PlayerInfomationUI.ColumnWidth) { Anchor = Anchor.TopLeft, Place = new(0, TipTop) };
    readonly Picture tooltipArrow = new(Colour.Brass) { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Size = new(24), Angle = 45 };
    Tabs? _tabs;

    public SheetSkills()
    {
        Size = new(PlayerInfomationUI.ColumnWidth, 400);
        Add(_slots, tooltipArrow, tooltipContainer);
    }

    public void Init(PlayerInfomationPopupParam param, ConfigCharacterRecord record)
    {
        string[] names = param.owner == TargetType.Self ? [Texts.General("skills"), Texts.General("blessings")] : [Texts.General("skills")];
        _tabs?.Destroy();
        Add(_tabs = new Tabs(Width / 2 - 10, names) { Anchor = Anchor.TopLeft, Place = new(10, 0) });
        _tabs.Changed = tab =>
        {
            _slots.DestroyChildren();
            tooltipContainer.On = false;
            if (tab == 0) ShowSkills(param, record);
            else ShowBlessings(param.additionalPassive);
        };
        _tabs.Select(0);
    }

    void ShowSkills(PlayerInfomationPopupParam param, ConfigCharacterRecord record)
    {
        foreach (int id in param.additionalSkill.Take(LearntSkills).Select(static slot => slot?.id ?? 0))
        {
            var slot = AddSlot(new SkillMedal(Radius), id < 1 ? ("", Texts.General("empty_additional_skill")) : Explain(id), Step);
            if (id > 0) slot.ShowWithCost(SkillLook.Record(id));
        }
        if (!record.HasUniqueSkill()) return;
        var (unique, unlockLevel) = (record.uniqueSkillID.x, record.uniqueSkillID.y);
        int level = param.levelEnhance < 0 ? unlockLevel : param.levelEnhance;
        var meaning = Explain(unique);
        if (level < unlockLevel) meaning.Text = HeroSkillEquippedContainer.WithCondition(meaning.Text, unlockLevel - 1);
        AddSlot(new HeroUniqueSkillEquippedUI(Radius), meaning, Step).Init(unique, level, unlockLevel, disableEmptySkillComponent: false);

        (string Name, string Text) Explain(int idSkill)
        {
            var skill = SkillLook.Record(idSkill);
            return (skill.Name, param.owner == TargetType.Self ? skill.DescriptionForHero : skill.Description);
        }
    }

    void ShowBlessings(List<int> passives)
    {
        int count = Math.Max(Blessings, passives.Count);
        float step = Step * Blessings / count;
        for (int i = 0; i < count; i++)
        {
            var meaning = i < passives.Count ? HeroSkillInfomation.Explain(passives[i]) : null;
            var slot = AddSlot(new SkillMedal(Radius * step / Step), (meaning?.HeaderText ?? "", meaning?.ContentText ?? Texts.General("empty_blessing")),
                step);
            if (meaning is not null) slot.Show(ResourceLoader.instance.GetPassiveIconCharacter(passives[i]));
        }
    }

    /// <summary>Adds a slot. The description of the first slot is shown until another one is hovered.</summary>
    T AddSlot<T>(T slot, (string Name, string Text) meaning, float step) where T : SkillMedal
    {
        float x = (_slots.Children.Count + .5f) * step - 10;
        slot.Anchor = Anchor.TopLeft;
        slot.Pivot = Anchor.Centre;
        slot.Place = new(x, SlotsY);
        slot.Name = $"Sheet slot {_slots.Children.Count}";
        slot.StateChanged += state =>
        {
            if (state == ControlState.Hovered) ShowTooltip();
        };
        if (!tooltipContainer.On) ShowTooltip();
        return _slots.Add(slot);

        void ShowTooltip()
        {
            tooltipContainer.Show(meaning.Name, meaning.Text, Colour.Brass);
            (tooltipContainer.On, tooltipArrow.Place) = (true, new(x, TipTop));
        }
    }
}
