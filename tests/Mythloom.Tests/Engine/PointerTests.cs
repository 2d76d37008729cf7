/*
 * Pins down what nodes and frame watchers hear from the pointer, and in which order. Button and
 * List are small nodes that write their name and the event into the shared list _heard. The tests
 * act through the headless stage or directly on Pointer, step frames and compare that list. It
 * holds everything since the start or the last Clear, so an expected list must include earlier
 * entries that were not cleared. The test framework creates the class anew for each test, which
 * gives each its own stage and list.
 */
using System.Numerics;

namespace Mythloom.Tests.Engine;

public sealed class PointerTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _heard = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AClickIsHeardBeforeTheTouchIsSeenToEnd()
    {
        var button = Layers.Canvas().Add(new Button(this, "button"));
        // Writes the phase into the same list as the button's events, which makes their order
        // within a frame visible. A frame without a touch writes "none".
        Pointer.Settled += () => _heard.Add(Pointer.Touch?.Phase.ToString() ?? "none");

        _game.Tap(button);
        // The tap ends on the frame in which the touch is Ended; one more frame shows that the
        // touch is then gone.
        _game.Step();

        Assert.Equal(["button enter", "button down", "Began", "button up", "button click", "Ended", "none"], _heard);
    }

    [Fact]
    public void AQuickDoubleClickIsMissedByNobodyWhoLooksOncePerFrame()
    {
        var phases = new List<TouchPhase?>();
        Pointer.Settled += () => phases.Add(Pointer.Touch?.Phase);

        Pointer.Move(new(100, 100));
        // No frame passes between these four inputs. Someone who looks once per frame must still
        // see each of them, so they have to be spread over frames: five steps give Began, Ended,
        // Began, Ended and no touch.
        for (int i = 0; i < 2; i++)
        {
            Pointer.Press();
            Pointer.Release();
        }
        Pointer.Move(new(200, 100));
        _game.Step(5);

        Assert.Equal([TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended, null], phases);
        Assert.Equal(new(200, 100), Pointer.Place);
    }

    [Fact]
    public void ATouchKnowsItsWayAndItsLength()
    {
        _game.Press(new Vector2(100, 100));
        _game.Run(seconds: 0.4);
        Assert.Equal(TouchPhase.Resting, Pointer.Touch!.Value.Phase);

        _game.Hover(new Vector2(160, 100));
        Assert.Equal((TouchPhase.Moved, new(160, 100), new(100, 100)), (Pointer.Touch!.Value.Phase, Pointer.Touch.Value.Place, Pointer.Touch.Value.Start));
        // The length counts from the press, through resting and moving; the tolerance leaves room
        // for whole frames.
        Assert.Equal(0.4, Pointer.Touch.Value.Seconds, 0.05);

        // A cancelled touch is seen as Cancelled for one frame and is then gone, while the pointer
        // keeps its last place.
        Pointer.Cancel();
        _game.Step();
        Assert.Equal(TouchPhase.Cancelled, Pointer.Touch!.Value.Phase);
        _game.Step();
        Assert.Null(Pointer.Touch);
        Assert.Equal(new(160, 100), Pointer.Place);
    }

    [Fact]
    public void OnlyTheTopmostCatcherIsHitAndItsNearestListenerUpwardsHears()
    {
        var lower = Layers.Canvas().Add(new Button(this, "lower"));
        var upper = Layers.Canvas().Add(new Button(this, "upper"));
        var face = upper.Add(new Node { Size = new(50), Catches = true });
        // Only the child catches now. The click lands on it and climbs to the parent, the nearest
        // node with a handler.
        upper.Catches = false;

        _game.Tap(upper);
        Assert.Contains("upper click", _heard);
        Assert.DoesNotContain("lower click", _heard);

        // Being invisible does not open the way: the upper button still covers the lower one, and
        // the tap throws. Only clearing Blocks below lets it through.
        upper.Alpha = 0;
        Assert.Throws<InvalidOperationException>(() => _game.Tap(lower));

        upper.Blocks = false;
        _game.Tap(lower);
        Assert.Contains("lower click", _heard);
    }

    [Fact]
    public void APressThatEndsElsewhereIsNoClick()
    {
        var (left, right) = (Layers.Canvas().Add(new Button(this, "left")), Layers.Canvas().Add(new Button(this, "right")));
        // Buttons are 100 wide, so a shift of 300 keeps the two apart.
        right.Place = new(300, 0);

        _game.Drag(left, right);
        // The release is told to the button that was pressed, not to the one under the pointer,
        // and neither hears a click.
        Assert.Equal(["left enter", "left down", "left exit", "right enter", "left up"], _heard);

        _heard.Clear();
        // The pointer already stands on this button after the drag, so no second enter is heard.
        _game.Press(right);
        Pointer.Cancel();
        _game.Step();
        Assert.Equal(["right down", "right up"], _heard);
    }

    [Fact]
    public void AListThatIsDraggedTakesTheClickFromTheButtonInIt()
    {
        var list = Layers.Canvas().Add(new List(this, "list") { Size = new(1000) });
        var button = list.Add(new Button(this, "button"));
        var at = button.ScreenPlace;

        // A way of 9 still counts as a click, and the list hears nothing. With 12 below, the
        // button gets its release without a click before the list hears the start of the drag.
        _game.Drag(at, at + new Vector2(9, 0), seconds: 0.05);
        Assert.Equal(["button enter", "button down", "button up", "button click"], _heard);

        _heard.Clear();
        _game.Drag(at, at + new Vector2(12, 0), seconds: 0);
        Assert.Equal(["button down", "button up", "list start", "list drag", "list end"], _heard);
    }

    [Fact]
    public void ComingAndGoingAreHeardInPairsAlsoUnderARestingMouse()
    {
        // Wide enough that the pointer stays over the hand when the card moves 200 aside; only the
        // card then hears an exit and an enter, though the mouse rests.
        var hand = Layers.Canvas().Add(new Button(this, "hand") { Size = new(600, 100) });
        var card = hand.Add(new Button(this, "card"));
        _game.Hover(card);
        _game.Step(3);
        Assert.Equal(["hand enter", "card enter"], _heard);

        _heard.Clear();
        card.Place = new(200, 0);
        _game.Step(2);
        card.Place = default;
        _game.Step(2);
        Assert.Equal(["card exit", "card enter"], _heard);

        _heard.Clear();
        // The exits are heard at once, without a frame, and the child hears before its parent.
        // Destroy below behaves the same.
        hand.On = false;
        Assert.Equal(["card exit", "hand exit"], _heard);
        hand.On = true;
        _game.Step();
        hand.Destroy();
        Assert.Equal(["card exit", "hand exit", "hand enter", "card enter", "card exit", "hand exit"], _heard);
    }

    [Fact]
    public void WhoIsSwitchedOffInMidDragIsToldThatItIsOver()
    {
        var list = Layers.Canvas().Add(new List(this, "list") { Size = new(1000) });
        _game.Press(list);
        // Moves far enough from the press to start the drag that switching off must then end.
        _game.Hover(new Vector2(200, 300));
        list.On = false;
        Assert.Equal("list end", _heard[^1]);

        _game.Hover(new Vector2(300, 300));
        _game.Release();
        Assert.Equal("list end", _heard[^1]);
    }

    [Fact]
    public void AnErrorInAHandlerIsToldAndTheFrameGoesOn()
    {
        // Name is what the logged line must end with; the other "button" is only the prefix of
        // entries in _heard.
        var button = Layers.Canvas().Add(new Button(this, "button") { Name = "Play" });
        button.Clicked = () => throw new InvalidOperationException("torn");

        _game.Tap(button);

        Assert.Contains(_game.Lines, line => line.Level == LogLevel.Exception && line.Text.EndsWith("Play"));
        // The touch still reaches its end although the click handler threw.
        Assert.Equal(TouchPhase.Ended, Pointer.Touch!.Value.Phase);
    }

    /// <summary>
    /// Listens to hovering, presses and clicks but not to drags, so a drag that begins on it can go
    /// to a List around it.
    /// </summary>
    class Button : Node, IHoverHandler, IPressHandler, IClickHandler
    {
        readonly PointerTests _test;
        readonly string _name;

        public Button(PointerTests test, string name)
        {
            (_test, _name) = (test, name);
            Size = new(100);
            Catches = true;
        }

        public Action? Clicked { get; set; }

        public void OnPointerEnter(PointerTouch touch) => Say("enter");

        public void OnPointerExit(PointerTouch touch) => Say("exit");

        public void OnPointerDown(PointerTouch touch) => Say("down");

        public void OnPointerUp(PointerTouch touch) => Say("up");

        public void OnClick(PointerTouch touch)
        {
            // Written before the hook runs, so the click is on record even if the hook throws.
            Say("click");
            Clicked?.Invoke();
        }

        void Say(string what) => _test._heard.Add($"{_name} {what}");
    }

    /// <summary>
    /// Listens to drags alone and sets no size of its own; each test gives it one.
    /// </summary>
    sealed class List : Node, IDragHandler
    {
        readonly PointerTests _test;
        readonly string _name;

        public List(PointerTests test, string name)
        {
            (_test, _name) = (test, name);
            Catches = true;
        }

        public void OnDragStart(PointerTouch touch) => _test._heard.Add($"{_name} start");

        public void OnDrag(PointerTouch touch) => _test._heard.Add($"{_name} drag");

        public void OnDragEnd(PointerTouch touch) => _test._heard.Add($"{_name} end");
    }
}
