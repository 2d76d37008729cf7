using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Home;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The details of the selected difficulty: conditions, rewards and price, with a button that chooses it.</summary>
sealed class ChooseEndlessDifficultyInfomationContainer : Node
{
    public const float PanelWidth = 680;

    const float ButtonHeight = 120, BlessingsTop = 328, BlessingsHeight = 142, Inner = PanelWidth - 2 * Space.Huge;

    readonly Node _content = new() { Fill = true };
    readonly EndlessDifficultyIcon _icon = new(116) { Anchor = Anchor.TopLeft, Place = new(Space.Huge, -Space.Wide) };
    readonly Label _name = Line(180, 26, 64, Theme.Type.Title), _facts = Line(180, 90, 66, Theme.Type.Body);
    readonly Label _blessings = Line(Space.Huge, 370, 88, Theme.Type.Body with { Colour = Colour.Good });
    readonly ItemList _rewards = new(88) { Anchor = Anchor.TopLeft, Place = new(Space.Huge, -218) };
    readonly Node _blessingsTitle = Title("blessings", BlessingsTop), _cursesTitle = Title("curses", BlessingsTop);
    readonly ScrollGrid<CurseCell> _curses;
    readonly PriceButton btnSelect = new("", isCall: true, ButtonHeight) { Name = "Choose" };
    readonly DarkButton _locked;
    List<int> _curseIds = [];

    public ChooseEndlessDifficultyInfomationContainer(Action select)
    {
        Add(new Panel(cornerRadius: CornerRadius.Panel)
        {
            Fill = true, SizeOffset = new(0, -ButtonHeight - 28), Place = new(0, ButtonHeight / 2 + 14),
        }.With(_content));
        _content.Add(_icon, _name, _facts, Title("first_clear_reward", 170), _rewards, _blessingsTitle, _blessings, _cursesTitle);
        _content.Add(_curses = new(new(MapPassiveElement.ElementWidth, MapPassiveElement.ElementHeight), static () => new(), FillCurse)
        {
            Fill = true, Spacing = default, EmptyText = Texts.General("endless_no_curses"),
        });
        _locked = new("", MaterialIconKind.Lock, WhyLocked) { Name = "Locked" };
        foreach (var button in (Button[])[btnSelect, _locked]) (button.Anchor, button.Size) = (Anchor.Bottom, new(PanelWidth, ButtonHeight));
        btnSelect.Clicked = select;
        Add(btnSelect, _locked);
    }

    /// <summary>-1 until a difficulty is shown.</summary>
    public int CurrentDiff { get; private set; } = -1;

    /// <summary>The advised level, and how many heroes have won the difficulty.</summary>
    public Node Facts => _facts;

    public bool IsAffordable => btnSelect.Price.Cost == Item.Free || btnSelect.Price.IsAffordable;

    bool IsLocked => CurrentDiff > EndlessEntry.HighestOpen;

    public void SetLevel(int level)
    {
        var record = EndlessEntry.Difficulties[CurrentDiff = level];
        _icon.Setup(record);
        _name.Text = Gates.NameOf(record);
        _facts.Text = IsLocked
            ? Tinted.Text(WhyLocked(), Colour.Unaffordable)
            : Texts.General("endless_diff_facts", record.recommendedEnhance.GetSafe((int)CharacterTier.Rare - 1, 0), EndlessEntry.ClearCount(level));
        _rewards.Init(record.firstClearReward);
        _blessings.Text = Texts.Join("\n", record.blessingLocalizers.Select(static blessing => blessing.GetLocalize()));
        _blessingsTitle.On = _blessings.Text.Length > 0;
        // Curses that are new at this difficulty come first, because only two are visible without scrolling.
        var earlier = EndlessEntry.Difficulties.Take(level).SelectMany(CursesOf).ToHashSet();
        InitCurse([.. CursesOf(record).OrderBy(earlier.Contains)], BlessingsTop + (_blessingsTitle.On ? BlessingsHeight : 0));
        btnSelect.Caption.Text = _locked.Caption.Text = Texts.General("endless_choose_hero");
        (btnSelect.On, _locked.On) = (!IsLocked, IsLocked);
        OnUpdateSelectButton();
        _content.SlideIn(new(Space.Wide, 0));
    }

    public void OnUpdateSelectButton()
    {
        if (CurrentDiff >= 0) btnSelect.Price.Init(Item.Free, EndlessEntry.CostOf(CurrentDiff, TimedOffer.FreeStamina.IsRunning), InventoryAddess.General);
    }

    static IEnumerable<int> CursesOf(ConfigEndlessDifficultyLevelRecord record) => record.mapCursed.Union(record.bossMapCursed);

    static Label Line(float x, float y, float height, TextStyle style) => new(style)
    {
        Anchor = Anchor.TopLeft, Place = new(x, -y), Size = new(PanelWidth - x - Space.Huge, height), Align = Anchor.TopLeft,
        AutoSize = (Theme.Type.Smallest, style.Size),
    };

    static Node Title(string entry, float y) => new Node { Anchor = Anchor.Top, Place = new(0, -y), Size = new(Inner, 42) }.With(
        new Picture(Colour.Brass.Fade(.35f)) { Anchor = Anchor.Top, Place = new(0, Space.Hair), Size = new(Inner, 2) },
        new LocalLabel(Theme.Type.Carved(30), new(GameConfig.GENERAL_LOCALIZE_TABLE, entry)) { Anchor = Anchor.Left, Wraps = false });

    /// <param name="top">Distance from the upper edge of the panel to the title; the list uses the remaining space.</param>
    void InitCurse(List<int> ids, float top)
    {
        float above = top + _cursesTitle.Height;
        (_curseIds, _cursesTitle.Place) = (ids, new(0, -top));
        (_curses.SizeOffset, _curses.Place) = (new(-Space.Huge, -above - Space.Large), new(0, (Space.Large - above) / 2));
        _curses.Show(ids.Count);
    }

    void FillCurse(CurseCell cell, int index) =>
        cell.Init(_curseIds[index], isOfLastBattle: !EndlessEntry.Difficulties[CurrentDiff].mapCursed.Contains(_curseIds[index]));

    /// <summary>The first difficulty of a group is unlocked by the last one of the previous group.</summary>
    string WhyLocked() => Texts.General("clear",
        Gates.NameOf(EndlessEntry.Difficulties.Last(other => other.idDiffGroup < EndlessEntry.Difficulties[CurrentDiff].idDiffGroup)));

    sealed class CurseCell : Node
    {
        readonly MapPassiveElement _curse = new();
        readonly Tag _lastBattle = new(size: 17, icon: MaterialIconKind.Crown) { Anchor = Anchor.TopRight, Place = new(0, -Space.Medium) };

        public CurseCell()
        {
            Size = _curse.Size;
            Add(_curse, _lastBattle);
            _lastBattle.SizeChanged += FitName;
        }

        public void Init(int id, bool isOfLastBattle)
        {
            _curse.Init(id, 0);
            (_lastBattle.On, _lastBattle.Text) = (isOfLastBattle, Texts.General("endless_last_battle"));
            FitName();
        }

        void FitName() => _curse.Reserved = _lastBattle.On ? _lastBattle.Width + Space.Small : 0;
    }
}
