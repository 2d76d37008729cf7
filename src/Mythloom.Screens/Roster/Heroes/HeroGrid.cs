using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Heroes;

/// <summary>Heads of heroes in scrolling rows, of which one is chosen. Empty frames fill what room is left.</summary>
sealed class HeroGrid : Node, IRecyclingListOwner
{
    /// <summary>Beside the rows, for the light around the chosen one.</summary>
    public const float Margin = 15;

    readonly RecyclingList scroller;

    public HeroGrid() => Add(scroller = new RecyclingList { Fill = true, Insets = new(0, Space.Medium), Owner = this });

    /// <summary>Hears of every choice, the player's or not.</summary>
    public Action<HeroSelectionData>? Selected { get; init; }

    public bool CanShowLevelEnhance { get; init; } = true;

    public int ElementPerRow { get; set; }

    /// <summary>Heroes who have won this map of the campaign wear a seal; 0 for none.</summary>
    public int Map { get; set; }

    /// <summary>Heroes who have won this difficulty of the endless mode wear the seal instead, and today's bonus heroes a mark.</summary>
    public int? EndlessDifficulty { get; set; }

    public List<HeroSelectionData> datas { get; private set; } = [];

    public int currentID { get; private set; }

    public static float WidthOf(int elementPerRow) => elementPerRow * HeroSelectionCellView.Step + 2 * Margin;

    /// <summary>Whoever was chosen stays so.</summary>
    public void Show(List<HeroSelectionData> heroes)
    {
        datas = heroes;
        scroller.Reload(keepPlace: true);
    }

    /// <summary>Scrolls to a hero and chooses him; the first one if he isn't listed.</summary>
    public HeroSelectionData OnSelectByID(int id)
    {
        int position = Math.Max(0, datas.FindIndex(hero => hero.id == id));
        scroller.JumpTo(position / ElementPerRow, rowPoint: .5f, windowPoint: .5f);
        OnSelect(datas[position]);
        return datas[position];
    }

    public void OnSelect(HeroSelectionData dataHero)
    {
        currentID = dataHero.id;
        scroller.Refresh();
        Selected?.Invoke(dataHero);
    }

    public int GetNumberOfCells(RecyclingList scroller) => datas.Count == 0 ? 0
        : Math.Max((datas.Count + ElementPerRow - 1) / ElementPerRow, (int)((Height - 2 * Space.Medium) / HeroSelectionCellView.RowHeight));

    public float GetCellViewSize(RecyclingList scroller, int dataIndex) => HeroSelectionCellView.RowHeight;

    public CellView GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        var row = scroller.Take(() => new HeroSelectionCellView(this));
        row.SetData(dataIndex);
        return row;
    }
}
