using System.Runtime.CompilerServices;

namespace Mythloom.Tests.Engine;

public class ContentShelfTests
{
    [Fact]
    public void What_a_whole_scene_did_not_ask_for_is_let_go_unless_somebody_holds_it()
    {
        List<string> read = [];
        ContentShelf<object> shelf = new("things", "thing", id =>
        {
            read.Add(id);
            return new();
        });
        object held = shelf.Find("held")!;
        Ask(shelf, "dropped", "used");
        shelf.ReleaseUnused();
        Ask(shelf, "used");
        shelf.ReleaseUnused();
        GC.Collect();
        Ask(shelf, "dropped", "used");
        Assert.Same(held, shelf.Find("held"));
        Assert.Equal(["held", "dropped", "used", "dropped"], read);
    }

    [Fact]
    public void A_file_that_could_not_be_read_is_read_again_at_the_next_use()
    {
        int attempts = 0;
        ReadOnce<string> file = new(() => ++attempts == 1 ? throw new IOException("in use") : "text");
        Assert.Throws<IOException>(() => file.Value);
        Assert.Equal(("text", "text", 2), (file.Value, file.Value, attempts));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Ask(ContentShelf<object> shelf, params string[] ids) => Array.ForEach(ids, id => shelf.Find(id));
}
