using System.Diagnostics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Benchmarks;

/// <summary>How long tables and texts take to load. Must run first, because only the first load of a process is a cold start.</summary>
static class ConfigFigures
{
    const int Searches = 5_000_000, Picks = 1000;

    public static void Run()
    {
        long start = Stopwatch.GetTimestamp();
        ConfigController.InitConfig().GetAwaiter().GetResult();
        foreach (string table in ContentFiles.Names("texts/en", ".csv")) _ = Texts.Entries(table);
        Report.Under("tables and texts, from a cold start", Stopwatch.GetElapsedTime(start).TotalMilliseconds, 400, "ms");
        start = Stopwatch.GetTimestamp();
        SpecialEventCollection.PreProcess();
        Report.Print("reading the stories, from a cold start", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");

        var (cards, heroes) = (ConfigController.ConfigCardData, ConfigController.ConfigCharacter);
        var card = cards.Records[^1].id;
        Report.Under("search for a card", Nanoseconds(() => cards.GetRecordByKeySearch(card)), 100, "ns");
        Report.Under("search for a hero", Nanoseconds(() => heroes.GetRecordByKeySearch(19)), 100, "ns");
        Report.Print("look up a text", Nanoseconds(() => LocalizeUtility.GetCacheLocalizeString("legendary")), "ns");

        List<WeightElement> weights = [.. Enumerable.Range(1, 20).Select(id => new WeightElement(id, id))];
        for (int warmUp = 0; warmUp < 500; warmUp++) Pick(weights);
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        start = Stopwatch.GetTimestamp();
        Pick(weights);
        double microseconds = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        Report.NoBytes("a thousand picks by weight", GC.GetAllocatedBytesForCurrentThread() - allocated);
        Report.Print("a thousand picks by weight", microseconds, "µs");
    }

    static void Pick(List<WeightElement> weights)
    {
        for (int i = 0; i < Picks; i++) RandomFromWeight<int>.GetRandomIndexFromListRate(weights);
    }

    /// <summary>The time of one call, including that of the delegate. The first round isn't measured.</summary>
    static double Nanoseconds(Func<object?> search)
    {
        double nanoseconds = 0;
        for (int round = 0; round < 2; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Searches; i++) search();
            nanoseconds = Stopwatch.GetElapsedTime(start).TotalNanoseconds / Searches;
        }
        return nanoseconds;
    }
}
