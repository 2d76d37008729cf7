using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>The passives of a hero in a row, each with its name.</summary>
public class HeroPassiveContainer : Node
{
    readonly Row _row = new() { Spacing = 200 };
    readonly List<HeroSkillInfomation> skillElements = [];
    readonly Dictionary<HeroSkillInfomation, EqualLabel> _names = [];

    public HeroPassiveContainer()
    {
        Add(_row);
        _row.SizeChanged += () => Size = _row.Size;
    }

    /// <param name="level">Below 1 for a hero the player does not own.</param>
    /// <param name="showUnlockTooltip">Locked passives say at which level they unlock.</param>
    /// <param name="disableEmptySkillComponent">Hides locked passives.</param>
    public void Init(IReadOnlyList<CharacterPassiveData> listSkill, int level, bool showUnlockTooltip, bool disableEmptySkillComponent)
    {
        foreach (var (i, element) in skillElements.Use(listSkill.Count, AddPassive))
        {
            element.ShowsUnlockLevel = showUnlockTooltip;
            element.Init(listSkill[i].id, level, listSkill[i].unlockLevel, disableEmptySkillComponent);
            var name = _names[element];
            name.Text = element.Meaning[0].HeaderText;
            name.Style = element.IsLocked ? Theme.Type.Carved(Theme.Type.Label.Size, Colour.Muted) : Theme.Type.Label;
        }
    }

    HeroSkillInfomation AddPassive()
    {
        var medal = _row.Add(new HeroSkillInfomation());
        _names[medal] = medal.Add(new EqualLabel(Theme.Type.Label)
        {
            Neighbours = () => _names.Values,
            Anchor = Anchor.Right, Pivot = Anchor.Left, Place = new(Space.Large, 0), Size = new(176, 64), Align = Anchor.Left,
        });
        return medal;
    }
}
