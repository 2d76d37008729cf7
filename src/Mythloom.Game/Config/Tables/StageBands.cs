namespace Mythloom.Game.Config;

/// <summary>Finds the record for a stage. Each applies to a range of stages, and the bounds rise with the key.</summary>
static class StageBands
{
    /// <summary>For bounds that are the first stage of a range. Earlier stages belong to the first range.</summary>
    public static T ByFirstStage<T>(IReadOnlyList<T> records, int stage, Func<T, int> firstStage) => records[IndexByFirstStage(records, stage, firstStage)];

    public static int IndexByFirstStage<T>(IReadOnlyList<T> records, int stage, Func<T, int> firstStage)
    {
        int at = 0;
        while (at + 1 < records.Count && firstStage(records[at + 1]) <= stage) at++;
        return at;
    }

    /// <summary>For bounds that are the first stage after a range. The last range has no end.</summary>
    public static T ByStageBehind<T>(IReadOnlyList<T> records, int stage, Func<T, int> stageBehind) =>
        records.FirstOrDefault(record => stageBehind(record) > stage) ?? records[^1];
}
