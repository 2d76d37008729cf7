namespace Mythloom.Game.Config;

/// <summary>The catalogue of offers.</summary>
public sealed class ConfigIAP : KeyedTable<IAPRecord>
{
    public override string KeyCompare => nameof(IAPRecord.productID);

    [UnusedByGame]
    public IAPRecord? GetRecordByKeyID(int id) => records.Find(record => record.id == id);
}
