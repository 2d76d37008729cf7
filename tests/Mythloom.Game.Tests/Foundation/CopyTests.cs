/*
 * Checks that copies made by Cloner share nothing with their source, on small classes that each
 * force another route: plain fields, ICloneable, a constructor that needs an argument, and a field
 * naming its own CloneMethod. Tests then change the copy and look back at the source, or read the
 * log for routes that report an error.
 */
using System.Reflection;

namespace Mythloom.Tests.Foundation;

public class CopyTests
{
    class Base
    {
        int _secret = 1;

        public int Secret { get => _secret; set => _secret = value; }
    }

    class Hero : Base
    {
        public string? name = "nobody";
        public List<int> levels = [];
        public Dictionary<string, List<Hero>> friends = [];
        public Hero?[] team = [null];
    }

    class Deck(int size) : ICloneable
    {
        public int Size { get; } = size;

        /// <summary>
        /// Adding 1000 leaves a trace in the result: 3 becomes 1003 only if this method made the
        /// copy.
        /// </summary>
        public object Clone() => Size >= 0 ? new Deck(Size + 1000) : throw new InvalidOperationException("torn");
    }

    sealed class Doubling : CloneMethod
    {
        public override object Clone(object o) => (int)o * 2;
    }

    class Wallet
    {
        [CloneMethod(typeof(Doubling))]
        public int coins = 4;
    }

    class Sealed(int number)
    {
        public int Number { get; } = number;
    }

    [Fact]
    public void Nothing_done_to_a_copy_reaches_the_save()
    {
        Hero friend = new() { name = "Freya" };
        // The same friend sits in the graph three times, twice in one list and once in the array.
        Hero hero = new() { levels = [3], friends = { ["north"] = [friend, friend] }, team = [friend, null], Secret = 7 };
        var copy = Cloner.DeepClone<Hero>(hero)!;
        copy.levels.Add(4);
        copy.friends["north"][0].name = "Loki";
        copy.team[0]!.name = "Odin";

        Assert.Equal([3], hero.levels);
        Assert.Equal("Freya", friend.name);
        // The list's second entry keeps its name, so one object reached twice becomes two copies,
        // not one shared copy.
        Assert.Equal("Freya", copy.friends["north"][1].name);
        Assert.Equal(7, copy.Secret);
    }

    /// <summary>
    /// A null in the source is skipped, so the initialiser's value survives in the copy.
    /// </summary>
    [Fact]
    public void An_absent_value_leaves_what_a_new_record_has() => Assert.Equal("nobody", Cloner.DeepClone<Hero>(new Hero { name = null })!.name);

    [Fact]
    public void Records_that_copy_themselves_are_asked()
    {
        List<Deck?> decks = [new(3), null];
        var copy = Cloner.DeepClone<List<Deck?>>(decks)!;
        Assert.Equal([1003, null], copy.Select(deck => deck?.Size));

        using LogLines log = new();
        // The exception from Clone does not reach the caller; it becomes null and one logged
        // error.
        Assert.Null(Cloner.DirectClone(new Deck(-1)));
        Assert.Equal(["DirectClone torn"], log.Errors);
    }

    [Fact]
    public void What_cannot_be_built_anew_is_copied_through_json()
    {
        using LogLines log = new();
        // Sealed has no parameterless constructor, so the copy succeeds by the fallback but still
        // logs an error.
        Assert.Equal(5, Cloner.DeepClone<Sealed>(new Sealed(5))!.Number);
        Assert.StartsWith("Cannot clone object type", Assert.Single(log.Errors));
    }

    [Fact]
    public void A_field_can_name_its_own_way_of_copying()
    {
        var field = typeof(Wallet).GetField(nameof(Wallet.coins), BindingFlags.Instance | BindingFlags.Public)!;
        Assert.Equal(8, Cloner.DeepClone<int>(4, field));
        // Null for an int gives 0, although Doubling's own cast would throw on null.
        Assert.Equal(0, Cloner.DeepClone<int>(null, field));
    }

    [Fact]
    public void Typed_copies_are_separate_too()
    {
        List<Item> items = [Item.Free];
        var copy = items.SafeClone();
        copy.Add(Item.Free);
        Assert.Single(items);
        Assert.Null(((List<Item>?)null).SafeClone());

        Dictionary<string, Hero> heroes = new() { ["K_17"] = new() };
        Assert.NotSame(heroes["K_17"], heroes.SafeClone(hero => new Hero { name = hero.name })["K_17"]);
    }
}
