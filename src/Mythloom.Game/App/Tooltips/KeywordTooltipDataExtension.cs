using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>
/// Finds the explanations for the links of a text. A link is called "gem_07", "relic_KEY", "cardform_12,1" (a card, shown as a picture) or by its keyword.
/// Links of a single letter only mark a position in the text.
/// </summary>
public static class KeywordTooltipDataExtension
{
    const string Card = "cardform", Gem = "gem", Relic = "relic", FirstTurn = "firstturn", Elite = "elite", NoSpoils = "nospoils",
        LooseGems = "loosegems", SetGems = "setgems", Smith = "smith";

    extension(Label text)
    {
        /// <summary>One entry for each thing that the text links to, in its order.</summary>
        public List<TooltipData> GetTooltipData() => GetTooltipData(text.Links);
    }

    extension(IEnumerable<TooltipData> entries)
    {
        /// <summary>Only the first entry about each thing.</summary>
        public List<TooltipData> WithoutRepetition() =>
            [.. entries.DistinctBy(static entry => entry.type == TooltipData.TooltipType.Card ? entry.content : entry.HeaderText)];
    }

    public static List<TooltipData> GetTooltipData(IEnumerable<TextLink> links) => OfLinks(links.Select(static link => link.Id));

    public static List<TooltipData> OfLinks(IEnumerable<string> ids) => [.. ids.Where(static id => id.Length > 1).Distinct().Select(OfLink)];

    public static string LinkToCard(int id) => $"{Card}_{id}";

    public static string LinkToRelic(string key) => $"{Relic}_{key}";

    /// <summary>To the warning that this character has the first turn.</summary>
    public static string LinkToFirstTurn(int enemy) => $"{FirstTurn}_{enemy}";

    /// <summary>To the warning that the enemy is an elite, with what elites pay if this one does.</summary>
    public static string LinkToElite(bool hasSpoils) => hasSpoils ? Elite : $"{Elite}_{NoSpoils}";

    /// <summary>To the warning that gems are taken at random from the bag or, if it holds too few, broken out of cards.</summary>
    public static string LinkToTakenGems(bool areInBag) => areInBag ? LooseGems : SetGems;

    /// <summary>To the warning that smiths take this price from now on.</summary>
    public static string LinkToSmith(int price) => $"{Smith}_{price}";

    public static TooltipData OfLink(string id) => id.Split('_') switch
    {
        [Card, var card, ..] => new("", Card, card, TooltipData.TooltipType.Card),
        [Gem, var number, ..] => TooltipData.GemTooltipData(int.Parse(number)),
        [Relic, ..] => new(GameConfig.ADVENTURE_LOCALIZE_TABLE, $"{id}_name", $"{id}_des"),
        [Elite] => TooltipData.Plain(Texts.General("elite_monster_title"), Texts.General("elite_monster_des")),
        [Elite, NoSpoils] => TooltipData.Plain(Texts.General("elite_monster_title"), Texts.General("elite_no_spoils_des")),
        [FirstTurn, var enemy] => TooltipData.Plain(CharacterNameLocalizer.GetCharacterNameLocalized(int.Parse(enemy)), Texts.General("strikes_first")),
        [LooseGems] => TooltipData.Plain(Texts.General("beads"), Texts.General("loose_beads_taken")),
        [SetGems] => TooltipData.Plain(Texts.General("beads"), Texts.General("set_beads_taken")),
        [Smith, var price] => TooltipData.Plain(Texts.General("black_smith_title"), Texts.General("smith_takes", int.Parse(price))),
        _ => new(GameConfig.KEYWORD_LOCALIZE_TABLE, $"{id}_kt", $"{id}_kd"),
    };
}
