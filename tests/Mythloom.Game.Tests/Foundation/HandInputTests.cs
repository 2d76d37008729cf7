/*
 * Drives a headless game with a simulated pointer and checks what InputController, the UI hit
 * tests and the debug display report after each step. The constructor starts the game, touches the
 * controller and records each press; Dispose undoes this in reverse. Press, Hover, Release and
 * Step must come in the order shown, because the hand's state depends on what came before.
 */
using System.Numerics;

namespace Mythloom.Tests.Foundation;

public sealed class HandInputTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<Vector2> _pressedOn = [];
    readonly IDisposable _listening;

    public HandInputTests()
    {
        // The property is read for its side effect alone; its value is dropped.
        _ = InputController.instance;
        _listening = InputController.pressedOn.Subscribe(_pressedOn.Add);
    }

    public void Dispose()
    {
        // The event is static, so a subscription left open would outlive this test's list.
        _listening.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void A_tap_is_pressed_held_and_released()
    {
        Assert.Equal(float.PositiveInfinity, InputController.mousePosition.X);
        _game.Press(new Vector2(300, 200));
        Assert.Equal(HandInputEvent.Pressed, InputController.HandEvent);
        _game.Run(0.4);
        Assert.Equal((HandInputEvent.Holding, true), (InputController.HandEvent, InputController.inputValue.isHeld));
        _game.Release();
        Assert.Equal(HandInputEvent.Released, InputController.HandEvent);
        // Released lasts a single step; the next one clears the state and sends the position back
        // to infinity.
        _game.Step();
        Assert.Equal((HandInputEvent.None, float.PositiveInfinity), (InputController.HandEvent, InputController.mousePosition.Y));
        Assert.Equal([new Vector2(300, 200)], _pressedOn);
        Assert.Equal(new Vector2(300, 200), InputController.lastestMousePosition);
    }

    /// <summary>
    /// Both the start and the way count: 150 upward from 100 is no drag, but from 300 it is. A way
    /// of 30 does not even count as moved, while 80 does.
    /// </summary>
    [Theory]
    [InlineData(100, 80, HandInputEvent.None, true)]
    [InlineData(100, 150, HandInputEvent.None, true)]
    [InlineData(300, 30, HandInputEvent.None, false)]
    [InlineData(300, 150, HandInputEvent.Dragging, true)]
    public void A_card_is_dragged_once_it_has_left_the_hand(float from, float way, HandInputEvent expected, bool isMoved)
    {
        _game.Press(new Vector2(500, from));
        _game.Hover(new Vector2(500, from + way));
        Assert.Equal((expected, isMoved), (InputController.HandEvent, InputController.inputValue.isMoved));

        _game.Step();
        // Without a drag, the step after the press falls back to Holding; a drag persists.
        Assert.Equal(expected == HandInputEvent.Dragging ? expected : HandInputEvent.Holding, InputController.HandEvent);
        _game.Release();
        Assert.Equal(HandInputEvent.Released, InputController.HandEvent);
        Assert.Single(_pressedOn);
    }

    [Fact]
    public void A_panel_owns_its_left_edge_and_not_its_right_one()
    {
        var panel = Stage.Root.Add(new Node { Anchor = Anchor.BottomLeft, Place = new(100, 100), Size = new(200, 50) });
        Assert.True(panel.IsMouseOverUI(new Vector2(100, 120)));
        // The panel spans x from 100 to 100 + 200 = 300, and 300 itself is already outside.
        Assert.False(panel.IsMouseOverUI(new Vector2(300, 120)));
        // Without an argument the pointer's own position is used, which is infinite before a
        // press.
        Assert.False(panel.IsMouseOverUI());
        Assert.Equal((new(100, 100), new(200, 50)), panel.GetGlobalPosition());

        var corners = panel.ScreenCorners;
        // Moving the pivot must not shift the panel on screen, so the corners are compared before
        // and after.
        panel.SetPivot(new(0.5f, 1));
        Assert.Equal(corners, panel.ScreenCorners);
    }

    [Fact]
    public void An_arrow_points_at_what_lies_outside()
    {
        Assert.False(UICustomExtension.UIScreenIndicator(new(1, 1), 40, out _));
        Assert.True(UICustomExtension.UIScreenIndicator(new(20, 0), 40, out var place));
        // The screen is 1920 by 1080, so a margin of 40 puts the marker at 1920 - 40 = 1880,
        // halfway up at 540.
        Assert.Equal(new Vector2(1880, 540), place);
        Assert.Equal(Layers.WorldToPixels(new(20, 1)), UICustomExtension.MainCam.ToScreen(new(20, 1)));
    }

    [Fact]
    public void Who_looks_for_an_error_sees_what_the_hand_does()
    {
        InputInfo.IsShown = true;
        _game.Press(new Vector2(300, 200));
        var info = Assert.IsType<InputInfo>(Layers.Canvas(10000).Children.Single());
        Assert.StartsWith("<300, 200>\nPressed\ncurrent resolution : 1920/1080\n", info.Text);
        Assert.Contains("worldSpaceCanvasScale: 0.00500\n", info.Text);

        // Hiding the display destroys its node instead of just switching it off.
        InputInfo.IsShown = false;
        Assert.False(info.Alive);
    }
}
