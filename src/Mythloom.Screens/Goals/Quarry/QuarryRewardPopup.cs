/*
 * Shows reward tables from the configuration on two tabs, independent of the player's progress.
 * Show selects the first tab, whose change handler calls SwitchTab. That fills _rows, fits the
 * panel to their number and has the scroller bind each row by its index in _rows.
 */
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>Lists the content of the golden chest for each range of floors, and the possible content of a normal chest.</summary>
public sealed class QuarryRewardPopup : InnerPopup
{
    const int CellsPerRow = 5;
    /// <summary>
    /// Head and Foot are the heights kept free above and below the list.
    /// </summary>
    const float RowWidth = 720, RowHeight = 120, Head = 174, Foot = 26, ListMargin = 36;

    /// <summary>Of the panel, however high it is.</summary>
    const float Top = 390;

    readonly Tabs _tabs = new(340, "", "") { Anchor = Anchor.Top, Place = new(0, -56) };
    readonly Label _about = new(Theme.Type.Body) { Anchor = Anchor.Top, Place = new(0, -124), Size = new(RowWidth, 50), Align = Anchor.Centre };
    readonly ScrollGrid<QuarryRewardUIElementRow> scroller;
    List<(string Title, Item[] Items)> _rows = [];

    public QuarryRewardPopup() : base(new(860, 2 * Top), "quarry_chests")
    {
        // The binder reads the _rows field at call time, so SwitchTab has to replace the list
        // before it shows the new count.
        scroller = new(new(RowWidth, RowHeight), static () => new(), (row, i) => row.SetData(_rows[i].Title, _rows[i].Items))
        {
            Fill = true, SizeOffset = new(-70, -Head - Foot), Place = new(14, (Foot - Head) / 2), MaxColumns = 1,
        };
        Panel.Add(_tabs, _about, scroller);
        _tabs.Changed = tab => SwitchTab(tab == 0 ? QuarryState.GoldenChest : QuarryState.NormalChest);
    }

    public void Show()
    {
        (_tabs[0].Caption, _tabs[1].Caption) = (Texts.General("quarry_title_reward_golden"), Texts.General("quarry_title_reward_normal"));
        Open();
        _tabs.Select(0);
    }

    /// <summary>
    /// Rarest first, then the largest amount. The result is a new array, so the shared
    /// configuration lists keep their order.
    /// </summary>
    static Item[] Sorted(List<Item> items) =>
        [.. items.OrderByDescending(static item => Item.GetItemRarity(item.itemType, item.id)).ThenByDescending(static item => item.amount)];

    /// <summary>
    /// Each record holds the last floor of its band, so records must be in rising order. Floors 5,
    /// 10 and 20 give the titles 1 to 5, 6 to 10 and from 11; the last band is open, so its 20 is
    /// not shown.
    /// </summary>
    static string TitleOf(IReadOnlyList<ConfigCelestialQuarryDataRecord> bands, int band)
    {
        int first = band == 0 ? 1 : bands[band - 1].floor + 1;
        return band == bands.Count - 1 ? Texts.General("quarry_floors_from", first) : Texts.General("quarry_floors_between", first, bands[band].floor);
    }

    void SwitchTab(QuarryState state)
    {
        var bands = ConfigController.ConfigCelestialQuarryEvent.Records;
        bool isGolden = state == QuarryState.GoldenChest;
        _about.Text = isGolden ? Texts.General("quarry_reward_golden_des") : Texts.General("quarry_reward_normal_des", QuarryEventAPI.MaxNormalRewardCount);
        // Golden rewards take one titled row per band. The normal pool is cut into untitled rows
        // of five, so 12 items give rows of 5, 5 and 2.
        _rows = isGolden
            ? [.. bands.Select((band, i) => (TitleOf(bands, i), Sorted(band.goldenRewards)))]
            : [.. Sorted(ConfigController.ConfigCelestialQuarryRewardPool.rewards).Chunk(CellsPerRow).Select(static items => ("", items))];
        scroller.Clear();
        // The fixed part is 174 + 26 + 36 = 236, and the height stops at 780, beyond which the
        // list scrolls.
        Panel.Height = Math.Min(2 * Top, Head + Foot + _rows.Count * (RowHeight + scroller.Spacing.Y) + ListMargin);
        // Keeps the upper edge in place when the height changes: a height of 500 puts the centre
        // at 140, and 140 + 250 is again 390.
        Panel.Place = new(0, Top - Panel.Height / 2);
        scroller.Show(_rows.Count);
    }

    sealed class QuarryRewardUIElementRow : Node
    {
        readonly Label titleTxt = new(Theme.Type.Label) { Anchor = Anchor.Left, Place = new(Space.Huge, 0), Wraps = false };
        readonly Row elementContent = new() { Spacing = Space.Large };
        readonly List<RewardCell> elements = [];

        public QuarryRewardUIElementRow()
        {
            Size = new(RowWidth, RowHeight);
            Add(new Surface(static size => new TagFace(size, CornerRadius.Button)), titleTxt, elementContent);
        }

        /// <summary>
        /// Rows with a title have it on the left and the cells on the right; without one the cells
        /// are centred. Cells are reused, as a row can be bound to other data.
        /// </summary>
        public void SetData(string title, Item[] items)
        {
            (titleTxt.Text, elementContent.Anchor) = (title, title == "" ? Anchor.Centre : Anchor.Right);
            elementContent.Place = new(title == "" ? 0 : -Space.Wide, 0);
            foreach (var (i, cell) in elements.Use(items.Length, () => elementContent.Add(new RewardCell(94, .26f)))) cell.Init(items[i]);
        }
    }
}
