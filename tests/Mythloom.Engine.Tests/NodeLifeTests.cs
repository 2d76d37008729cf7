using System.Numerics;
using R3;

namespace Mythloom.Tests.Engine;

public class NodeLifeTests
{
    static readonly List<string> Told = [];

    sealed class Teller : Node
    {
        public Action? WhenEnabled;

        public Teller(string name, params ReadOnlySpan<Node> children)
        {
            Name = name;
            foreach (var child in children) Add(child);
        }

        protected override void OnWake() => Told.Add(Name + " wakes");

        protected override void OnEnabled()
        {
            Told.Add(Name + " on");
            WhenEnabled?.Invoke();
        }

        protected override void OnStart() => Told.Add(Name + " starts");

        protected override void OnUpdate() => Told.Add(Name + " updates");

        protected override void OnDisabled() => Told.Add(Name + " off");

        protected override void OnDestroyed() => Told.Add(Name + " ends");
    }

    public NodeLifeTests() => Told.Clear();

    [Fact]
    public void A_failed_assertion_names_nodes_by_their_paths()
    {
        Teller leaf = new("leaf");
        _ = new Teller("root", leaf);
        var failure = Assert.ThrowsAny<Exception>(() => Assert.All([leaf], node => Assert.Null(node)));
        Assert.Contains("Actual:   root/leaf", failure.Message);
    }

    [Fact]
    public void A_branch_comes_parents_first_and_goes_parents_last()
    {
        using var game = new Headless();
        var sleeper = new Teller("sleeper") { On = false };
        var house = new Teller("house", new Teller("lamp"), sleeper);

        Stage.Root.Add(house);
        Assert.Equal(["house wakes", "lamp wakes", "sleeper wakes", "house on", "lamp on"], Told);

        Told.Clear();
        game.Step(2);
        Assert.Equal(["house starts", "lamp starts", "house updates", "lamp updates", "house updates", "lamp updates"], Told);

        Told.Clear();
        house.Destroy();
        Assert.Equal(["lamp off", "house off", "sleeper ends", "lamp ends", "house ends"], Told);
        house.On = true;
        Assert.False(house.Alive || house.Active);
    }

    [Fact]
    public void Whoever_joins_during_the_updates_waits_for_the_next_frame()
    {
        using var game = new Headless();
        var host = new Teller("host");
        Stage.Root.Add(host);
        var guest = new Teller("guest") { On = false };
        Stage.Root.Add(guest);
        guest.Add(new Updater(() => { }));
        Stage.Root.Add(new Updater(() => guest.On = true));
        game.Step();
        Assert.DoesNotContain("guest starts", Told);
        game.Step();
        Assert.Equal(["guest starts", "host updates", "guest updates"], Told[^3..]);
    }

    [Fact]
    public void Hooks_may_change_their_own_family()
    {
        using var game = new Headless();
        var second = new Teller("second");
        var family = new Teller("family");
        var first = new Teller("first") { WhenEnabled = () => second.Destroy() };
        family.Add(first, second, new Teller("third"));
        family.WhenEnabled = () => family.Add(new Teller("late"));
        Stage.Root.Add(family);
        Assert.Equal(["first", "third", "late"], family.Children.Select(child => child.Name));
        Assert.All(family.Children, child => Assert.True(child.Active));
        Assert.Equal(1, Told.Count(line => line == "third on"));
    }

    [Fact]
    public void Whoever_ends_may_take_others_along()
    {
        using var game = new Headless();
        var house = Layers.Canvas().Add(new Node());
        var (cellar, lamp) = (house.Add(new Node()), house.Add(new Node()));
        house.Add(new Taker(lamp));
        house.Add(new Taker(house));
        house.DestroyChildren();
        Assert.Empty(house.Children);
        Assert.False(cellar.Alive || lamp.Alive);

        var overlay = Layers.Canvas().Add(new Node());
        Layers.Canvas().Add(new Taker(overlay));
        Scenes.Define(1, "home", () => { });
        Scenes.Load(1);
        game.Step();
        Assert.Empty(Layers.Canvas().Children);
    }

