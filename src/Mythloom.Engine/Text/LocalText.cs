namespace Mythloom.Engine;

/// <summary>A text that follows the player's language and the values it quotes while it has listeners.</summary>
public sealed class LocalText(string table = "", string entry = "", params object?[] values)
{
    Action<string>? _listeners;
    string? _told;

    /// <summary>A new listener is called at once, if there is a text.</summary>
    public event Action<string> Changed
    {
        add
        {
            if (_listeners == null) Texts.Changed += Follow;
            _listeners += value;
            if (Entry.Length > 0) value(_told = Text);
        }
        remove
        {
            _listeners -= value;
            if (_listeners == null) Texts.Changed -= Follow;
        }
    }

    public string Table { get; private set; } = table;

    /// <summary>Empty if there is no text.</summary>
    public string Entry { get; private set; } = entry;

    public string Text => Entry.Length > 0 ? Texts.Get(Table, Entry, values) : "";

    public void Set(string table, string entry, params object?[] newValues)
    {
        Table = table;
        Entry = entry;
        values = newValues;
        Refresh();
    }

    /// <summary>Notifies the listeners again.</summary>
    public void Refresh() => _listeners?.Invoke(_told = Text);

    void Follow()
    {
        if (Entry.Length > 0 && Text != _told) Refresh();
    }
}
