using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

public enum SkillGroupType { HeroPassive = 0, EquippedAdditionalSkill = 1 }

/// <summary>Two tabs: a hero's passives, and his skills with the unspent skill points. The selected tab stays when another hero is shown.</summary>
public class HeroSkillGroupContainer : Node
{
    const float TabHeight = 50, PageHeight = 150, Slide = 50;

    readonly HeroPassiveContainer _passiveContainer = new() { Anchor = Anchor.Left, Place = new(Space.Large, 0) };
    readonly HeroSkillEquippedContainer _equippedContainer = new() { Anchor = Anchor.Left, Place = new(Space.Large, 0) };
    readonly NewsMark _equippedContainerNotice;
    readonly Tag skillPoints;
    readonly Tabs _tabs;
    readonly Node[] _pages;
    SkillGroupType _type;
    int _level, _heroID;

    public HeroSkillGroupContainer(float width = 628)
    {
        Size = new(width, TabHeight + PageHeight);
        _tabs = Add(new Tabs(width / 2 - 14, Texts.General("passives"), Texts.General("skills")) { Anchor = Anchor.Top, Height = TabHeight });
        Add(_equippedContainerNotice = new NewsMark(isReward: false) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-16, -6), On = false });
        _pages = [Add(Page()).With(_passiveContainer), Add(Page())];
        _pages[1].Add(skillPoints = new Tag("", 22, MaterialIconKind.StarFourPoints)
        {
            Name = "SkillPoints", Anchor = Anchor.Right, Place = new(-Space.Large, 28),
        });
        _pages[1].Add(new LocalizeHelpPopupTrigger("equipped_additional_skill_help", 20) { Name = "SkillHelp", Anchor = Anchor.Right, Place = new(-30, -26) });
        _pages[1].Add(_equippedContainer);
        _pages[1].On = false;
        _equippedContainer.SkillPointsChanged = RefreshSkillPoint;
        _tabs.Select(0);
        _tabs.Changed = index => OnSwapToggle((SkillGroupType)index);

        Node Page() => new() { Anchor = Anchor.Bottom, Size = new(width, PageHeight) };
    }

    /// <param name="dataHero">Null for a hero the player does not own.</param>
    /// <param name="temporaryLevel">Also unlocks passives when it is higher than the hero's own level.</param>
    public void Setup(ConfigCharacterRecord data, PlayerHeroData? dataHero, int temporaryLevel = -1)
    {
        (_heroID, _level) = (data.id, dataHero?.level ?? -1);
        _passiveContainer.Init(data.lsPassiveData, Math.Max(_level, temporaryLevel), showUnlockTooltip: true, disableEmptySkillComponent: false);
        _equippedContainer.Setup(data, dataHero?.equippedSkillTreeDatas, _level,
            showUnlockTooltip: true, unlockAllPassive: false, disableEmptySkillComponent: false, isEmptySkillInteractable: true);
    }

    public void RefreshSkillPoint()
    {
        int points = _level < 1 ? 0 : DataInventoryAPI.GetAvailableSkillPoint(_heroID);
        _equippedContainerNotice.On = points > 0 && _level >= GameConfig.instance.config.levelUnlockSkillTree;
        skillPoints.Text = $"{points}";
    }

    public void SelectFirstTab() => _tabs.Select((int)SkillGroupType.HeroPassive);

    [UnusedByGame]
    public void SwapToggleAddtionalSkill() => _tabs.Select((int)SkillGroupType.EquippedAdditionalSkill);

    void OnSwapToggle(SkillGroupType type)
    {
        if (type == _type) return;
        _pages[(int)_type].On = false;
        _type = type;
        var page = _pages[(int)type];
        page.On = true;
        page.SlideIn(new(type == SkillGroupType.HeroPassive ? -Slide : Slide, 0));
    }
}
