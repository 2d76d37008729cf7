using System.Text.RegularExpressions;

namespace Mythloom.Game.Config;

/// <summary>
/// The keywords of cards. A card carries one as a style tag in its description, so that it can be found there and taken out again; the
/// style links to the explanation in the table "Keyword", whose words may be explained in their turn.
/// </summary>
public static partial class LocalizeConfig
{
    // In the table "Card": the keywords as descriptions hold them.
    public const string KEY_CONSUME_EFFECT = "consume_key", KEY_TOPDECK_EFFECT = "top_deck_key", KEY_RESERVE_EFFECT = "reserve_key";
    public const string KEY_ACTIVE_WHEN_DRAW_EFFECT = "active_when_draw_key", KEY_CANT_BE_DISCARD_EFFECT = "cant_be_discarded_key";
    public const string KEY_ON_PLAY = "on_play_key", KEY_FLEE_EFFECT = "fleeting_key", KEY_OFFERING_EFFECT = "offering_key";
    public const string KEY_CONDUCTOR_EFFECT = "conductor_key", KEY_ECHO_EFFECT = "echo_key";

    const string Title = "_kt", Description = "_kd";

    /// <summary>More explanations than this are never read for one text.</summary>
    const int MostDescriptions = 100;

    static readonly Dictionary<(string Table, string Key), List<string>> CachedLocalizeKey = [];

