namespace Mythloom.Game.Config;

/// <summary>Passes a character's name to a callback, and again when the player's language changes.</summary>
public class CharacterNameLocalizer(Action<string>? onUpdateString = null) : Node
{
    LocalText m_StringReference = new();

    /// <summary>Called with the name.</summary>
    public Action<string>? OnUpdateString { get; set; } = onUpdateString;

    public LocalText StringReference
    {
        get => m_StringReference;
        set
        {
            if (Active) m_StringReference.Changed -= UpdateString;
            m_StringReference = value;
            if (Active) m_StringReference.Changed += UpdateString;
        }
    }

    public static string GetCharacterNameLocalized(int id) => Texts.Character(EntryOf(id));

    /// <summary>How an enemy fights; empty for characters that are never fought on a road.</summary>
    /// <param name="monster">The row of the monster, which has a text of its own if it fights unlike others of this character.</param>
    public static string HabitOf(int character, int monster = 0)
    {
        string? entry = new[] { monster, character }.Select(static id => $"{StringUtility.ToCharacterKey(id)}_talk")
            .FirstOrDefault(static entry => Texts.Written(GameConfig.CHARACTER_LOCALIZE_TABLE, entry) is not null);
        return entry is null ? "" : Texts.Character(entry);
    }

    [UnusedByGame]
    public static string GetCharacterNameLocalized(string prefix, int id) => prefix + GetCharacterNameLocalized(id);

    [UnusedByGame]
    public void SetId(int id)
    {
        if (StringReference.Entry == EntryOf(id)) RefreshString();
        else StringReference.Set(GameConfig.CHARACTER_LOCALIZE_TABLE, EntryOf(id));
    }

    public void RefreshString() => StringReference.Refresh();

    public virtual void UpdateString(string value) => OnUpdateString?.Invoke(value);

    protected override void OnEnabled() => StringReference.Changed += UpdateString;

    protected override void OnDisabled() => StringReference.Changed -= UpdateString;

    static string EntryOf(int id) => $"character_name_{id:00}";
}
