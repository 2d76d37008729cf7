using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>The list of heroes before a run, in the sort order chosen by the player. An arrow widens the list.</summary>
sealed class HeroSelectionUIContainer : Node
{
    const int DEFAULT_CELL_PER_ROLL = 2, EXPAND_CELL_PER_ROLL = 4;

    const float Rim = 12, Top = 86;

    readonly HeroGrid _grid;
    readonly HeroSortingController sortingController;
    readonly RoundButton expandBtn;
    List<int>? heroPool;
    GameMode _gameMode;

    /// <param name="selected">Called for each selection.</param>
    public HeroSelectionUIContainer(Action<HeroSelectionData> selected)
    {
        Add(new Panel(cornerRadius: CornerRadius.Panel) { Fill = true });
        Add(_grid = new HeroGrid { Fill = true, SizeOffset = new(-2 * Rim, -Top - Rim), Place = new(0, (Rim - Top) / 2), Selected = selected });
        Add(sortingController = new HeroSortingController(Refresh) { Anchor = Anchor.TopLeft, Place = new(28, -26) });
        Add(expandBtn = new RoundButton(MaterialIconKind.ChevronDoubleRight, 26)
        {
            Name = "Widen", Anchor = Anchor.Right, Pivot = Anchor.Centre, Place = default,
        });
        expandBtn.Clicked = () => Reflow(ElementPerRow == DEFAULT_CELL_PER_ROLL ? EXPAND_CELL_PER_ROLL : DEFAULT_CELL_PER_ROLL);
    }

    public int ElementPerRow => _grid.ElementPerRow;

    public IReadOnlyList<HeroSelectionData> datas => _grid.datas;

    /// <param name="currentStageID">The map in the campaign, the difficulty in the endless mode.</param>
    /// <param name="heroPool">Only these heroes can be selected; null for all.</param>
    public void Init(GameMode gameMode, int currentStageID, List<int>? heroPool)
    {
        _gameMode = gameMode;
        this.heroPool = heroPool;
        _grid.Map = gameMode == GameMode.Campaign ? currentStageID : 0;
        _grid.EndlessDifficulty = gameMode == GameMode.Endless ? currentStageID : null;
        Tweens.Complete(this);
        _grid.ElementPerRow = DEFAULT_CELL_PER_ROLL;
        Width = WidthOf(DEFAULT_CELL_PER_ROLL);
        expandBtn.Icon = MaterialIconKind.ChevronDoubleRight;
        Refresh();
    }

    public void OnSelectByIndex(int index) => OnSelectByID(datas[index].id);

    public HeroSelectionData OnSelectByID(int ID) => _grid.OnSelectByID(ID);

    /// <summary>Reloads the heroes from the save.</summary>
    public void Refresh()
    {
        var heroes = HeroCollection.datas.FindAll(static hero => !ConfigCharacter.IsGetableNPC(hero.record.id));
        bool isEndless = _gameMode == GameMode.Endless;
        _grid.Show(HeroSorting.Sort(heroes, heroPool, _gameMode, isEndless ? DataEndlessModeAPI.BonusHeroes() : null, sortingController.sortType)
            .ConvertAll(hero => HeroSelectionData.Of(hero, heroPool is not { Count: > 0 } || heroPool.Contains(hero.record.id)) with
            {
                level = isEndless && hero.isUnlocked ? HeroTemporaryEnhanceHandler.GetLevel(hero.record.id, true) : hero.level,
            }));
    }

    static float WidthOf(int elementPerRow) => HeroGrid.WidthOf(elementPerRow) + 2 * Rim;

    void Reflow(int elementPerRow)
    {
        bool isWide = elementPerRow == EXPAND_CELL_PER_ROLL;
        (_grid.ElementPerRow, expandBtn.Icon) = (elementPerRow, isWide ? MaterialIconKind.ChevronDoubleLeft : MaterialIconKind.ChevronDoubleRight);
        Refresh();
        OnSelectByID(_grid.currentID);
        // The background is painted for one size, so it is resized at once and only its position is animated.
        Tweens.Complete(this);
        float rest = Place.X, width = WidthOf(elementPerRow);
        (Place, Width) = (Place with { X = rest + (isWide ? Width - width : Space.Huge) }, width);
        this.TweenPlaceX(rest, Timing.Panel.Seconds).Ease(Timing.Panel.Ease).OnRealTime();
    }
}