    [GeneratedRegex(@"[,、]?\s?<style=consume>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_CONSUME_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=top_deck>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_TOPDECK_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=active_when_end_turn>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_RESERVE_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=active_when_draw>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_ACTIVE_WHEN_DRAW_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=cant_be_discarded>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_CANT_BE_DISCARD_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=fleeting>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_FLEE_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=offering>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_OFFERING_EFFECT_PARTTERN { get; }

    [GeneratedRegex(@"[,、]?\s?<style=conductor>[^<]*</style>(, |、)?")]
    public static partial Regex KEY_CONDUCTOR_EFFECT_PARTTERN { get; }

    /// <summary>Matches only the empty string, so that replacing its matches removes nothing.</summary>
    [GeneratedRegex("")]
    public static partial Regex EMPTY { get; }

    /// <summary>Empty lines that are left at the head of a description when its keywords are gone.</summary>
    [UnusedByGame]
    [GeneratedRegex(@"^(?:[\t ]*(?:\r?\n|\r))+")]
    public static partial Regex BLANK_LINE { get; }

    [GeneratedRegex("<style=(.*?)>.*?</style>")]
    public static partial Regex reg { get; }

    [GeneratedRegex("<link=(.*?)>")]
    public static partial Regex linkReg { get; }

    /// <summary>The number of keywords in the text, out of the six about when a card is drawn, used and removed.</summary>
    public static int IsMatchAny(string source)
    {
        Regex[] patterns =
        [
            KEY_CONSUME_EFFECT_PARTTERN, KEY_TOPDECK_EFFECT_PARTTERN, KEY_RESERVE_EFFECT_PARTTERN,
            KEY_ACTIVE_WHEN_DRAW_EFFECT_PARTTERN, KEY_CANT_BE_DISCARD_EFFECT_PARTTERN, KEY_FLEE_EFFECT_PARTTERN,
        ];
        return patterns.Count(pattern => pattern.IsMatch(source));
    }

    [UnusedByGame]
    public static string GetAppendByCardType(CardConsumeType type) => type == CardConsumeType.Consume ? KEY_CONSUME_EFFECT : "";

    public static string OnRemoveCardConsumeType(string des, CardConsumeType type) =>
        type == CardConsumeType.Consume ? Remove(des, KEY_CONSUME_EFFECT_PARTTERN) : des;

    /// <summary>Takes a keyword out of a description. A comma stays if it stood between two others.</summary>
    public static string Remove(string des, Regex keyword) =>
        keyword.Replace(des, static match => match.Value is [',' or '、', ..] ? match.Groups[1].Value : "");

    /// <summary>The keyword that a card's description gains with the effect; empty for effects that go without saying.</summary>
    public static string GetAppendByCardType(CardEffect type) => type switch
    {
        CardEffect.TopDeck => KEY_TOPDECK_EFFECT,
        CardEffect.ActiveWhenDraw => KEY_ACTIVE_WHEN_DRAW_EFFECT,
        CardEffect.CantBeDiscarded => KEY_CANT_BE_DISCARD_EFFECT,
        CardEffect.Reserve => KEY_RESERVE_EFFECT,
        CardEffect.Fleeting => KEY_FLEE_EFFECT,
        CardEffect.ActiveWhenDiscard => KEY_OFFERING_EFFECT,
        CardEffect.Conductor => KEY_CONDUCTOR_EFFECT,
        CardEffect.Echo => KEY_ECHO_EFFECT,
        CardEffect.OnPlay => KEY_ON_PLAY,
        _ => "",
    };

    /// <summary>The pattern that is removed from a description together with the effect.</summary>
    public static Regex GetKeyByCardType(CardEffect type) => type switch
    {
        CardEffect.TopDeck => KEY_TOPDECK_EFFECT_PARTTERN,
        CardEffect.ActiveWhenDraw => KEY_ACTIVE_WHEN_DRAW_EFFECT_PARTTERN,
        CardEffect.CantBeDiscarded => KEY_CANT_BE_DISCARD_EFFECT_PARTTERN,
        CardEffect.Reserve => KEY_RESERVE_EFFECT_PARTTERN,
        CardEffect.Fleeting => KEY_FLEE_EFFECT_PARTTERN,
        CardEffect.ActiveWhenDiscard => KEY_OFFERING_EFFECT_PARTTERN,
        CardEffect.Conductor => KEY_CONDUCTOR_EFFECT_PARTTERN,
        _ => EMPTY,
    };

    /// <summary>Every word that "Keyword" explains becomes a style: bold, and linked to its explanation.</summary>
    public static void DefineStyles()
    {
        foreach (string key in Texts.Entries(GameConfig.KEYWORD_LOCALIZE_TABLE))
            if (key.EndsWith(Title, StringComparison.Ordinal))
                StyleSheet.Define(key[..^Title.Length], $"<link={key[..^Title.Length]}><b>", "</b></link>");
    }

    [UnusedByGame]
    public static List<string> GetAllLocalizeKeywordStyle(string sourceKey) => GetAllLocalizeKeywordStyle([sourceKey]);

    /// <summary>The keywords and all words that their explanations lead to, each once.</summary>
    public static List<string> GetAllLocalizeKeywordStyle(IEnumerable<string> sources) => Collect(GameConfig.KEYWORD_LOCALIZE_TABLE, sources);

    /// <summary>The words that one explanation leads to, without itself.</summary>
    [UnusedByGame]
    public static List<string> GetAllLocalizeKeywordStyleByDesKey(string table, string des) => Collect(table, [des])[1..];

    static List<string> Collect(string table, IEnumerable<string> sources)
    {
        List<string> found = [];
        Queue<string> waiting = new(sources);
        for (int i = 0; i < MostDescriptions && waiting.TryDequeue(out string? key); i++)
        {
            if (!found.Contains(key)) found.Add(key);
            string[] linked = [.. LinkedFrom(table, key).Except(found)];
            found.AddRange(linked);
            foreach (string next in linked) waiting.Enqueue(next);
        }
        return found;
    }

    /// <summary>The words that an explanation links to. They are the same in every language, so the search runs only once.</summary>
    static List<string> LinkedFrom(string table, string key)
    {
        if (!CachedLocalizeKey.TryGetValue((table, key), out var linked))
            CachedLocalizeKey[(table, key)] = linked = [.. FindMatches(Texts.Get(table, key + Description))];
        return linked;
    }

    static IEnumerable<string> FindMatches(string description) =>
        from style in reg.Matches(description)
        from link in linkReg.Matches(StyleSheet.All.GetValueOrDefault(style.Groups[1].Value).Opening ?? "")
        select link.Groups[1].Value;
}
