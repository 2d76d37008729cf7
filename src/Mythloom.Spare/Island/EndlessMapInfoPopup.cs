using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Island;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>An older, shorter version of <see cref="WorldMapInfomationPopup"/> with only a region's enemies and cards. The game does not open it.</summary>
public sealed class EndlessMapInfoPopup : PanelPopup
{
    const int CHARACTER_INFO_PER_ROW = 7, CARD_INFO_PER_ROW = 11;

    readonly RowStack<WorldMapTooltipEnemyRow> enemyRows = new(CHARACTER_INFO_PER_ROW, static cells => new(cells, 116));
    readonly RowStack<WorldMapCardDropUIRow> cardRows = new(CARD_INFO_PER_ROW, static cells => new(cells, 72));
    readonly Tag nonAdventureOBJ = new(size: 28);
    readonly TextButton adventureOBJ;
    WorldMapInfomationPopupParam? _data;

    public EndlessMapInfoPopup() : base(new(1000, 720), "island_title", closesBeside: true)
    {
        adventureOBJ = new("", isCall: true) { Name = "Travel", Size = new(440, 100), Clicked = OnClickAdventure };
        Panel.Add(new Column { Anchor = Anchor.Centre, Align = Anchor.TopLeft, Spacing = Space.Large }.With(enemyRows, cardRows));
        Panel.Add(new Node { Anchor = Anchor.Bottom, Size = default, Place = new(0, -66) }.With(adventureOBJ, nonAdventureOBJ));
    }

    public override void OnSetup(IPopupParam? param)
    {
        _data = (WorldMapInfomationPopupParam)param!;
        var contents = NodeContents.Of(_data.node, _data.loopCount);
        enemyRows.Show(contents.Enemies.Count, (row, first) => row.Init(contents.Enemies, first, _data.node));
        cardRows.Show(contents.Cards?.Count ?? 0, (row, first) => row.Init(contents.Cards!, first));
        (adventureOBJ.On, nonAdventureOBJ.On) = (_data.manager is not null, _data.manager is null);
        WriteTexts();
    }

    /// <summary>Only the first click has an effect.</summary>
    public void OnClickAdventure()
    {
        if (_data is not { manager: { } manager } chosen) return;
        _data = null;
        Hide();
        manager.OnSelectMap(chosen.node);
    }

    protected override void WriteTexts()
    {
        if (_data is null) return;
        Panel.Title = NodeContents.Of(_data.node, _data.loopCount).Title;
        (adventureOBJ.Caption.Text, nonAdventureOBJ.Text) = (Texts.General("island_travel"), Texts.General("island_locked"));
    }
}
