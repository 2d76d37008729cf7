using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>A hero's stats and resistances at his level, on two tabs. Values well above the usual for his tier are highlighted.</summary>
public class HeroStatUIContainer : Node
{
    const float TabHeight = 50, LineHeight = 51;

    const int Columns = 2, PageLines = 7, AllLines = 13;

    readonly Tabs _tabs;
    readonly HeroStatInfomation[] infoStats;
    readonly bool isShowGrid;
    ConfigCharacterRecord? _data;
    int _level;

    /// <param name="isShowGrid">False shows stats and resistances in a single list without tabs.</param>
    public HeroStatUIContainer(float width = 628, bool isShowGrid = true)
    {
        (this.isShowGrid, infoStats) = (isShowGrid, new HeroStatInfomation[isShowGrid ? PageLines : AllLines]);
        Size = new(width, (isShowGrid ? TabHeight + Space.Large : 0) + (infoStats.Length + 1) / Columns * LineHeight);
        Add(_tabs = new Tabs(width / 2 - 14, Texts.General("stats"), Texts.General("resistances"))
        {
            Anchor = Anchor.Top, Height = TabHeight, Changed = OnToggle, On = isShowGrid,
        });
        var grid = Add(new Grid(new((width - Space.Wide) / Columns, LineHeight)) { Anchor = Anchor.Bottom, Columns = Columns, Spacing = new(Space.Wide, 0) });
        for (int i = 0; i < infoStats.Length; i++) infoStats[i] = grid.Add(new HeroStatInfomation());
    }

    [UnusedByGame]
    public IReadOnlyList<HeroStatInfomation> Stats => infoStats;

    /// <param name="level">0 for a hero the player does not own; he is shown with his starting values.</param>
    public void SetupStats(ConfigCharacterRecord data, int level)
    {
        (_data, _level) = (data, Math.Max(level, 1));
        _tabs.Select(0);
    }

    public void OnToggle(int index)
    {
        if (_data is not { } hero) return;
        if (index == 0 || !isShowGrid) ShowStats(hero);
        if (index != 0 || !isShowGrid) ShowResistances(hero, isShowGrid ? 0 : PageLines);
        infoStats[PageLines - 1].InitStat(PageLines - 1, StatType.Weight, hero.weight[0], isOn: false);
    }

    [UnusedByGame]
    public void ShowResistanceStat() => _tabs.Select(1);

    void ShowStats(ConfigCharacterRecord hero)
    {
        foreach (var (line, kind) in HeroStats.Powers.Index())
        {
            bool isStrong = hero.IsStrongIn(kind, _level);
            infoStats[line].InitStat(line, kind, hero.StatAt(kind, _level), isStrong);
            if (isStrong) infoStats[line].ExplainStrength(() => hero.HasCardsFor(kind));
        }
    }

    void ShowResistances(ConfigCharacterRecord hero, int line)
    {
        var values = InputDamageManager.GetResianceValue(hero.lsResistanceData, 0, 0);
        foreach (var element in HeroStats.Elements) infoStats[line].InitResistance(line++ % PageLines, element, values[(int)element]);
        foreach (var kind in HeroStats.Armour) infoStats[line].InitStat(line++ % PageLines, kind, hero.StatAt(kind, _level), isOn: false);
    }
}
