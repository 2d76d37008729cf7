/*
 * Tests object pools in two forms: CustomPool, which holds nodes and is reached by name through
 * PoolManager, and the generic ObjectPool, which belongs to its owner. The Pool helper builds and
 * registers a pool named cards whose nodes rest under _hand. Most tests then hand cards out and
 * back, and check which one comes next, where it lies and what it was told.
 */
namespace Mythloom.Tests.Foundation;

public sealed class PoolTests : IDisposable
{
    readonly Headless _game = new();
    /// <summary>
    /// Field initialisers run in order, so the game exists before this node is added to its stage.
    /// </summary>
    readonly Node _hand = Stage.Root.Add(new Node { Name = "Hand" });

    sealed class Card : Node, IPoolable
    {
        public string Told = "";

        public void OnSpawned() => Told += "out ";

        public void OnDespawned() => Told += "back ";
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Registers the pool as well as returning it, so a test can go through the name or call the
    /// pool directly.
    /// </summary>
    CustomPool Pool(bool canExpand = false, float? lifeTime = null, int total = 3)
    {
        CustomPool pool = new("cards", total, () => new Card(), canExpand, _hand) { lifeTime = lifeTime };
        PoolManager.AddNewPool(pool);
        return pool;
    }

    [Fact]
    public void A_full_pool_takes_back_its_first_card()
    {
        Node?[] cards = [.. Pool()];
        Node?[] dealt = [.. Enumerable.Range(0, 5).Select(_ => PoolManager.GetPool("cards"))];
        // With all three out, the fourth and the fifth call both get the first card, not the first
        // and then the second.
        Assert.Equal([cards[0], cards[1], cards[2], cards[0], cards[0]], dealt);
    }

    [Fact]
    public void Cards_added_to_a_pool_later_lie_on_the_stage()
    {
        var pool = Pool();
        PoolManager.ExpandPool("cards", 2);
        // Only the cards made with the pool lie under its parent; later ones go under the root.
        Assert.Equal([_hand, _hand, _hand, Stage.Root, Stage.Root], pool.Select(card => card.Parent));
    }

    [Fact]
    public void A_growing_pool_looks_only_ahead_for_a_free_card()
    {
        var pool = Pool(canExpand: true);
        Node[] cards = [.. pool];
        for (int i = 0; i < 3; i++) pool.OnSpawned();

        // A free card is found at the place where the search continues, so cards 0 and 1 come back
        // in turn.
        pool.OnDespawned(cards[0]);
        Assert.Same(cards[0], pool.OnSpawned());
        pool.OnDespawned(cards[1]);
        Assert.Same(cards[1], pool.OnSpawned());
        pool.OnDespawned(cards[0]);
        // Card 0 is free again, but the search has passed it and looks only onward, so a fourth
        // card is made. The next call starts over and finds card 0.
        Assert.DoesNotContain(pool.OnSpawned(), cards);
        Assert.Equal(4, pool.Count());
        Assert.Same(cards[0], pool.OnSpawned());
    }

    [Fact]
    public void A_card_comes_home_and_hears_it_once()
    {
        var table = Stage.Root.Add(new Node());
        Pool();
        var card = PoolManager.GetPool<Card>("cards", table)!;
        Assert.Same(table, card.Parent);

        PoolManager.DespawnPool("cards", card);
        // The second return is ignored, so the card hears OnDespawned once.
        PoolManager.DespawnPool("cards", card);
        Assert.Equal(("out back ", _hand, false), (card.Told, card.Parent, card.On));
    }

    [Fact]
    public void A_card_that_ended_with_a_borrowed_branch_is_replaced()
    {
        var popup = Stage.Root.Add(new Node());
        var pool = Pool(total: 1);
        var card = pool.OnSpawned(popup)!;
        // Destroying the popup also ends the card lent to it, so the pool's only place has to be
        // filled anew.
        popup.Destroy();
        Assert.False(card.Alive);
        Assert.True(pool.OnSpawned()!.Active);
    }

    [Fact]
    public void The_time_of_a_floating_text_counts_from_its_last_use()
    {
        var pool = Pool(lifeTime: 2, total: 1);
        var text = pool.OnSpawned()!;
        int first = pool.HandOutOf(text);
        _game.Run(1);
        // The one text is handed out again after 1 second, which restarts its 2 seconds. At 1.9 it
        // is still on, although 2.9 have passed since the first use; at 2.1 it is off.
        pool.OnSpawned();
        Assert.NotEqual(first, pool.HandOutOf(text));
        _game.Run(1.9);
        Assert.True(text.On);
        _game.Run(0.2);
        Assert.False(text.On);
    }

    [Fact]
    public void A_pool_ends_with_its_scene_and_only_with_its_own()
    {
        Scenes.Define(1, "Home", () => Pool(total: 1));
        Scenes.Define(2, "Battle", () => { });
        Scenes.Load(1);
        _game.Step();
        // The name is already taken by the scene's own pool, which is reported as a log line and
        // not as an exception.
        PoolManager.AddNewPool(new CustomPool("cards", 1, () => new Card()));
        Assert.Contains(_game.Lines, line => line.Text == "Already had a pool name cards");

        Scenes.Load(2);
        _game.Step();
        Assert.False(PoolManager.CheckExist("cards"));

        PoolManager.AddNewPool(new CustomPool("cards", 1, () => new Card()));
        // Frees the name first, so that the next pool can be added with the flag that lets it
        // outlive the scene.
        PoolManager.ReleasePool("cards", true);
        PoolManager.AddNewPool(new CustomPool("cards", 1, () => new Card()), isUnloadWhenSceneUnload: false);
        Scenes.Load(2);
        _game.Step();
        Assert.True(PoolManager.CheckExist("cards"));
    }

    [Fact]
    public void An_owners_own_pool_tells_each_step_and_keeps_no_more_than_it_may()
    {
        List<string> told = [];
        int made = 0;
        Action<string> Tell(string what) => card => told.Add($"{card} {what}");
        // At most one idle item is kept, so the second to come back hears back and is then ended
        // at once.
        var pool = new ObjectPool<string>(() => $"card {++made}", Tell("out"), Tell("back"), Tell("ends"), most: 1);
        string first = pool.Get(), second = pool.Get();
        pool.Release(first);
        // Returning an item twice throws, and the list shows no second back for it.
        Assert.Throws<InvalidOperationException>(() => pool.Release(first));
        pool.Release(second);
        pool.Get();
        pool.Release(first);
        pool.Dispose();
        Assert.Equal(["card 1 out", "card 2 out", "card 1 back", "card 2 back", "card 2 ends", "card 1 out", "card 1 back", "card 1 ends"], told);
    }
}
