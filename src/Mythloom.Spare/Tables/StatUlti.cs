using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>Finds the highest of a set of stats, health aside: all that share the top, in their order. An empty set is an error.</summary>
public static class StatUlti
{
    public static List<ComboType> GetMaxValue(IReadOnlyList<StatData> datas) =>
        Highest([.. datas.Select(stat => (stat.SoulType, stat.StatBase))], ComboType.YellowCombo);

    public static List<string> GetMaxValue(IReadOnlyDictionary<string, float> datas) => Highest([.. datas.Select(stat => (stat.Key, stat.Value))], "K_Hp");

    /// <param name="datas">In the order of <see cref="StatType"/>, whose numbers begin at 1.</param>
    public static List<StatType> GetMaxValue(float[] datas) => Highest([.. datas.Select((value, i) => ((StatType)(i + 1), value))], StatType.MaxHP);

    static List<T> Highest<T>(List<(T Kind, float Value)> stats, T health) where T : notnull
    {
        if (stats.Count == 0) throw new ArgumentException("Empty datas");
        stats.RemoveAll(stat => stat.Kind.Equals(health));
        return [.. stats.Where(stat => stats.TrueForAll(other => other.Value <= stat.Value)).Select(stat => stat.Kind)];
    }
}
