using System.Numerics;

namespace Mythloom.Tests.Engine;

public class LayoutTests
{
    static readonly TextStyle Reading = new(22);

    static Node Box(float width, float height) => new() { Size = new(width, height) };

    /// <summary>The left edges of the children, relative to the row.</summary>
    static float[] Lefts(Node row) => [.. row.Children.Select(child => child.ScreenCorners.BottomLeft.X - row.ScreenCorners.BottomLeft.X)];

    [Fact]
    public void A_row_places_what_takes_room()
    {
        var row = new Row { Spacing = 10, Padding = new(5) }.With(Box(50, 20), Box(30, 40), Box(20, 20));
        row.Rebuild();
        Assert.Equal([5, 65, 105], Lefts(row));
        Assert.Equal(new(130, 50), row.Size);

        row.Reversed = true;
        row.Rebuild();
        Assert.Equal([75, 35, 5], Lefts(row));

        // Transparent nodes take up space. Inactive ones do not, and keep their position. A background follows the row.
        row.Reversed = false;
        row.Children[0].Alpha = 0;
        row.Children[1].On = false;
        var back = new Node { Fill = true };
        row.Insert(back, 0);
        row.Rebuild();
        Assert.Equal([0, 5, 35, 65], Lefts(row));
        Assert.Equal(row.Size, back.Size);

        row.Size = new(200, 50);
        row.Align = Anchor.Centre;
        row.Rebuild();
        Assert.Equal([0, 60, 35 + 55 - 5, 120], [Lefts(row)[0], Lefts(row)[1], 85, Lefts(row)[3]]);
    }

    [Fact]
    public void Room_goes_to_whoever_is_flexible_and_is_taken_from_whoever_can_shrink()
    {
        var fixedOne = Box(100, 10);
        var one = new Node { FlexibleWidth = 1 };
        var two = new Node { FlexibleWidth = 2, MinWidth = 20 };
        var row = new Row { Size = new(420, 10) }.With(fixedOne, one, two);
        row.Rebuild();
        Assert.Equal([100, 100, 220], row.Children.Select(child => child.Width));

        row.Width = 60;
        row.Rebuild();
        Assert.Equal([100, 0, 20], row.Children.Select(child => child.Width));

        var column = new Column { Width = 200, Stretches = true }.With(new Label(Reading, "A text that needs more than one line in here"), Box(10, 10));
        column.Rebuild();
        Assert.Equal(200, column.Children[1].Width);
        Assert.Equal(column.Children[0].Height + 10, column.Height);
        Assert.True(column.Children[0].Height > 2 * 22);
    }

    [Fact]
    public void What_is_measured_after_a_rebuild_is_right()
    {
        var text = new Label(Reading, "Short") { MaxWidth = 300 };
        var tooltip = new Column { Padding = new(20) }.With(new Row().With(text));
        var frame = new Node { Fill = true };
        tooltip.Add(frame);
        text.Rebuild();
        Assert.Equal(text.TextSize + new Vector2(40), frame.Size);

        text.Text = "A text that is longer than its tooltip may be wide, and so gets several lines";
        text.Rebuild();
        Assert.Equal(340, frame.Width);
        Assert.Equal(text.MeasureText(300).Y + 40, frame.Height);
    }

    [Fact]
    public void A_size_that_is_set_holds()
    {
        using var game = new Headless();
        var label = Layers.Canvas().Add(new Label(Reading, "Text"));
        game.Step();
        Assert.Equal(label.TextSize, label.Size);

        label.Width = 300;
        label.Text = "Two\nlines";
        game.Step();
        Assert.Equal(new(300, label.TextSize.Y), label.Size);

        // The width follows the parent, and the height is still that of the text.
        var panel = Layers.Canvas().Add(Box(400, 100));
        var note = panel.Add(new Label(Reading, "A note that needs several lines") { AnchorMin = new(0, .5f), AnchorMax = new(1, .5f) });
        panel.Width = 120;
        game.Step();
        Assert.Equal(new(120, note.MeasureText(120).Y), note.Size);

        label.Fill = true;
        label.Text = "One";
        game.Step();
        Assert.Equal(Stage.CanvasSize, label.Size);
    }

    [Fact]
    public void New_sizes_are_told_once_and_only_when_they_differ()
    {
        using var game = new Headless();
        var label = new Label(Reading, "12");
        var row = Layers.Canvas().Add(new Row().With(label, Box(10, 10)));
        game.Step();
        int changes = 0;
        row.SizeChanged += () => changes++;

        label.Text = "13";
        game.Step(2);
        Assert.Equal(0, changes);

        label.Text = "A new\ntext";
        game.Step(2);
        Assert.Equal(1, changes);
    }

    [Fact]
    public void Who_answers_a_new_size_with_another_text_is_laid_out_again()
    {
        var (width, text) = (new Node { FlexibleWidth = 1, Height = 10 }, new Label(Reading, "?"));
        var column = new Column { Width = 300 }.With(width, text);
        width.SizeChanged += () => text.Text = $"{width.Width}\nunits";
        column.Rebuild();
        Assert.Equal("300\nunits", text.Text);
        Assert.Equal(10 + text.TextSize.Y, column.Height);
    }

    [Theory]
    [InlineData(TextAnchor.UpperLeft, 0, 0)]
    [InlineData(TextAnchor.UpperCenter, 40, 0)]
    [InlineData(TextAnchor.LowerRight, 80, 30)]
    public void A_grid_fills_its_rows(TextAnchor align, float x, float y)
    {
        var grid = new Grid(new(100, 50)) { Columns = 3, Spacing = new(10), Align = align, Size = new(400, 140) };
        for (int i = 0; i < 5; i++) grid.Add(new Node { Pivot = new(0, 1) });
        grid.Rebuild();
        Assert.Equal(
            [new(x, -y), new(x + 110, -y), new(x + 220, -y), new(x, -y - 60), new(x + 110, -y - 60)],
            grid.Children.Select(cell => cell.ScreenCorners.TopLeft - grid.ScreenCorners.TopLeft));

        grid.Columns = 0;
        grid.Width = 230;
        grid.FitsContent = Axes.Height;
        grid.Rebuild();
        Assert.Equal(170, grid.Height);
    }

    [Fact]
    public void A_settled_tree_allocates_nothing()
    {
        using var game = new Headless();
        var column = Layers.Canvas().Add(new Column());
        for (int i = 0; i < 50; i++) column.Add(new Row().With(new Label(Reading, "Text"), Box(10, 10)));
        game.Step(5);

        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
