using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>Changes rows of the loaded tables until it is disposed.</summary>
public sealed class ChangedTables : IDisposable
{
    /// <summary>Higher than every real id, so that a row with it belongs at the end of its table.</summary>
    public const int NewId = 9_000_000;

    readonly Stack<Action> _undo = [];

    /// <summary>Rows must be added in the order of their ids, from <see cref="NewId"/> on.</summary>
    public void Add<T>(KeyedTable<T> table, T row) where T : class, new()
    {
        table.Records.Add(row);
        table.OnEnable();
        _undo.Push(() =>
        {
            table.Records.Remove(row);
            table.OnEnable();
        });
    }

    /// <summary>Adds an entry at the end of a cell.</summary>
    public void Extend<T>(List<T> cell, T entry)
    {
        cell.Add(entry);
        _undo.Push(() => cell.RemoveAt(cell.Count - 1));
    }

    /// <summary>Replaces the card with the same id, but keeps its texts and picture.</summary>
    public void Replace(ConfigCardDataRecord card)
    {
        var rows = ConfigController.ConfigCardData.Records;
        int index = rows.FindIndex(row => row.id == card.id);
        var former = rows[index];
        rows[index] = card;
        _undo.Push(() => rows[index] = former);
    }

    public void Dispose()
    {
        while (_undo.TryPop(out var undo)) undo();
    }
}
