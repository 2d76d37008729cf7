using System.Globalization;

namespace Mythloom.Game.Foundation;

/// <summary>
/// The keys that the game builds from numbers: of saved entries, effects, texts and pictures. Every character counts, because the
/// same keys stand in saves, tables and text files.
/// </summary>
public static class StringUtility
{
    const string Character = "kCharacter_";

    /// <summary>Cached, because battles need these keys for every hit.</summary>
    static readonly Dictionary<int, string> PassiveKeys = [], BuffKeys = [], EntryKeys = [];

    /// <summary>The key of an entry in a saved dictionary.</summary>
    public static string ToKey<T>(T data) => data switch
    {
        int number => Known(EntryKeys, number, "K_"),
        string text => "K_" + text,
        Enum => EnumKeys<T>.Of(data),
        _ => $"K_{data}",
    };

    /// <summary>The part after "K_".</summary>
    public static string GetKey(string data) => data[2..];

    /// <summary>Gold, and an error in the log, if the key names no currency.</summary>
    public static CurrencyType ConvertKeyToCurrency(string data)
    {
        if (Enum.TryParse(GetKey(data), out CurrencyType currency)) return currency;
        Log.Error($"Cannot convert {data} to CurrencyType");
        return CurrencyType.Gold;
    }

    [UnusedByGame]
    public static string ToQuestItemKey(int id) => $"q_item_{id:00}";

    [UnusedByGame]
    public static string ToUnqualifiedConditionKey(int idCondition) => $"unqualified_active_condition_{idCondition:00}_des";

    /// <summary>The id under which a unit stores a passive.</summary>
    public static string ToPassiveKey(int data) => Known(PassiveKeys, data, "kPassive_");

    /// <summary>The id under which a unit stores a buff.</summary>
    public static string ToBuffKey(int data) => Known(BuffKeys, data, "kBuff_");

    public static string ToCharacterKey(int data) => $"{Character}{data:00}";

    [UnusedByGame]
    public static int ToCharacterKey(string key) => Number(key[Character.Length..]);

    public static string ToEnemyPassive(int data) => $"enemy_passive_{data:00}";

    public static string ToMapPassive(int data) => $"map_passive_{data:00}";

    public static string ToMapCurse(int data) => $"map_curse_{data:00}";

    [UnusedByGame]
    public static string ToAdditionalSkillKey(int id) => $"additional_skill_{id:00}";

    public static string ToAdditionalSkillKeyNew(int id) => $"skill_active_{id:00}";

    [UnusedByGame]
    public static string ToFeedbackPool(object? data) => $"pool_feedback_{data}";

    public static string ToCardKey(Int2 data) => $"card_{data.x:00}_{data.y}";

    [UnusedByGame]
    public static string ToDefaultCardKey(int id) => ToCardKey(MathUtility.ToVector2Int(id));

    public static string ToCardCollectionKey(int cardId, int gemId) => $"{cardId}_{gemId}";

    public static string ToCardCollectionKey(CardCollectionData data) => ToCardCollectionKey(data.id.x, data.gemId);

    public static (int CardId, int GemId) ToCardCollectionData(string key)
    {
        string[] parts = key.Split('_');
        return (Number(parts[0]), Number(parts[1]));
    }

    public static int ToCardCollectionID(string key) => Number(key.Split('_')[0]);

    /// <summary>The tag that shows the currency's picture in a text; empty for a currency without one.</summary>
    public static string GetSpriteNameWithCurrency(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Gold => "<sprite name=\"gold\">",
        CurrencyType.Diamonds => "<sprite name=\"diamond\">",
        CurrencyType.CardSpirit => "<sprite name=\"spirit_orb\">",
        _ => "",
    };

    static class EnumKeys<T>
    {
        static readonly System.Collections.Concurrent.ConcurrentDictionary<ValueTuple<T>, string> Known = [];

        public static string Of(T value) => Known.GetOrAdd(new(value), static value => $"K_{value.Item1}");
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static string Known(Dictionary<int, string> keys, int id, string prefix) =>
        keys.TryGetValue(id, out string? key) ? key : keys[id] = prefix + id.ToString(CultureInfo.InvariantCulture);
}

[UnusedByGame]
public static class DebugUtility
{
    /// <summary>"(a,b,c)", for lines of the log.</summary>
    public static string DebugListString(IReadOnlyList<string> data) => $"({string.Join(',', data)})";
}
