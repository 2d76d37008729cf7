/*
 * Checks that RecyclingList builds only the rows it needs, reuses their objects and moves to the
 * right places. Open makes a list whose owner, Heroes, tells the count and the height of rows and
 * hands out Hero rows through Take. Tests scroll, jump or drag, then compare Position, the rows
 * that exist and the text they show. Heroes counts newly created rows, which tells reuse from
 * creation.
 */
using System.Numerics;

namespace Mythloom.Tests.Engine;

public class RecyclingListTests
{
    /// <summary>A window with a height of 400 and rows with a height of 100.</summary>
    static (RecyclingList List, Heroes Heroes) Open(int count = 50)
    {
        var heroes = new Heroes { Count = count };
        var list = Layers.Canvas().Add(new RecyclingList { Size = new(300, 400), Owner = heroes });
        // Set before Reload, since that builds the first rows and they have to be counted.
        list.Created = _ => heroes.Created++;
        list.Reload();
        return (list, heroes);
    }

    static int[] Shown(RecyclingList list) => [.. Enumerable.Range(0, list.Count).Where(row => list.RowAt(row) != null)];

    [Fact]
    public void Only_seen_rows_exist_and_their_objects_serve_again()
    {
        using var game = new Headless();
        var (list, heroes) = Open();
        Assert.Equal([0, 1, 2, 3], Shown(list));
        Assert.Equal("Hero 2", ((Hero)list.RowAt(2)!).Shows);
        Assert.Equal(list.ScreenCorners.TopLeft - new Vector2(0, 200), list.RowAt(2)!.ScreenCorners.TopLeft);

        for (int place = 0; place <= 4600; place += 25) list.Position = place;
        Assert.Equal([46, 47, 48, 49], Shown(list));
        // Between two resting places the window of 400 cuts the first and the last row, so five
        // are seen at once. No more objects are ever needed.
        Assert.Equal(5, heroes.Created);

        // Entries can be removed before the list is updated.
        heroes.Count = 3;
        // The new width makes the list lay out its rows while it stands near the old end. It must
        // not ask for entries beyond the three that are left.
        list.Width = 280;
        Assert.Equal([0, 1, 2], Shown(list));
        list.Reload(keepPlace: true);
        Assert.Equal([0, 1, 2], Shown(list));
        // Three rows need 300 of the 400, so there is nothing to scroll and the kept place falls
        // back to 0.
        Assert.Equal(0, list.Position);

        heroes.Name = "Foe";
        list.Refresh();
        Assert.Equal("Foe 1", ((Hero)list.RowAt(1)!).Shows);
        heroes.Count = 0;
        list.Reload();
        Assert.Equal((-1, -1), (list.FirstBuilt, list.SnapRow));
    }

    [Fact]
    public void Rows_keep_their_distances_and_are_built_ahead()
    {
        using var game = new Headless();
        var (list, _) = Open();
        (int, int) seen = default;
        list.VisibleRangeChanged = (first, last) => seen = (first, last);
        list.Insets = new(10, 20, 50, 70);
        list.Spacing = 20;
        list.LookAhead = 200;
        // Rows start at 50, 170, 290, 410 and 530. The window ends at 400 and shows rows 0 to 2;
        // looking ahead by 200 adds those that start before 600. The reported range leaves out the
        // rows built ahead.
        Assert.Equal([0, 1, 2, 3, 4], Shown(list));
        Assert.Equal((0, 2), seen);
        Assert.Equal(new(270, 100), list.RowAt(0)!.Size);
        Assert.Equal(50 + 3 * 120, list.PlaceOf(3));
        Assert.Equal(50 + 50 * 100 + 49 * 20 + 70, list.Content.Height);

        list.Height = 800;
        game.Step();
        Assert.Equal((0, 6), seen);
    }

    /// <summary>
    /// The place is the row's start plus rowPoint of its height, less windowPoint of the window:
    /// 1000 + 50 - 200 = 850. It is kept between 0 and 5000 - 400 = 4600, which catches row 0 at
    /// -150 and row 49 at 4900.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0, 1000)]
    [InlineData(10, .5f, .5f, 850)]
    [InlineData(0, .5f, .5f, 0)]
    [InlineData(49, 0, 0, 4600)]
    public void A_jump_without_seconds_ends_inside_the_call(int row, float rowPoint, float windowPoint, float place)
    {
        using var game = new Headless();
        var (list, _) = Open();
        Hero? found = null;
        list.JumpTo(row, rowPoint, windowPoint, done: () => found = (Hero?)list.RowAt(row));
        Assert.Equal(place, list.Position);
        Assert.Equal("Hero " + row, found?.Shows);
    }

    [Fact]
    public void A_jump_ends_once_whatever_ends_it()
    {
        using var game = new Headless();
        // Jumps must go on while the game's time stands still.
        Clock.TimeScale = 0;
        var (list, _) = Open();
        List<string> said = [];
        list.JumpingChanged = isJumping => said.Add(isJumping ? "goes" : "stands");

        list.JumpTo(10, seconds: .5, done: () => said.Add("first"));
        game.Run(.6);
        Assert.Equal(1000, list.Position);
        list.JumpTo(20, seconds: .5, done: () => said.Add("second"));
        game.Run(.1);
        // The drag breaks off the second jump. Its end is still told once, and "stands" comes
        // before the caller's own action in both cases.
        game.Drag(list, list.ToScreen(new(0, 100)));
        Assert.Equal("goes stands first goes stands second", string.Join(" ", said));
        Assert.InRange(list.Position, 1000, 1900);
    }

    [Fact]
    public void After_a_drag_a_row_comes_to_rest_in_the_middle()
    {
        using var game = new Headless();
        var (list, _) = Open();
        int snapped = -1;
        (list.Snaps, list.Snapped) = (true, row => snapped = row);
        game.Drag(list.ToScreen(new(0, -150)), list.ToScreen(new(0, 170)));
        game.RunUntil(() => snapped >= 0);
        // The middle of the row, 50 below its start, must meet the middle of the window, 200 below
        // the position.
        Assert.Equal(snapped * 100 + 50, list.Position + 200);
        Assert.Equal(snapped, list.SnapRow);
        game.Run(1);
        Assert.False(list.IsMoving || list.IsJumping);
    }

    sealed class Heroes : IRecyclingListOwner
    {
        /// <summary>
        /// Tests change these fields without telling the list, so it sees them only when it asks
        /// again.
        /// </summary>
        public int Count, Created;
        public string Name = "Hero";

        public int GetNumberOfCells(RecyclingList scroller) => Count;

        public float GetCellViewSize(RecyclingList scroller, int dataIndex) => 100;

        public CellView GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
        {
            // Take calls the function only if no used row is free. A reused row still shows its
            // former entry, so it is refreshed before it is handed out.
            var row = scroller.Take(() => new Hero(this));
            row.RefreshCellView();
            return row;
        }
    }

    sealed class Hero(Heroes heroes) : CellView
    {
        public string Shows = "";

        public override void RefreshCellView() => Shows = $"{heroes.Name} {DataIndex}";
    }
}
