using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>A slot for an equipped skill of a hero.</summary>
public class HeroSkillEquippedUI : SkillMedal
{
    const float BorderScale = 3.1f;

    readonly int _index;
    readonly Picture _border;
    readonly StarRow _stars;

    public HeroSkillEquippedUI(int index, float radius) : base(radius)
    {
        (_index, Name) = (index, $"SkillSlot {index}");
        Insert(_border = new Picture { Size = new(radius * BorderScale), Mode = PictureMode.Whole, On = false }, 0);
        Add(_stars = new StarRow(radius * .24f) { Place = new(0, -radius), On = false });
        Clicked = () =>
        {
            if (Id > 0 || !IsUnlocked || IsEmptySkillInteractable) Selected?.Invoke(this);
        };
    }

    /// <summary>Called on a click, unless the slot is locked or an empty slot that takes no skill.</summary>
    public Action<HeroSkillEquippedUI>? Selected { get; set; }

    public int Index => _index;

    /// <summary>Id of the equipped skill; below 1 for none.</summary>
    public int Id { get; private set; } = -1;

    public bool IsUnlocked { get; private set; }

    public bool IsEmptySkillInteractable { get; private set; } = true;

    public int CharacterID { get; set; }

    /// <summary>The hero level that unlocks a slot. Slots beyond the configured list never unlock.</summary>
    public static int LevelToUnlock(int index) => GameConfig.instance.config.levelUnlockEquippedSkillSlot.GetSafe(index, int.MaxValue);

    public void Setup(int id, int playerLevel, bool isEmptySkillInteractable)
    {
        IsEmptySkillInteractable = isEmptySkillInteractable;
        _border.On = false;
        _stars.On = false;
        if (_index == 0 && playerLevel < GameConfig.instance.config.levelUnlockSkillTree)
        {
            // Previews the unique skill, which unlocks at a later level.
            IsUnlocked = false;
            ShowSkill(SkillTreeData.DEFAULT_SKILL_ID);
            (IsDark, IsLocked) = (true, true);
            return;
        }
        (Id, IsUnlocked) = (id, playerLevel >= LevelToUnlock(_index));
        if (id < 1)
        {
            ShowEmpty(canAdd: IsUnlocked && isEmptySkillInteractable);
            IsLocked = !IsUnlocked;
            return;
        }
        int level = ShowSkill(id), highest = level + ConfigController.ConfigAdditionalSkill.GetDepth(id) - 1;
        _stars.On = true;
        _stars.Show(level, highest);
        HasNotice = level < highest && DataInventoryAPI.GetAvailableSkillPoint(CharacterID) > 0;
    }

    int ShowSkill(int id)
    {
        Show(ResourceLoader.instance.GetIconAdditionalSkillByIdConfig(id));
        int level = ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(id)?.level ?? 1;
        (_border.Art, _border.On) = (ResourceLoader.instance.GetIconAdditionalSkillBorder(level), true);
        return level;
    }
}
