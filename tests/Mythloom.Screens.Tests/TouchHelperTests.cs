using System.Numerics;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;

namespace Mythloom.Tests.Screens;

public sealed class TouchHelperTests : IDisposable
{
    readonly Headless _stage = new();
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(.2, "double")]
    [InlineData(.5, "single single")]
    public void Two_clicks_are_one_double_click_only_when_they_are_close(double pause, string heard)
    {
        var listener = Put(new ButtonDoubleClickListener { onClick = () => _heard.Add("single"), onDoubleClick = () => _heard.Add("double") });
        _stage.Tap(listener);
        _stage.Run(pause);
        _stage.Tap(listener);
        _stage.Run(1);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Theory]
    [InlineData(.2, "")]
    [InlineData(.4, "hold release")]
    public void Only_a_long_press_is_a_hold(double seconds, string heard)
    {
        _stage.Tap(Put(new HoldTooltip { onHold = () => _heard.Add("hold"), onRelease = () => _heard.Add("release") }), seconds);
        _stage.Run(1);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void A_touch_button_swells_under_a_press_but_not_under_the_pointer()
    {
        var button = Put(new Button());
        button.Motion = new AdvanceButtonMotionMobile(button) { scaleAmount = 1.5f };
        float[] scales = [After(() => _stage.Hover(button)), After(() => _stage.Press(button)), After(_stage.Release)];
        Assert.Equal([1, 1.5f, 1], scales);

        float After(Action gesture)
        {
            gesture();
            _stage.Run(.5);
            return button.Scale.X;
        }
    }

    [Fact]
    public void The_trophy_rises_again_and_again_from_its_place()
    {
        var cup = Put(new Node());
        new EndlessButtonMotion(cup).Init();
        foreach (var (seconds, height) in new[] { (2.0, 0f), (2.5, 30), (3, 0), (3.2, 30) })
        {
            _stage.Run(seconds);
            Assert.Equal(height, cup.Place.Y);
        }
    }

    [Fact]
    public void A_block_folds_and_unfolds()
    {
        var block = Layers.Canvas(0).Add(new ExpandableView(new Node { Size = new(300, 400) }) { Anchor = Anchor.Centre });
        _stage.Step();
        float open = block.Height;
        _stage.TapEach(1, "Fold");
        Assert.Equal(open - 400, block.Height);
        _stage.TapEach(1, "Fold");
        Assert.Equal(open, block.Height);
    }

    T Put<T>(T node) where T : Node
    {
        (node.Anchor, node.Size) = (Anchor.Centre, new Vector2(200));
        Layers.Canvas(0).Add(node);
        _stage.Step();
        return node;
    }
}
