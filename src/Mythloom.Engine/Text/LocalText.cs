namespace Mythloom.Engine;

/// <summary>A text that follows the player's language and the values it quotes, for as long as somebody listens.</summary>
public sealed class LocalText(string table = "", string entry = "", params object?[] values)
{
    Action<string>? _listeners;
    string? _told;

    /// <summary>Who begins to listen hears the text at once, if there is one.</summary>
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

    /// <summary>Empty for no text at all.</summary>
    public string Entry { get; private set; } = entry;

    public string Text => Entry.Length > 0 ? Texts.Get(Table, Entry, values) : "";

    public void Set(string table, string entry, params object?[] newValues)
    {
        (Table, Entry, values) = (table, entry, newValues);
        Refresh();
    }

    /// <summary>Tells the text again.</summary>
    public void Refresh() => _listeners?.Invoke(_told = Text);

    void Follow()
    {
        if (Text != _told) Refresh();
    }
}
