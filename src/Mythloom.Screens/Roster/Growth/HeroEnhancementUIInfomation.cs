using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The panel next to a hero: his stats now and at the next level, and his classes, passives and skills.</summary>
sealed class HeroEnhancementUIInfomation : Node
{
    public const float InnerWidth = 812;

    const float RowHeight = 48, ClassesTop = 316;

    readonly Tabs _tabs = new(InnerWidth / 2 - 14, Texts.General("stats"), Texts.General("resistances"))
    {
        Anchor = Anchor.Top, Place = new(0, -26), Height = 50,
    };
    readonly CharacterEnhancementStatInfo[] statsInfo = new CharacterEnhancementStatInfo[HeroStats.Powers.Count + 1];
    readonly HeroClassContainer _classes = new(InnerWidth) { Anchor = Anchor.Top, Place = new(0, -ClassesTop - 62) };
    readonly HeroSkillGroupContainer _skills = new(InnerWidth) { Anchor = Anchor.Bottom, Place = new(0, 16) };
    readonly TextButton _changeClass;
    readonly LocalLabel _noClasses = new(Theme.Type.Note with { Size = 22 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "classes_come_with_hero"))
    {
        Anchor = Anchor.Top, Place = new(0, -ClassesTop - 110), Wraps = false,
    };

    ConfigCharacterRecord data = null!;
    int characterLevel;

    public HeroEnhancementUIInfomation()
    {
        Fill = true;
        float rowWidth = (InnerWidth - Space.Medium) / 2;
        var grid = Add(new Grid(new(rowWidth, RowHeight)) { Anchor = Anchor.Top, Place = new(0, -90), Columns = 2, Spacing = new(Space.Medium, 6) });
        for (int i = 0; i < statsInfo.Length; i++) statsInfo[i] = grid.Add(new CharacterEnhancementStatInfo(rowWidth, RowHeight));
        var heading = Add(new Node { Anchor = Anchor.Top, Place = new(0, -ClassesTop), Size = new(InnerWidth, 52) });
        heading.Add(new Row { Anchor = Anchor.Left, Align = Anchor.Left, Spacing = Space.Medium }.With(
            new LocalLabel(Theme.Type.Carved(30), new(GameConfig.GENERAL_LOCALIZE_TABLE, "classes")) { Wraps = false },
            new LocalizeHelpPopupTrigger("class_help", 20)));
        heading.Add(_changeClass = new TextButton("") { Name = "ClassView", Anchor = Anchor.Right, Size = new(164, 50), Clicked = OnClickChangeClass });
        Add(_tabs, _classes, _noClasses, _skills);
        _tabs.Changed = ShowStatByToggleIndex;
    }

    /// <summary>A hero the player does not own is shown at the first level.</summary>
    int Level => Math.Max(characterLevel, 1);

    /// <param name="heroData">Null for a hero the player does not own.</param>
    public void Init(ConfigCharacterRecord record, PlayerHeroData? heroData)
    {
        (data, characterLevel) = (record, heroData?.level ?? 0);
        _classes.On = heroData != null;
        _changeClass.On = heroData != null;
        _noClasses.On = heroData == null;
        _changeClass.Caption.Text = Texts.General("change");
        if (heroData != null) _classes.Init(heroData, true, 0, null, GameMode.None);
        _skills.Setup(record, heroData);
        _tabs.Select(0);
    }

    public void ShowStatByToggleIndex(int index)
    {
        if (index == 0) ShowBaseStat();
        else ShowResistanceStat();
        statsInfo[^1].InitStat(StatType.Weight, data.weight[0], data.weight[0], false, true);
    }

    public void SelectFirstTab() => _skills.SelectFirstTab();

    public void ActiveEnhanceEffect()
    {
        for (int i = 0; i < HeroStats.Powers.Count; i++) statsInfo[i].OnEnhance((i / 2 + 1) * Timing.CardInterval);
    }

    public Button ClassButton => _changeClass;

    public HeroClassContainer Classes => _classes;

    public void OnClickChangeClass() => ViewController.instance.OnSwitchView(
        new EquipClassViewParam(OwnedHeroes.Copy(data.id), IsAllowToSelect: true));

    void ShowBaseStat()
    {
        bool hasNoNext = characterLevel < 1 || characterLevel >= GameConfig.instance.GetMaxEnhanceLevel((int)data.tier);
        foreach (var (row, kind) in HeroStats.Powers.Index())
        {
            bool isStrong = data.IsStrongIn(kind, Level, levelsAhead: 1);
            statsInfo[row].InitStat(kind, data.StatAt(kind, Level), data.StatAt(kind, Level + 1), isStrong, hasNoNext);
            if (isStrong) statsInfo[row].ExplainStrength(() => data.HasCardsFor(kind));
        }
    }

    void ShowResistanceStat()
    {
        var values = InputDamageManager.GetResianceValue(data.lsResistanceData, 0, 0);
        int row = 0;
        foreach (var element in HeroStats.Elements) statsInfo[row++].InitResistance(element, values[(int)element]);
        foreach (var kind in HeroStats.Armour)
            statsInfo[row++].InitStat(kind, data.StatAt(kind, Level), data.StatAt(kind, Level + 1), false, true);
    }
}
