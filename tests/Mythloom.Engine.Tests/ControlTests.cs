using System.Numerics;
using R3;

namespace Mythloom.Tests.Engine;

public class ControlTests
{
    static readonly TextStyle Reading = new(22);

    static T Put<T>(T node, float width = 200, float height = 60) where T : Node
    {
        node.Size = new(width, height);
        return Layers.Canvas().Add(node);
    }

    [Theory]
    [InlineData(AdvanceButtonType.SinglePress, 0, "click")]
    [InlineData(AdvanceButtonType.SinglePress, 2, "click")]
    [InlineData(AdvanceButtonType.HoldOrPress, 0, "click")]
    [InlineData(AdvanceButtonType.HoldOrPress, .45, "")]
    [InlineData(AdvanceButtonType.HoldOrPress, .7, "held")]
    [InlineData(AdvanceButtonType.RepeatOnHeld, .4, "click")]
    [InlineData(AdvanceButtonType.RepeatOnHeld, .48, "click")]
    [InlineData(AdvanceButtonType.RepeatOnHeld, .73, "click click click")]
    public void A_press_lasts_and_means_something(AdvanceButtonType type, double seconds, string heard)
    {
        using var game = new Headless();
        // Buttons use real time, even while the game is paused.
        Clock.TimeScale = 0;
        List<string> said = [];
        List<float> ring = [];
        Button.HoldRing = ring.Add;
        var button = Put(new Button { Type = type, Clicked = () => said.Add("click"), Held = () => said.Add("held") });
        game.Tap(button, hold: seconds);
        game.Run(1);

        Assert.Equal(heard, string.Join(" ", said));
        Assert.Equal(type == AdvanceButtonType.HoldOrPress && seconds > 0, ring.Count > 0 && ring[^1] == -1);
        Button.HoldRing = null;
    }

    [Theory]
    [InlineData(AdvanceButtonType.RepeatOnHeld, .7)]
    [InlineData(AdvanceButtonType.HoldOrPress, .45)]
    public void A_press_ends_when_the_window_loses_focus(AdvanceButtonType type, double seconds)
    {
        using var game = new Headless();
        int heard = 0;
        float ring = -1;
        Button.HoldRing = share => ring = share;
        var button = Put(new Button { Type = type, Clicked = () => heard++, Held = () => heard++ });
        game.Press(button);
        game.Run(seconds);
        Assert.True(button.IsPressing && (heard > 0 || ring > 0));

        game.Focus(false);
        game.Step(2);
        heard = 0;
        game.Run(1);
        Assert.Equal((false, 0, -1), (button.IsPressing, heard, ring));
        Button.HoldRing = null;
    }

    [Fact]
    public void A_button_shows_its_state_and_refuses_with_its_parents()
    {
        using var game = new Headless();
        int clicks = 0;
        List<ControlState> states = [];
        var button = new Button { Size = new(100, 50), Clicked = () => clicks++ };
        button.StateChanged += states.Add;
        var panel = Put(new Node()).With(button);

        game.Press(button);
        game.Hover(new Vector2(5, 5));
        game.Release();
        Assert.Equal([ControlState.Normal, ControlState.Hovered, ControlState.Pressed, ControlState.Normal], states);

        panel.Interactable = false;
        game.Tap(button);
        Assert.Equal((0, ControlState.Disabled), (clicks, button.State));

        panel.Interactable = true;
        button.Clicked = () => clicks += 10;
        game.Tap(button);
        Assert.Equal((10, ControlState.Hovered), (clicks, button.State));
    }

