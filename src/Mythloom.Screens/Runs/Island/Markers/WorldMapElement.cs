using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Screens.Island;

/// <summary>The marker of a region with location, boss and name, and its curses and class coins below.</summary>
public sealed class WorldMapElement : Button
{
    const float Diameter = 96, GoalDiameter = 140, NameWidth = 186, PlateWidth = 200, NameSize = 20, SignSide = 26;
    const int MostSigns = 4;

    readonly Surface icon;
    readonly Portrait bossIcon = new(29) { Place = new(48, -14) };
    readonly UnitResistanceRespresent ResistanceRespresent = new(22) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = default };
    readonly Seal _done = new(24, SealKind.Done);
    readonly Node _plate = new() { Height = 36 }, currentArrow, questTrackerContainer = new() { Size = default };
    readonly Label mapName = new(Theme.Type.Carved(NameSize + 3, Colour.Text)) { Wraps = false };
    readonly Row _signs = new() { Spacing = Space.Hair };
    readonly MapInfoPassiveContainer _curses = new(MostSigns, SignSide) { Spacing = Space.Hair };
    readonly WorldMapClassCurrencyDropUIRow _coins = new(MostSigns, SignSide + 2) { Spacing = 0 };
    readonly List<WorldMapQuest> questTrackers = [];

    public WorldMapElement()
    {
        Anchor = Anchor.BottomLeft;
        Pivot = Anchor.Centre;
        Size = new(Diameter + 24);
        HoverSound = "hover";
        container = Add(new Node { Size = new(Diameter), Blocks = false });
        Motion = new AdvanceButtonMotion(container) { scaleAmount = 1.1f };
        icon = new(static size => new MarkerFace(size, null, Colour.Dusk, RegionState.Missed)) { Anchor = Anchor.Centre };
        container.Add(rewardContainer = new(icon), _done);
        container.Add(bossIcon.With(ResistanceRespresent));
        Add(_plate.With(new Surface(static size => new TagFace(size)), mapName), _signs.With(_curses, _coins), questTrackerContainer);
        Add(currentArrow = new Picture(Pictures.Find("island_arrow")) { Size = new(64), Mode = PictureMode.Whole, Blocks = false });
        // The signs are too small to be pressed one by one. The region's sheet explains them.
        _plate.Catches = true;
        _signs.Catches = true;
        _curses.Blocks = false;
        _coins.Blocks = false;
    }

    public MapNode node { get; private set; } = null!;

    public NodeContents Contents { get; private set; } = null!;

    public RegionState RegionState { get; private set; }

    /// <summary>The marker and everything on it.</summary>
    public Node container { get; }

    public GoalCoin rewardContainer { get; }

    public bool isTrackingQuest { get; private set; }

    /// <summary>Set its quests first, because the arrow is placed above them.</summary>
    public void Init(MapNode node, RegionState state, int loopCount)
    {
        this.node = node;
        RegionState = state;
        Contents = NodeContents.Of(node, loopCount);
        Name = $"Region {node}";
        bool isGoal = NodeContents.IsGoal(node), isAhead = state is RegionState.Ahead or RegionState.Open;
        var boss = CharacterInfoUIElement.CharacterOf(node.BlueprintID);
        var head = ResourceLoader.instance.GetIconCharacter(boss.id);
        float diameter = isGoal ? GoalDiameter : Diameter, foot = -diameter / 2 - (state == RegionState.Current ? 40 : 24);
        (icon.Size, Size) = (new(diameter), new(diameter + 24));
        icon.Show(size => new MarkerFace(size, isGoal ? head : Contents.Place, PatchLook.Of(node.IdNode).Dye, state));
        bossIcon.On = isAhead && !isGoal;
        bossIcon.Picture = head;
        _done.On = state == RegionState.Passed;
        ResistanceRespresent.Init(boss.lsResistanceData);
        (mapName.Text, mapName.Colour) = (Contents.Title, state == RegionState.Open ? Colour.Lamp : state == RegionState.Missed ? Colour.Muted : Colour.Text);
        FitName();
        (_plate.Place, _plate.Alpha) = (new(0, foot), state == RegionState.Missed ? .65f : 1);
        _signs.On = isAhead;
        _signs.Place = new(0, foot - 36);
        _signs.Scale = new(state == RegionState.Open ? 1.25f : 1);
        _curses.InitCurse(Contents.Curses, Contents.CurseLoop, 0);
        _coins.Init(Contents.Coins ?? []);
        questTrackerContainer.Place = new(0, diameter / 2 + 30);
        rewardContainer.ShowCoin(isGoal && state == RegionState.Open);
        SetCurrent(state == RegionState.Open);
    }

    /// <summary>Shows an arrow above a region that can be entered. The goal has an animated coin instead.</summary>
    public void SetCurrent(bool isCurrent)
    {
        Tweens.Kill(currentArrow);
        currentArrow.On = isCurrent && !NodeContents.IsGoal(node);
        if (!currentArrow.On) return;
        float low = isTrackingQuest ? 132 : 86;
        currentArrow.Place = new(0, low + 16);
        currentArrow.TweenPlaceY(low, .7).Loops(-1, Loop.ThereAndBack).OnRealTime();
    }

    public void SetTrackingQuest(IReadOnlyList<string>? quests)
    {
        int count = quests?.Count ?? 0;
        isTrackingQuest = count > 0;
        foreach (var (i, tracker) in questTrackers.Use(count, () => questTrackerContainer.Add(new WorldMapQuest())))
            tracker.Init(quests![i], i - count / 2, count % 2 == 0 ? tracker.Width / 2 : 0);
    }

    protected override void OnLanguageChanged() => FitName();

    /// <summary>A long name shrinks, and the plate is as wide as the name.</summary>
    void FitName()
    {
        float width = mapName.TextSize.X;
        mapName.Scale = new(Math.Min(1, NameWidth / width));
        _plate.Width = Math.Min(PlateWidth, width * mapName.Scale.X + Space.Wide);
    }
}
