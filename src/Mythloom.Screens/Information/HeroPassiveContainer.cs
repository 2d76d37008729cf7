using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>The passives of a hero in a row.</summary>
public class HeroPassiveContainer : Node
{
    readonly Row _row = new() { Spacing = Space.Huge };
    readonly List<HeroSkillInfomation> skillElements = [];

    public HeroPassiveContainer()
    {
        Add(_row);
        _row.SizeChanged += () => Size = _row.Size;
    }

    /// <param name="level">Below 1 for a hero that is not owned.</param>
    /// <param name="showUnlockTooltip">Says which level brings what is locked.</param>
    /// <param name="disableEmptySkillComponent">Hides what is locked.</param>
    public void Init(IReadOnlyList<CharacterPassiveData> listSkill, int level, bool showUnlockTooltip, bool disableEmptySkillComponent)
    {
        foreach (var (i, element) in skillElements.Use(listSkill.Count, () => _row.Add(new HeroSkillInfomation())))
        {
            element.ShowsUnlockLevel = showUnlockTooltip;
            element.Init(listSkill[i].id, level, listSkill[i].unlockLevel, disableEmptySkillComponent);
        }
    }
}
