using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>
/// The rules that only enemies bear speak to the player, so they must say who does what: "Gains 1 Gossip for each card you play" reads as the player's gain in
/// languages whose verbs need no subject, and in "If you play a card, it gains 1" the card may gain it.
/// </summary>
public static partial class EnemyRuleCheck
{
    /// <summary>How each language writes "this enemy", in any of its forms.</summary>
    static readonly Dictionary<string, string> ThisEnemy = new()
    {
        [Texts.English] = "this enemy",
        ["de"] = @"diese\w? Gegner",
        ["es"] = "este enemigo",
        ["fr"] = "cet ennemi",
        ["id"] = "musuh ini",
        ["ja-JP"] = "この敵",
        ["ko"] = "이 적",
        ["pl"] = @"\b(ten|tego|temu|tym) wr[oó]g",
        ["pt-PT"] = "[ed]ste inimigo",
        ["ru"] = @"\bэт\w+ враг",
        ["th-TH"] = "ศัตรูตัวนี้",
        ["tr"] = "bu düşman",
        ["vi-VN"] = "kẻ địch này",
        ["zh"] = "这个敌人",
        ["zh-TW"] = "這個敵人",
    };

    public static IEnumerable<string> Run()
    {
        string[] languages = [.. ThisEnemy.Keys.Where(static language => language != Texts.English && ContentFiles.Has($"texts/{language}/Keyword.csv"))];
        WaitingTexts waiting = new();
        foreach (var table in Keys().GroupBy(static entry => entry.Table, static entry => entry.Key))
        {
            var english = Read(Texts.English, table.Key);
            string[] naming = [.. table.Where(key => Names(Texts.English, english.Find(key) ?? ""))];
            foreach (string key in table)
                if (Unclear(key, Joke().Replace(english.Find(key) ?? "", "")) is { } words)
                    yield return $"texts/en/{table.Key}.csv ({key}): who is it in \"{words}\"? Say \"this enemy\"";
            foreach (string language in languages)
            {
                var translated = Read(language, table.Key);
                foreach (string key in naming)
                    if (!waiting.Has(key) && translated.Find(key) is { } text && !Names(language, text))
                        yield return $"texts/{language}/{table.Key}.csv ({key}): English says \"this enemy\", so say \"{ThisEnemy[language]}\"";
            }
        }
    }

    static TextTable Read(string language, string table) => new($"texts/{language}/{table}.csv", static _ => { });

    static bool Names(string language, string text) => Regex.IsMatch(text, ThisEnemy[language], RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    /// <summary>The words of an English rule that leave open who is meant. What monsters say of themselves may be short.</summary>
    static string? Unclear(string key, string text)
    {
        bool isRule = !key.EndsWith("_talk", StringComparison.Ordinal) && text.Contains("you", StringComparison.OrdinalIgnoreCase);
        if (isRule && Bare().Match(text) is { Success: true } verb) return verb.Value.Trim();
        return !Names(Texts.English, text) && Pronoun().Match(text) is { Success: true } pronoun ? pronoun.Value : null;
    }

    /// <summary>What monsters say of themselves, the passives that no hero has, and the keywords of effects that only such monsters bring.</summary>
    static IEnumerable<(string Table, string Key)> Keys()
    {
        var heroic = ConfigController.ConfigCharacter.Records.SelectMany(static hero => hero.lsPassiveData, static (_, passive) => passive.id).ToHashSet();
        var passives = (from monster in ConfigController.ConfigMonsterData.Records
                        from passive in monster.passives
                        where !heroic.Contains(passive)
                        select (Monster: monster.idCharacter, Passive: passive)).ToList();
        var monsters = passives.Select(static pair => pair.Monster).ToHashSet();
        var effects = ConfigController.ConfigBuffData.Records.Select(static buff => (buff.id, buff.keyLocalize))
            .Concat(ConfigController.ConfigPassiveData.Records.Select(static passive => (passive.id, passive.keyLocalize)));
        return
        [
            .. monsters.Select(static monster => ("Character", $"kCharacter_{monster}_talk")),
            .. passives.Select(static pair => ("Character", $"character_passive_{pair.Passive}")).Distinct(),
            .. effects.GroupBy(static effect => effect.keyLocalize).Where(effects => effects.All(effect => monsters.Contains(effect.id / 10)))
                .Select(static effects => ("Keyword", effects.Key + "_kd")),
        ];
    }

    [GeneratedRegex("<i>.*?</i>")]
    private static partial Regex Joke();

    /// <summary>A verb without a subject, at the start of a sentence or after a condition.</summary>
    [GeneratedRegex("(?<=^|[.,:!?] )(begins|deals|draws|gains|grows|heals|hops|lays|loses|plays|removes|spends|takes|waits) ", RegexOptions.IgnoreCase)]
    private static partial Regex Bare();

    /// <summary>After a condition, "it" could be what the condition names.</summary>
    [GeneratedRegex(@"\b(If|On|When|Whenever|With)\b[^.?]*, its?\b")]
    private static partial Regex Pronoun();
}
