using System.Reflection;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Save;

/// <summary>Lets a test use its own tables, and restores those of the game afterwards.</summary>
public sealed class SmallTables : IDisposable
{
    readonly Dictionary<PropertyInfo, object?> _before;
    readonly ConfigGame _config;

    public SmallTables()
    {
        SavedGame.LoadTables();
        _before = typeof(ConfigController).GetProperties(BindingFlags.Static | BindingFlags.Public).ToDictionary(table => table, table => table.GetValue(null));
        _config = GameConfig.instance.config;
    }

    public static TTable Of<TTable, TRecord>(params TRecord[] rows) where TTable : KeyedTable<TRecord>, new() where TRecord : class, new()
    {
        TTable table = new();
        table.Records.AddRange(rows);
        table.OnEnable();
        return table;
    }

    public void Dispose()
    {
        foreach (var (table, value) in _before) table.SetValue(null, value);
        GameConfig.instance.Init(_config);
    }
}
