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
    public void Painters_that_need_the_same_file_do_not_wait_for_each_other_for_ever()
    {
        using ManualResetEventSlim isReading = new();
        using CountdownEvent others = new(Environment.ProcessorCount);
        ContentShelf<object> shelf = new("things", "thing", _ =>
        {
            isReading.Set();
            others.Wait();
            SpareCores.StandBack();
            return new();
        });
        var first = SpareCores.Run("First", () => SpareCores.Work(() => shelf.Find("shared")), isPatient: true);
        isReading.Wait();
        var rest = Enumerable.Range(0, others.InitialCount).Select(_ => SpareCores.Run("Other", () => SpareCores.Work(() =>
        {
            others.Signal();
            shelf.Find("shared");
        })));
        Assert.True(Task.WhenAll([first, .. rest]).Wait(TimeSpan.FromMinutes(1)));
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
