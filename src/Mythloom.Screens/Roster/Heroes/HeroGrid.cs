using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Heroes;

/// <summary>Hero portraits in scrolling rows, one of which is selected. Empty frames fill the remaining space.</summary>
sealed class HeroGrid : Node, IRecyclingListOwner
{
    /// <summary>Space at the sides for the glow around the selected hero.</summary>
    public const float Margin = 15;

    readonly RecyclingList scroller;

    public HeroGrid() => Add(scroller = new RecyclingList { Fill = true, Insets = new(0, Space.Medium), Owner = this });

    /// <summary>Called for each selection, by the player or by code.</summary>
    public Action<HeroSelectionData>? Selected { get; init; }

    public bool CanShowLevelEnhance { get; init; } = true;

    public int ElementPerRow { get; set; }

    /// <summary>Heroes that have won this campaign map get an icon; 0 for none.</summary>
    public int Map { get; set; }

    /// <summary>Heroes that have won this endless difficulty get the icon instead, and today's bonus heroes another one.</summary>
    public int? EndlessDifficulty { get; set; }

    public List<HeroSelectionData> datas { get; private set; } = [];

    public int currentID { get; private set; }

    public static float WidthOf(int elementPerRow) => elementPerRow * HeroSelectionCellView.Step + 2 * Margin;

    /// <summary>Shows the heroes and keeps the selection.</summary>
    public void Show(List<HeroSelectionData> heroes)
    {
        datas = heroes;
        scroller.Reload(keepPlace: true);
    }

    /// <summary>Scrolls to a hero and selects him, or the first one if he is not in the list.</summary>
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
