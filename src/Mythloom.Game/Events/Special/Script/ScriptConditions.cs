/*
 * Turns condition text into condition data for StoryReader, which passes it the settings "when",
 * "if" and "else" and the square brackets of answers. Read splits the text at semicolons, and
 * ReadOne matches the words of each piece against patterns from top to bottom. Numbers, names and
 * ids go through ScriptWords. A piece that fits no pattern, or holds an invalid word, throws a
 * FormatException, and then the whole text gives no conditions.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using static Mythloom.Game.Events.ScriptWords;
using Kind = Mythloom.Game.Config.WorldConditionType;

namespace Mythloom.Game.Events;

/// <summary>Reads the conditions of a story's file.</summary>
static class ScriptConditions
{
    /// <summary>In the order of <see cref="ComparerOperation"/>. Reading the list backwards gives the operator for swapped operands.</summary>
    static readonly string[] Comparisons = ["<", "<=", "=", ">=", ">"];

    /// <summary>
    /// Empty text gives an empty list, because Parts drops empty pieces. An answer without brackets
    /// relies on this. "male; same map" gives two conditions.
    /// </summary>
    public static List<SpecialEventConditionData> Read(string text) => [.. Parts(text, ';').Select(ReadOne)];

    /// <summary>
    /// The first fitting pattern wins, so special forms must stand above general ones: "fighting
    /// race" comes before "fighting" with an enemy, or "race" would be read as a character number.
    /// Likewise, the pattern for any key, sign and value stands last. "not holds" has the same kind
    /// as "holds" and differs only by the argument 0.
    /// </summary>
    static SpecialEventConditionData ReadOne(string text) => Words(text) switch
    {
        ["hero", _, ..] words => new(Kind.PlayingCharacter, [.. words[1..].Select(Character)]),
        ["not", "hero", _, ..] words => new(Kind.NotPlayingCharacter, [.. words[2..].Select(Character)]),
        ["due"] => new(Kind.StoryDue, []),
        ["male"] => new(Kind.PlayingMaleCharacter, []),
        ["class", _, ..] words => new(Kind.PlayingClass, [.. words[1..].Select(Number)]),
        ["card", var card] => new(Kind.CardInDeck, [Card(card).x]),
        ["holds", var relic] => new(Kind.HoldingWorldItem, []) { Key = Relic(relic) },
        ["not", "holds", var relic] => new(Kind.HoldingWorldItem, [0]) { Key = Relic(relic) },
        ["gems", ">=", var count] => new(Kind.AllGemHas, [Count(count)]),
        ["coins" or "gold", var sign, var value] words => new(Kind.CheckCurrency, [(int)Currency(words[0]), Number(value), Comparison(sign)]),
        ["map", var map] => new(Kind.CurrentMap, [Map(map)]),
        ["depth", "<=", var depth] => new(Kind.MapDepth, [Number(depth)]),
        ["enemy", "ahead", var enemy] => new(Kind.EnemyAvailable, [Character(enemy)]),
        ["race", "ahead", var race] => new(Kind.CharacterRaceAvailable, [(int)Named<CharacterRace>(race)]),
        ["item", "ahead", var item] => new(Kind.ItemAvailable, [QuestItem(item)]),
        ["item", "near", var item, var range] => new(Kind.WorldItemInRange, [QuestItem(item), Number(range)]),
        ["same", "map"] => new(Kind.StayInMap, []),
        ["stage", "ends", .. var digits] => new(Kind.StageMod10Equal, [.. digits.Select(Number)]),
        ["stage", "not", "ends", .. var digits] => new(Kind.StageMod10, [.. digits.Select(Number)]),
        ["every", var count, "stages"] => new(Kind.EveryNumberOfStage, [Count(count)]),
        ["best", "stage", ">=", var stage] => new(Kind.HighestEndlessStage, [Number(stage)]),
        ["campaign", var map, "done"] => new(Kind.CampaignMapFinish, [Number(map)]),
        ["passed", "merchant", ">=", var count] => new(Kind.PassFakeMerchant, [Count(count)]),
        ["fighting", "race", .. var races] => new(Kind.FightingCharacterRace, [.. races.Select(race => (int)Named<CharacterRace>(race))]),
        ["fighting", var enemy] => new(Kind.FightingCharacter, [Character(enemy)]),
        // This condition has the number on the left side.
        [var key, var sign, var value] when Enum.IsDefined(typeof(WorldInfoKey), key) =>
            new(Kind.WorldInfoCacheDataCompare, [Number(value), (int)Named<WorldInfoKey>(key), Comparisons.Length - 1 - Comparison(sign)]),
        _ => throw new FormatException($"\"{text}\" is no condition"),
    };

    /// <summary>
    /// Gives the position in the list, so "coins &gt;= 50" stores 3. For a WorldInfoKey the sign is
    /// mirrored: "KEY &gt;= 5" becomes 5, KEY and 4 - 3 = 1, which reads 5 &lt;= KEY.
    /// </summary>
    static int Comparison(string sign) =>
        Array.IndexOf(Comparisons, sign) is >= 0 and var index ? index : throw new FormatException($"\"{sign}\" is no comparison");
}
