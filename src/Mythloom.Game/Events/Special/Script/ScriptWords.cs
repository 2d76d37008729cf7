/*
 * Converts the words of story files into numbers, enum values and ids from the config tables, for
 * ScriptConditions and StoryReader. Table lookups pass their result through Row, which turns a
 * missing record into an error that names the word. StoryReader.Try catches these errors and
 * reports them with the line's source, so a method here must throw a FormatException and no other
 * type for a bad word.
 */
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>Parses single words of a story file. Throws a <see cref="FormatException"/> for the author if a word is invalid.</summary>
static class ScriptWords
{
    public static string[] Words(string text) => Parts(text, ' ');

    public static string[] Parts(string text, char separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>
    /// Zero and negative numbers pass here; Count refuses them. A number too large for an int is
    /// refused as well.
    /// </summary>
    public static int Number(string word) => int.TryParse(word, out int number) ? number : throw new FormatException($"\"{word}\" is no number");

    public static int Count(string word) => Number(word) is > 0 and var count ? count : throw new FormatException($"{word} must be 1 or more");

    /// <summary>
    /// "30%" gives 0.3. "30" without the sign, "0%" and "101%" are refused.
    /// </summary>
    public static float Share(string word) => word.EndsWith('%') && float.TryParse(word[..^1], out float percent) && percent is > 0 and <= 100
        ? percent / 100
        : throw new FormatException($"\"{word}\" is no share such as 30%");

    /// <summary>
    /// The name is checked before parsing because Enum.Parse would also accept digits. Upper and
    /// lower case must match.
    /// </summary>
    public static T Named<T>(string word) where T : struct, Enum =>
        Enum.IsDefined(typeof(T), word)
            ? Enum.Parse<T>(word)
            : throw new FormatException($"there is no {typeof(T).Name} \"{word}\"; the nearest is \"{MemberNames.Nearest(typeof(T), word)}\"");

    public static CurrencyType Currency(string word) => word switch
    {
        "coins" or "coin" => CurrencyType.Coin,
        "gold" => CurrencyType.Gold,
        _ => throw new FormatException($"\"{word}\" is neither coins nor gold"),
    };

    public static EnemyTier Tier(string word) => word switch
    {
        "monster" => EnemyTier.Monster,
        "elite" => EnemyTier.EliteMonster,
        "boss" => EnemyTier.Boss,
        _ => throw new FormatException($"\"{word}\" is not monster, elite or boss"),
    };

    public static int Character(string word) => Row(ConfigController.ConfigCharacter.GetRecordByKeySearch(Number(word)), "character", word).id;

    public static int Monster(string word) => Row(ConfigController.ConfigMonsterData.GetRecordByKeySearch(Number(word)), "monster", word).id;

    public static int Map(string word) => Row(ConfigController.ConfigMap.GetRecordByKeySearch(Number(word)), "map", word).id;

    /// <summary>
    /// A card's key has two parts, and story files can name only cards whose second part is 0.
    /// </summary>
    public static Int2 Card(string word) => Row(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(Number(word), 0)), "card", word).id;

    public static string Relic(string word) => Row(SpecialEventCollection.GetItems(word), "relic or quest item", word).key;

    /// <summary>
    /// An item of another type is treated like a missing one.
    /// </summary>
    public static int QuestItem(string word) =>
        Row(SpecialEventCollection.GetItems(word) is { worldItemType: WorldItemType.QuestItem } item ? item : null, "quest item", word).ID;

    /// <summary>
    /// The hero is 0, and StoryReader.ReadLine relies on this to choose the side of the stage.
    /// </summary>
    public static int Actor(string word) =>
        word == DialogueFile.Hero ? 0 : Row(ConfigController.ConfigActor.Records.Find(actor => actor.keyLocalize == word), "speaker", word).id;

    static T Row<T>(T? row, string kind, string word) where T : class => row ?? throw new FormatException($"there is no {kind} \"{word}\"");
}
