/*
 * Checks how pointer and keyboard input reaches nodes: touch phases, hit testing, clicks, drags,
 * swipes, keyboard focus and the clicks that ClickJudge holds back. A test puts nodes on canvases,
 * plays input through the headless game or hands it to Pointer and Keyboard directly, and compares
 * what Button, Field and List wrote into the shared list _heard. Where whole lists are compared,
 * the order of the calls is checked too. The helpers of _game run frames themselves, while calls
 * to Pointer wait for the next step. xUnit creates an instance for each test case, so the game and
 * the list start fresh.
 */
using System.Numerics;

namespace Mythloom.Tests.Engine;

public sealed class PointerTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _heard = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Settled is raised once per frame after the handlers have run, so each phase stands behind
    /// the calls that belong to it. The tap takes one frame for the press and one for the release;
    /// the extra step shows that the touch is gone.
    /// </summary>
    [Fact]
    public void A_click_is_heard_before_the_touch_is_seen_to_end()
    {
        var button = Layers.Canvas().Add(new Button(this, "button"));
        Pointer.Settled += () => _heard.Add(Pointer.Touch?.Phase.ToString() ?? "none");

        _game.Tap(button);
        _game.Step();

        Assert.Equal(["button enter", "button down", "Began", "button up", "button click", "Ended", "none"], _heard);
    }

    [Fact]
    public void A_quick_double_click_is_missed_by_nobody_who_looks_once_per_frame()
    {
        var phases = new List<TouchPhase?>();
        Pointer.Settled += () => phases.Add(Pointer.Touch?.Phase);

        Pointer.Move(new(100, 100));
        // Four changes are queued before a single frame runs. They must be spread over four
        // frames, one phase each, or code that polls once per frame would miss a click. The fifth
        // frame has no touch and brings the last move.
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
    public void A_touch_knows_its_way_and_its_length()
    {
        _game.Press(new Vector2(100, 100));
        _game.Run(seconds: 0.4);
        Assert.Equal(TouchPhase.Resting, Pointer.Touch!.Value.Phase);

        // Moving changes the phase and the place, but neither the start nor the running time,
        // which still counts from the press.
        _game.Hover(new Vector2(160, 100));
        Assert.Equal((TouchPhase.Moved, new(160, 100), new(100, 100)), (Pointer.Touch!.Value.Phase, Pointer.Touch.Value.Place, Pointer.Touch.Value.Start));
        Assert.Equal(0.4, Pointer.Touch.Value.Seconds, 0.05);

        // A cancelled touch is still shown for one frame with its own phase, so that whoever polls
        // can tell it from a release. The place outlives the touch.
        Pointer.Cancel();
        _game.Step();
        Assert.Equal(TouchPhase.Cancelled, Pointer.Touch!.Value.Phase);
        _game.Step();
        Assert.Null(Pointer.Touch);
        Assert.Equal(new(160, 100), Pointer.Place);
    }

    /// <summary>
    /// Nodes added later lie on top. Measured from the centre, the small button reaches from -10 to
    /// 10 and its neighbour from -34 to -14. A tap at 20 misses by 10 and still counts for the
    /// small one, at 30 it misses by 20 and falls to the large one, and at -20 it hits the
    /// neighbour directly, which beats any nearness.
    /// </summary>
    [Theory]
    [InlineData(20, "small")]
    [InlineData(30, "large")]
    [InlineData(-20, "neighbour")]
    public void A_miss_just_beside_a_small_button_counts_unless_it_hits_its_neighbour(float away, string expected)
    {
        Layers.Canvas().Add(new Button(this, "large") { Size = new(400) });
        Layers.Canvas().Add(new Button(this, "neighbour") { Size = new(20), Place = new(-24, 0) });
        var small = Layers.Canvas().Add(new Button(this, "small") { Size = new(20) });

        _game.Tap(small.ScreenPlace + new Vector2(away, 0));

        Assert.Contains($"{expected} click", _heard);
    }

    [Fact]
    public void Only_the_topmost_catcher_is_hit_and_its_nearest_listener_upwards_hears()
    {
        var lower = Layers.Canvas().Add(new Button(this, "lower"));
        var upper = Layers.Canvas().Add(new Button(this, "upper"));
        var face = upper.Add(new Node { Size = new(50), Catches = true });
        // Now only the child catches. It has no handler of its own, so the click climbs to its
        // parent.
        upper.Catches = false;

        _game.Tap(upper);
        Assert.Contains("upper click", _heard);
        Assert.DoesNotContain("lower click", _heard);

        // An invisible node still blocks what lies beneath it, and tapping a covered node throws.
        // Only Blocks = false opens the way.
        upper.Alpha = 0;
        Assert.Throws<InvalidOperationException>(() => _game.Tap(lower));

        upper.Blocks = false;
        // The pause ends the double click. Without it the tap could count as the second half of
        // the one on the upper button and be refused.
        _game.Run(1);
        _game.Tap(lower);
        Assert.Contains("lower click", _heard);
    }

    [Fact]
    public void A_press_that_ends_elsewhere_is_no_click()
    {
        var (left, right) = (Layers.Canvas().Add(new Button(this, "left")), Layers.Canvas().Add(new Button(this, "right")));
        right.Place = new(300, 0);

        _game.Drag(left, right);
        // The release goes to the node that was pressed, not to the one under the pointer, and a
        // click needs both to be the same.
        Assert.Equal(["left enter", "left down", "left exit", "right enter", "left up"], _heard);

        _heard.Clear();
        _game.Press(right);
        Pointer.Cancel();
        _game.Step();
        // There is no second "enter" because the pointer already rests on the button after the
        // drag. Cancelling frees the button without a click.
        Assert.Equal(["right down", "right up"], _heard);
    }

    /// <summary>
    /// A press may wander a little and remain a click: 9 units are still one, 12 are a drag. When
    /// the drag begins, the button is released first, without a click, and only then does the list
    /// hear its start.
    /// </summary>
    [Fact]
    public void A_list_that_is_dragged_takes_the_click_from_the_button_in_it()
    {
        var list = Layers.Canvas().Add(new List(this, "list") { Size = new(1000) });
        var button = list.Add(new Button(this, "button"));
        var at = button.ScreenPlace;

        _game.Drag(at, at + new Vector2(9, 0), seconds: 0.05);
        Assert.Equal(["button enter", "button down", "button up", "button click"], _heard);

        _heard.Clear();
        _game.Drag(at, at + new Vector2(12, 0), seconds: 0);
        Assert.Equal(["button down", "button up", "list start", "list drag", "list end"], _heard);
    }

    [Fact]
    public void Coming_and_going_are_heard_in_pairs_also_under_a_resting_mouse()
    {
        var hand = Layers.Canvas().Add(new Button(this, "hand") { Size = new(600, 100) });
        var card = hand.Add(new Button(this, "card"));
        _game.Hover(card);
        _game.Step(3);
        // Parents enter before their children and leave after them. The pointer on the card is
        // also on the hand, so both count as hovered.
        Assert.Equal(["hand enter", "card enter"], _heard);

        _heard.Clear();
        // The card slips away under a pointer that doesn't move, so hits must be looked up in each
        // frame and not only on a move. The hand is wide enough to stay under the pointer and
        // hears nothing.
        card.Place = new(200, 0);
        _game.Step(2);
        card.Place = default;
        _game.Step(2);
        Assert.Equal(["card exit", "card enter"], _heard);

        _heard.Clear();
        // Switching off and destroying tell the exits inside the call, before another frame runs.
        // Entering again has to wait for the next step.
        hand.On = false;
        Assert.Equal(["card exit", "hand exit"], _heard);
        hand.On = true;
        _game.Step();
        hand.Destroy();
        Assert.Equal(["card exit", "hand exit", "hand enter", "card enter", "card exit", "hand exit"], _heard);
    }

    [Fact]
    public void Who_is_switched_off_in_mid_drag_is_told_that_it_is_over()
    {
        var list = Layers.Canvas().Add(new List(this, "list") { Size = new(1000) });
        _game.Press(list);
        _game.Hover(new Vector2(200, 300));
        // The end is told at once and only once. The later move and the release must not reach the
        // list again, so its last line stays the same.
        list.On = false;
        Assert.Equal("list end", _heard[^1]);

        _game.Hover(new Vector2(300, 300));
        _game.Release();
        Assert.Equal("list end", _heard[^1]);
    }

    /// <summary>
    /// The larger part of the way decides: -400 against 399 is left, and a tie such as -200 against
    /// 200 counts as vertical. A way of 170 is long enough and 169 is not, while 400 within 3
    /// seconds is too slow.
    /// </summary>
    [Theory]
    [InlineData(170, 0, 0.2, SwipeDirection.Right)]
    [InlineData(-400, 399, 0.2, SwipeDirection.Left)]
    [InlineData(-200, 200, 0.2, SwipeDirection.Up)]
    [InlineData(0, -170, 0.4, SwipeDirection.Down)]
    [InlineData(169, 0, 0.2, null)]
    [InlineData(400, 0, 3, null)]
    public void A_quick_long_stroke_is_one_swipe(float x, float y, double seconds, SwipeDirection? expected)
    {
        // Strokes start at 500 and go at most 400 to a side, so this size keeps them inside the
        // window.
        Window.Resize(new(1000, 1000));
        var swipes = new List<SwipeDirection>();
        var area = Layers.Canvas().Add(new SwipeArea { Fill = true });
        area.Swiped += swipes.Add;
        _game.Drag(new Vector2(500), new Vector2(500 + x, 500 + y), seconds);
        Assert.Equal(expected is { } one ? [one] : [], swipes);
    }

    /// <summary>
    /// Text typed before the field has the focus, or after it has lost it, goes nowhere, hence
    /// "lost" is never heard. The button's own lines are filtered out, as only the field matters
    /// here.
    /// </summary>
    [Fact]
    public void The_keyboard_stays_with_a_field_until_the_player_presses_elsewhere()
    {
        var (field, button) = (Layers.Canvas().Add(new Field(this)), Layers.Canvas().Add(new Button(this, "button") { Place = new(300, 0) }));
        _game.Type("lost");
        _game.Tap(field);
        _game.Type("é字");
        _game.Press(Key.Home, shift: true);
        _game.Tap(button);
        _game.Type("lost");
        Assert.Equal(["é字", "Home with shift", "over"], _heard.Where(text => !text.StartsWith("button")));

        _game.Tap(field);
        // Switching off a focused field must clear the focus too, or keys would go on to a node
        // that is no longer there for the player.
        field.On = false;
        Assert.Equal("over", _heard[^1]);
        Assert.Null(Keyboard.Focus);
    }

    [Fact]
    public void Keys_come_after_the_click_that_the_same_frame_brought_before_them()
    {
        // All three are given before a frame runs. The field takes the focus only in its click
        // handler, so the keys must wait for the tap; handled first, they would find no focus and
        // be lost.
        Pointer.Tap(Layers.Canvas().Add(new Field(this)));
        Keyboard.Type("a");
        Keyboard.Press(new(Key.Enter));
        _game.Step(3);
        Assert.Equal(["a", "Enter"], _heard);
    }

    /// <summary>
    /// Without a focus, a key is reported as unclaimed once and its repeats are dropped. With a
    /// focus, repeats pass, so that holding Backspace goes on deleting. No step precedes the
    /// assertion, so the key arrives within the call.
    /// </summary>
    [Fact]
    public void Only_a_field_hears_a_held_key_again()
    {
        Keyboard.Unclaimed += press => _heard.Add($"unclaimed {press.Key}");
        _game.Press(Key.Escape);
        Keyboard.Press(new(Key.Escape, IsRepeat: true));
        _game.Tap(Layers.Canvas().Add(new Field(this)));
        Keyboard.Press(new(Key.Backspace, IsRepeat: true));
        Assert.Equal(["unclaimed Escape", "Backspace"], _heard);
    }

    [Fact]
    public void A_node_is_found_by_its_text_and_only_where_a_player_could_press_it()
    {
        var button = Layers.Canvas().Add(new Button(this, "button"));
        // The search compares what the player reads: the tags don't count, and the no-break space
        // matches a plain one. The tap lands on the label, and the click reaches the button around
        // it.
        button.Add(new Label(new(20), "<b>Play</b>\u00A0on") { Anchor = Anchor.Centre });
        _game.Tap("Play on");
        Assert.Contains("button click", _heard);

        Layers.Canvas(1).Add(new Node { Name = "Curtain", Fill = true, Catches = true });
        Assert.Contains("covered by", Assert.Throws<InvalidOperationException>(() => _game.Tap("Play on")).Message);
        Assert.Throws<InvalidOperationException>(() => _game.Tap("Quit"));
    }

    /// <summary>
    /// The wait lies between .3 and .45 seconds. It holds for what the popup shows and, after it
    /// closes, for what it uncovers, but not for a higher canvas or a harmless button.
    /// </summary>
    [Theory]
    [InlineData(.3, false)]
    [InlineData(.45, true)]
    public void What_a_screen_shows_or_uncovers_answers_once_the_player_can_have_seen_it(double after, bool answers)
    {
        var (below, popup, above) = (Layers.Canvas(), Layers.Canvas(1).Add(new Node { Fill = true, On = false }), Layers.Canvas(2));
        var (covered, harmless) = (below.Add(new Button(this, "covered")), below.Add(new Button(this, "harmless") { Place = new(0, 200), IsHarmless = true }));
        var (shown, free) = (popup.Add(new Button(this, "shown") { Place = new(200, 0) }), above.Add(new Button(this, "free") { Place = new(400, 0) }));

        ClickJudge.OnChanged(popup);
        popup.On = true;
        Assert.Equal(answers, IsAnswered(shown, after));

        ClickJudge.OnChanged(popup);
        popup.On = false;
        Assert.True(IsAnswered(free, after: .05));
        Assert.True(IsAnswered(harmless, after: .05));
        // The two checks before this one have already used up .05 seconds each, so .1 is taken
        // off: .05 + .05 + .35 makes .45 since the popup closed. Their order therefore matters.
        Assert.Equal(answers, IsAnswered(covered, after - .1));

        bool IsAnswered(Node button, double after)
        {
            _heard.Clear();
            _game.Run(after);
            _game.Tap(button);
            return _heard.Exists(static heard => heard.EndsWith("click"));
        }
    }

    /// <summary>
    /// The change comes between press and release, so the player pressed on something that is no
    /// longer what the release would confirm.
    /// </summary>
    [Fact]
    public void A_press_during_which_its_screen_changes_is_no_click()
    {
        var offer = Layers.Canvas().Add(new Button(this, "offer"));
        _game.Press(offer);
        ClickJudge.OnChanged(offer.Parent!);
        _game.Release();
        Assert.DoesNotContain("offer click", _heard);
    }

    /// <summary>
    /// Both buttons have the same place and the upper one is hit first. A second click counts if it
    /// meets the same subject as the first or a harmless button. It is refused if the first click
    /// changed the subject or uncovered a button with another one.
    /// </summary>
    [Fact]
    public void The_second_half_of_a_double_click_is_answered_only_by_what_the_first_was_meant_for()
    {
        var below = Layers.Canvas().Add(new Button(this, "below"));
        var above = Layers.Canvas().Add(new Button(this, "above"));
        Assert.Equal(["above click", "above click"], DoubleClick(above));

        above.Clicked = () => above.Subject = "another offer";
        Assert.Equal(["above click"], DoubleClick(above));

        above.Clicked = () => above.On = false;
        Assert.Equal(["above click"], DoubleClick(above));

        above.On = below.IsHarmless = true;
        Assert.Equal(["above click", "below click"], DoubleClick(above));

        // Two buttons that take turns, such as a lit and a dark one, are one to the player.
        (above.On, below.IsHarmless) = (true, false);
        above.Subject = below.Subject = "the same offer";
        Assert.Equal(["above click", "below click"], DoubleClick(above));
    }

    /// <summary>Returns the clicks that were heard, after a pause that ends the double click.</summary>
    List<string> DoubleClick(Spot spot)
    {
        _heard.Clear();
        _game.Tap(spot);
        _game.Run(.2);
        // The second tap goes to the place and not to the node, since the first click may have
        // switched that node off. Whatever lies there now is hit.
        _game.Tap(Pointer.Place);
        _game.Run(1);
        return [.. _heard.Where(static heard => heard.EndsWith("click"))];
    }

    [Fact]
    public void An_error_in_a_handler_is_told_and_the_frame_goes_on()
    {
        var button = Layers.Canvas().Add(new Button(this, "button") { Name = "Play" });
        button.Clicked = () => throw new InvalidOperationException("torn");

        _game.Tap(button);

        // The log line ends with the name of the node. Name differs from the name used in _heard,
        // so this can't match by chance.
        Assert.Contains(_game.Lines, line => line.Level == LogLevel.Exception && line.Text.EndsWith("Play"));
        Assert.Equal(TouchPhase.Ended, Pointer.Touch!.Value.Phase);

        Pointer.Settled += () => throw new InvalidOperationException("torn");
        // Subscribers are called one by one: the error of the first must not keep the second from
        // being called.
        Pointer.Settled += () => _heard.Add("settled");
        _game.Step();
        Assert.Equal("settled", _heard[^1]);
    }

    /// <summary>
    /// Writes each call it gets into _heard under its name. It catches hits itself, so tests that
    /// want a child to be hit switch Catches off.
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

        /// <summary>
        /// Stands for what a click is meant for. By default each button is its own subject, so two
        /// buttons differ until a test gives them equal ones.
        /// </summary>
        public object Subject { get => field ?? this; set; }

        public bool IsHarmless { get; set; }

        public void OnPointerEnter(PointerTouch touch) => Say("enter");

        public void OnPointerExit(PointerTouch touch) => Say("exit");

        public void OnPointerDown(PointerTouch touch) => Say("down");

        public void OnPointerUp(PointerTouch touch) => Say("up");

        public void OnClick(PointerTouch touch)
        {
            // The click is written down before the action runs, so it is heard even if the action
            // throws or switches the button off.
            Say("click");
            Clicked?.Invoke();
        }

        void Say(string what) => _test._heard.Add($"{_name} {what}");
    }

    /// <summary>
    /// Takes the focus in its own click handler, so it hears keys only after a click has been
    /// delivered.
    /// </summary>
    sealed class Field : Node, IClickHandler, IKeyboardHandler
    {
        readonly PointerTests _test;

        public Field(PointerTests test)
        {
            _test = test;
            Size = new(100);
            Catches = true;
        }

        public void OnClick(PointerTouch touch) => Keyboard.Focus = this;

        public void OnText(string text) => _test._heard.Add(text);

        public void OnKey(KeyPress press) => _test._heard.Add(press.Key + (press.Shift ? " with shift" : ""));

        public void OnKeyboardLost() => _test._heard.Add("over");
    }

    /// <summary>
    /// Catches presses but handles only drags, so a click on a button inside it is the button's
    /// alone.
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
