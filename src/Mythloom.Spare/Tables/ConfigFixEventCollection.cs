using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>Pairs of tables of fixed and inserted events, put together in code; the game loads no such collection.</summary>
public sealed class ConfigFixEventCollection : KeyedTable<DataCofigFixEvent>
{
    public override string KeyCompare => nameof(DataCofigFixEvent.id);

    public override void InitComparison()
    {
        base.InitComparison();
        records.Sort(recordCompare);
    }
}