    [Fact]
    public void A_new_size_may_bring_new_neighbours()
    {
        using var game = new Headless();
        var page = new Node { Size = new(100) };
        page.Add(new Node { Fill = true }).SizeChanged += () => page.Add(new Node { Fill = true });
        page.Size = new(200);
        Assert.Equal([new(200), new(200)], page.Children.Select(child => child.Size));
    }

    [Fact]
    public void An_error_in_a_hook_is_told_with_its_place_and_the_frame_goes_on()
    {
        using var game = new Headless();
        Stage.Root.Add(new Updater(() => throw new InvalidOperationException("torn")) { Name = "curtain" });
        Stage.Root.Add(new Teller("play"));
        game.Step();
        Assert.Contains("play updates", Told);
        Assert.Contains(game.Lines, line => line.Text.EndsWith("/curtain") && line.Exception!.Message == "torn");

        // Everything that depends on the node ends with it.
        var lamp = Stage.Root.Add(new Node());
        Disposable.Create(() => throw new InvalidOperationException("burnt")).AddTo(lamp);
        Disposable.Create(() => Told.Add("dark")).AddTo(lamp);
        lamp.Destroy();
        Assert.Equal("dark", Told[^1]);
    }

    [Fact]
    public void A_node_keeps_its_place_in_the_parent_or_on_the_screen()
    {
        using var game = new Headless();
        var canvas = Layers.Canvas();
        var left = canvas.Add(new Node { Anchor = Anchor.BottomLeft, Place = new(100, 50), Size = new(200, 100), Scale = new(2), Angle = 90 });
        var right = canvas.Add(new Node { Anchor = Anchor.TopRight, Size = new(400, 400) });
        var card = left.Add(new Node { Size = new(10, 20), Place = new(5, 5) });

        var onScreen = card.ScreenPlace;
        card.MoveTo(right);
        Assert.Equal(onScreen, card.ScreenPlace, Close);
        Assert.Equal((90, 2), (MathF.Round(card.Angle), MathF.Round(card.Scale.X)));

        var place = card.Place;
        left.Add(card);
        Assert.Equal(place, card.Place);

        var corners = card.ScreenCorners;
        card.Pivot = Vector2.Zero;
        Assert.Equal(corners.TopRight, card.ScreenCorners.TopRight, Close);
    }

    [Fact]
    public void A_card_that_is_turned_over_looks_narrower_and_is_pressed_where_it_is_seen()
    {
        using var game = new Headless();
        var canvas = Layers.Canvas();
        var card = canvas.Add(new Node { Size = new(200, 300) });
        card.TweenYaw(180, 3).Ease(Eases.Linear);
        game.Run(1);
        Assert.Equal(100, card.ScreenCorners.TopRight.X - card.ScreenCorners.TopLeft.X, .5f);
        Assert.Equal((true, false), (card.Covers(card.ToScreen(new(90, 0))), card.Covers(card.ScreenPlace + new Vector2(60, 0))));
        var corners = card.ScreenCorners;
        card.MoveTo(canvas.Add(new Node { Scale = new(2), Angle = 30 }));
        Assert.Equal(corners.TopRight, card.ScreenCorners.TopRight, Close);
        game.Run(2);
        Assert.True(card.ScreenCorners.TopRight.X < card.ScreenCorners.TopLeft.X);
    }

    [Fact]
    public void Stretched_nodes_follow_their_parent_and_tell_only_real_changes()
    {
        using var game = new Headless();
        int changes = 0;
        var page = new Node { Size = new(300, 200) };
        var frame = page.Add(new Node { AnchorMin = new(0, 0), AnchorMax = new(1, 1), SizeOffset = new(-20, -20) });
        frame.SizeChanged += () => changes++;
        page.Size = new(500, 200);
        page.Size = new(500, 200);
        page.Place = new(7, 7);
        Assert.Equal((new Vector2(480, 180), 1), (frame.Size, changes));
        frame.AnchorMax = Vector2.Zero;
        Assert.Equal(new(480, 180), frame.Size);
    }

    sealed class Taker(Node other) : Node
    {
        protected override void OnDestroyed()
        {
            other.DestroyChildren();
            if (other != Parent) other.Destroy();
        }
    }

    sealed class Updater(Action update) : Node
    {
        protected override void OnUpdate() => update();
    }

    static bool Close(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < .01f;
}