    [Fact]
    public void One_tab_of_a_group_is_on()
    {
        using var game = new Headless();
        List<string> said = [];
        var group = new ToggleGroup();
        var tabs = new Toggle[3];
        var row = Layers.Canvas().Add(new Row());
        for (int i = 0; i < 3; i++)
        {
            int index = i;
            tabs[i] = row.Add(new Toggle { Size = new(80, 40), Group = group, Changed = isOn => said.Add(index + (isOn ? "on" : "off")) });
        }
        game.Step();
        string Said() { string all = string.Join(" ", said); said.Clear(); return all; }

        tabs[0].SetSilently(true);
        Assert.Equal("", Said());
        game.Tap(tabs[1]);
        Assert.Equal("0off 1on", Said());
        game.Tap(tabs[1]);
        Assert.Equal("", Said());
        tabs[1].Force(true);
        tabs[1].Report(false);
        Assert.Equal("1on 1off", Said());
        Assert.Same(tabs[1], group.Selected);

        tabs[1].Group = null;
        tabs[2].Force(true);
        game.Run(ClickJudge.Reaction);
        game.Tap(tabs[1]);
        Assert.Equal("2on 1off", Said());
        Assert.True(tabs[2].IsOn);
    }

    [Fact]
    public void A_slider_follows_the_pointer()
    {
        using var game = new Headless();
        List<float> values = [];
        int ends = 0;
        var handle = new Node { Size = new(20, 20) };
        var slider = Put(new Slider { Most = 10, IsWhole = true, Handle = handle, Changed = values.Add, DragEnded = () => ends++ }).With(handle);

        game.Drag(slider.ToScreen(new(-100, 0)), slider.ToScreen(new(40, 0)));
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], values);
        Assert.Equal(1, ends);
        Assert.Equal(slider.ToScreen(new(40, 0)), handle.ScreenPlace);
        Assert.Equal(new(20, 20), handle.Size);
        slider.SetSilently(50);
        Assert.Equal((10, 7), (slider.Value, values.Count));
    }

    [Fact]
    public void A_stepper_stays_between_its_bounds()
    {
        var refused = new Refusals();
        List<int> values = [];
        var stepper = new ChangeNumberChange { MainText = new(Reading), UpdateValueEvent = values.Add };
        stepper.Init(1, 4, 5, "x");
        stepper.PlusValue(1);
        stepper.PlusValue(1);
        stepper.PlusValue(-10);
        stepper.HandleInputFieldValue("9999999999");
        stepper.HandleInputFieldValue("x3");
        stepper.HandleInputFieldValue("some");
        stepper.IncreaseToMax();
        stepper.MaxValue = 3;
        stepper.MaxValue = 0;
        Assert.Equal([4, 5, 5, 1, 5, 3, 1, 5, 3, 1], values);
        Assert.Equal((1, "x1"), (stepper.MaxValue, stepper.MainText!.Text));

        stepper.SetAnnouncer(refused);
        stepper.PlusValue(1);
        Assert.Equal((2, 1, 10), (refused.Last, stepper.Value, values.Count));
    }

    [Fact]
    public void A_field_takes_what_is_typed()
    {
        using var game = new Headless();
        List<string> changes = [];
        string? ended = null;
        var field = Put(new TextField(Reading) { MaxLength = 8, Changed = changes.Add, Ended = text => ended = text });
        game.Type("nobody listens");
        game.Tap(field);
        game.Type("<b>de");
        game.Press(Key.Home);
        game.Type("a\n");
        game.Press(Key.Right, shift: true);
        game.Press(Key.Delete);
        game.Type("12345");
        Assert.Equal(["<b>de", "a<b>de", "ab>de", "a123b>de"], changes);

        game.Press(Key.Left, shift: true);
        game.Press(Key.X, command: true);
        game.Press(Key.End);
        game.Press(Key.V, command: true);
        Assert.Equal("a12b>de3", field.Text);

        game.Press(Key.Enter);
        Assert.Equal(field.Text, ended);
        game.Tap(field);
        game.Press(Key.Backspace);
        game.Press(Key.Escape);
        Assert.Equal("a12b>de3", field.Text);
        Assert.Null(Keyboard.Focus);
    }

    [Fact]
    public void A_dropdown_opens_over_everything_and_closes_elsewhere()
    {
        using var game = new Headless();
        List<int> chosen = [];
        var dropdown = Put(
            new Dropdown((text, _) => new Button { Size = new(150, 40), Name = text }) { Options = ["One", "Two", "Three"], Changed = chosen.Add }, height: 40);
        dropdown.Place = new(0, -500);
        int clicks = 0;
        var below = Put(new Button { Clicked = () => clicks++, Place = new(0, 300) });

        game.Tap(dropdown);
        var rows = Layers.Canvas().Children[^1].Children[1].Children;
        Assert.Equal(dropdown.Width, rows[0].Width);
        Assert.Equal(dropdown.ScreenCorners.TopLeft, rows[2].ScreenCorners.BottomLeft);
        game.Tap(rows[1]);
        Assert.Equal((false, "Two"), (dropdown.IsOpen, dropdown.SelectedText));

        game.Tap(dropdown);
        game.Tap(below.ScreenPlace);
        Assert.Equal((false, 0), (dropdown.IsOpen, clicks));
        dropdown.Options = ["Un", "Deux"];
        Assert.Equal("Deux", dropdown.SelectedText);
        Assert.Equal([1], chosen);
    }

    [Fact]
    public void A_list_scrolls_by_drag_wheel_and_code()
    {
        using var game = new Headless();
        int clicks = 0, drags = 0;
        var content = new Column { Stretches = true };
        for (int i = 0; i < 20; i++) content.Add(new Button { Size = new(20, 50), Clicked = () => clicks++ });
        var area = Put(new ScrollArea(content), height: 400);
        area.DragEnded.Subscribe(_ => drags++);
        game.Step();
        Assert.Equal((1, 200), (area.NormalizedPosition.Y, content.Width));

        // A drag that begins on a button scrolls the list, which then slides on and stops.
        game.Drag(area.ToScreen(new(0, -100)), area.ToScreen(new(0, 100)));
        float released = area.Offset.Y;
        game.Run(5);
        Assert.InRange(released, 200, 220);
        Assert.True(area.Offset.Y > released + 20 && area.Speed == Vector2.Zero);
        Assert.Equal((0, 1), (clicks, drags));

        // A long frame brings the whole drag at once.
        area.NormalizedPosition = new(0, 1);
        Pointer.Move(area.ToScreen(new(0, -100)));
        Pointer.Press();
        Pointer.Move(area.ToScreen(new(0, 100)));
        Pointer.Release();
        game.Step(2);
        Assert.Equal((200, 0), (area.Offset.Y, clicks));

        // A press on a row stops a sliding list.
        area.NormalizedPosition = new(0, .5f);
        game.Drag(area.ToScreen(new(0, -50)), area.ToScreen(new(0, 50)), .1);
        game.Press(area);
        float caught = area.Offset.Y;
        game.Run(.2);
        Assert.Equal((caught, 0), (area.Offset.Y, clicks));
        game.Release();

        area.NormalizedPosition = new(0, 0);
        Assert.Equal(600, area.Offset.Y);
        game.Wheel(area, 1);
        game.Run(1);
        Assert.Equal(480, area.Offset.Y);

        // Beyond the border, the content can be dragged a little further and then springs back.
        area.NormalizedPosition = new(0, 1);
        game.Press(area.ToScreen(new(0, 100)));
        game.Hover(area.ToScreen(new(0, -100)));
        game.Hover(area.ToScreen(new(0, -190)));
        Assert.InRange(area.Offset.Y, -120, -20);
        game.Release();
        game.Run(1);
        Assert.Equal(0, area.Offset.Y);

        // Content that fits cannot be scrolled.
        area.NormalizedPosition = new(0, 0);
        while (content.Children.Count > 3) content.Children[0].Destroy();
        game.Step();
        Assert.Equal((0, 1), (area.Offset.Y, area.NormalizedPosition.Y));
    }

    sealed class Refusals : INumberChanger
    {
        public int Last;

        public void OnFailToIncreaseNumber(int value) => Last = value;
    }
}
