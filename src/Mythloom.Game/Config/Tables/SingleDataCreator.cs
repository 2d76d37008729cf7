namespace Mythloom.Game.Config;

/// <summary>A table whose own fields are its one record. Its text has a line for each field: a label for people, then the value.</summary>
public abstract class SingleDataCreator<T> : TableAsset where T : SingleDataCreator<T>, new()
{
    public override IEnumerable<(object Record, int Line)> Rows => [(this, 0)];

    public override void ImportDataUsingJsonReader(string textData)
    {
        var fresh = new RecordReader<T>(Name).ReadLines(textData);
        foreach (var column in TableColumn.Of(typeof(T))) column.Field.SetValue(this, column.Field.GetValue(fresh));
    }
}
