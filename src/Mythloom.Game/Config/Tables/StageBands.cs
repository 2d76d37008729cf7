namespace Mythloom.Game.Config;

/// <summary>Records that hold for a band of stages. Their bounds rise with the key.</summary>
static class StageBands
{
    /// <summary>For bounds that are the first stage of a band. What lies before the first band belongs to it.</summary>
    public static T ByFirstStage<T>(IReadOnlyList<T> records, int stage, Func<T, int> firstStage) => records[IndexByFirstStage(records, stage, firstStage)];

    public static int IndexByFirstStage<T>(IReadOnlyList<T> records, int stage, Func<T, int> firstStage)
    {
        int at = 0;
        while (at + 1 < records.Count && firstStage(records[at + 1]) <= stage) at++;
        return at;
    }

    /// <summary>For bounds that are the first stage behind a band. The last band has no end.</summary>
    public static T ByStageBehind<T>(IReadOnlyList<T> records, int stage, Func<T, int> stageBehind) =>
        records.FirstOrDefault(record => stageBehind(record) > stage) ?? records[^1];
}
