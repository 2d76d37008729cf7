using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>The unique skill of a hero.</summary>
public class HeroUniqueSkillEquippedUI : SkillMedal
{
    public HeroUniqueSkillEquippedUI(float radius) : base(radius) => Clicked = () =>
    {
        if (Id > 0) Selected?.Invoke(this);
    };

    public Action<HeroUniqueSkillEquippedUI>? Selected { get; set; }

    public int Id { get; private set; }

    /// <summary>The hero level that unlocks the skill.</summary>
    public int LevelUnlock { get; private set; }

    public bool IsUnlocked { get; private set; }

    /// <param name="disableEmptySkillComponent">Hides the skill while it is locked.</param>
    public void Init(int skillTreeID, int playerLevel, int levelUnlock, bool disableEmptySkillComponent)
    {
        Id = skillTreeID;
        LevelUnlock = levelUnlock;
        IsUnlocked = playerLevel >= levelUnlock;
        On = skillTreeID > 0 && (IsUnlocked || !disableEmptySkillComponent);
        if (!On) return;
        var record = ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(skillTreeID);
        Show(ResourceLoader.instance.GetIconUniqueAdditionalSkill(record?.idIcon ?? skillTreeID));
        (IsDark, IsLocked) = (!IsUnlocked, !IsUnlocked);
        if (record is { cooldown: >= 0 }) ShowCost(record.CostText, record.costType);
    }
}
