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

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Ask(ContentShelf<object> shelf, params string[] ids) => Array.ForEach(ids, id => shelf.Find(id));
}
