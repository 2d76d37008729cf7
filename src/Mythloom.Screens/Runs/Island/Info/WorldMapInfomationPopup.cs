using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Island;

/// <summary>The details of a region: location, boss, enemies, curses, class coins and cards, with a button that travels there.</summary>
public sealed class WorldMapInfomationPopup : PanelPopup
{
    const int EnemiesInRow = 7, CardsInRow = 11, CursesInRow = 11, MostRulesWritten = 3;
    const float Margin = 48, Top = 68, ListWidth = 892, CellSide = 72;

    static readonly Vector2 BoardSize = new(1470, 800), PictureSize = new(440, 684);

    readonly Node _picture = new() { Anchor = Anchor.TopLeft, Place = new(Margin, -Top), Size = PictureSize };
    readonly Label _description = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(Margin + 24, 140 - Top - PictureSize.Y), Size = new(PictureSize.X - 48, 124), Align = Anchor.Centre,
        AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
    };
    readonly RowStack<WorldMapTooltipEnemyRow> enemyRows = new(EnemiesInRow, static cells => new(cells, 116));
    readonly RowStack<MapInfoPassiveContainer> mapCurseContainer = new(CursesInRow, static cells => new(cells, CellSide));
    readonly RowStack<WorldMapCardDropUIRow> cardRows = new(CardsInRow, static cells => new(cells, CellSide));
    readonly WorldMapClassCurrencyDropUIRow classCurrencyRow = new(CardsInRow, CellSide);
    readonly Label _rules = new(Theme.Type.Body) { PreferredWidth = 620 }, _rewards = new(Theme.Type.Body with { Size = 26 }) { PreferredWidth = 860 };
    readonly ContentSection _enemies, _curses, _coins, _cards, _reward;
    readonly ScrollArea _list;
    readonly Tag passedObj = new(size: 28, icon: MaterialIconKind.CheckBold), nonAdventureOBJ = new(size: 28, icon: MaterialIconKind.Lock);

    /// <summary>The curse that the final boss gains by the choice of this region.</summary>
    readonly Tag _price = new(size: 24, icon: MaterialIconKind.AlertOutline) { Anchor = Anchor.Bottom, Place = new(0, -10) };
    WorldMapInfomationPopupParam? data;

    public WorldMapInfomationPopup() : base(BoardSize, "island_title", closesBeside: true)
    {
        var curses = new Row { Align = Anchor.Left, Spacing = Space.Large }.With(mapCurseContainer, _rules);
        var sections = new Column { Align = Anchor.TopLeft, Spacing = Space.Large, Padding = new(Space.Small) }
            .With(_enemies = new(enemyRows), _curses = new(curses), _coins = new(classCurrencyRow), _cards = new(cardRows), _reward = new(_rewards));
        _list = new(sections)
        {
            Anchor = Anchor.TopRight, Place = new(-Margin - 10, 8 - Top), Size = new(ListWidth, PictureSize.Y + 16), Horizontal = false, Vertical = true,
        };
        Panel.Add(_picture, _description, _list, new ScrollBar(_list) { Anchor = Anchor.TopRight, Place = new(-26, -Top), Size = new(24, PictureSize.Y) });
        adventureOBJ = new("", isCall: true) { Name = "Travel", Size = new(440, 100), Clicked = OnClickAdventure };
        Panel.Place = new(0, 30);
        Panel.Add(new Node { Anchor = Anchor.Bottom, Size = default, Place = new(0, -66) }.With(adventureOBJ, passedObj, nonAdventureOBJ), _price);
    }

    public TextButton adventureOBJ { get; }

    public override void OnSetup(IPopupParam? param)
    {
        data = param as WorldMapInfomationPopupParam;
        if (data is null) return;
        var contents = NodeContents.Of(data.node, data.loopCount);
        _picture.DestroyChildren();
        MapArt place = new(PictureSize, contents.Place, CharacterInfoUIElement.FigureOf(data.node.BlueprintID), Foot: 150);
        _picture.Add(new Surface(_ => new LightBoxFace(PictureSize, place, Metals.Gold)));
        enemyRows.Show(contents.Enemies.Count, (row, first) => row.Init(contents.Enemies, first, data.node));
        mapCurseContainer.Show(contents.Curses.Count, (row, first) => row.InitCurse(contents.Curses, contents.CurseLoop, first));
        classCurrencyRow.Init(contents.Coins ?? []);
        cardRows.Show(contents.Cards?.Count ?? 0, (row, first) => row.Init(contents.Cards!, first));
        _enemies.Show(NodeContents.IsGoal(data.node) ? "island_phases" : "island_foes", contents.Enemies.Count);
        _curses.Show("island_curses", contents.Curses.Count, "island_no_curses");
        _coins.Show("island_coins", contents.Coins?.Count, "island_no_coins");
        _cards.Show("island_cards", contents.Cards?.Count, "island_no_cards");
        _reward.Show("island_reward_title", NodeContents.IsGoal(data.node) ? 1 : null);
        var rules = mapCurseContainer.Shown.SelectMany(row => row.Shown).Select(curse => curse.Explanation);
        _rules.Text = Texts.Join("\n", rules.Select(rule => Texts.General("name_and_meaning", rule.HeaderText, rule.ContentText)));
        (_rules.On, _rewards.Text) = (contents.Curses.Count <= MostRulesWritten, LoopRewardInfoPopup.Text);
        int? price = data.manager?.GetFinalBossCurse(data.node);
        _price.On = price is not null;
        if (price is { } curse)
            _price.Text = EffectLocalizeCollection.GetMapPassiveLocalize(ConfigController.ConfigMapCurse.GetRecordByKeySearch(curse)!).Description;
        adventureOBJ.On = data.state == WorldMapInfomationPopupParam.MapNodeState.CanEnter;
        passedObj.On = data.state == WorldMapInfomationPopupParam.MapNodeState.Passed;
        nonAdventureOBJ.On = data.state == WorldMapInfomationPopupParam.MapNodeState.Locked;
        _list.Offset = default;
        WriteTexts();
    }

    public override void OnHidePopup(Action callback)
    {
        var closed = data;
        data = null;
        base.OnHidePopup(() =>
        {
            callback();
            closed?.onClose?.Invoke();
        });
    }

    /// <summary>Only the first click has an effect.</summary>
    public void OnClickAdventure()
    {
        if (data is not { manager: { } manager } chosen) return;
        data = null;
        Hide();
        chosen.onConfirm?.Invoke();
        manager.OnSelectMap(chosen.node);
    }

    protected override void WriteTexts()
    {
        if (data is null) return;
        var contents = NodeContents.Of(data.node, data.loopCount);
        Panel.Title = contents.Title;
        _description.Text = contents.Description;
        adventureOBJ.Caption.Text = Texts.General("island_travel");
        (passedObj.Text, nonAdventureOBJ.Text) = (Texts.General(data.Reason ?? "island_passed"), Texts.General(data.Reason ?? "island_locked"));
    }
}
