using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>
/// Finds the explanations for the links of a text. A link is called "gem_07", "cardform_12,1" (a card, shown as a picture) or by its keyword. Links of a single
/// letter only mark a position in the text.
/// </summary>
public static class KeywordTooltipDataExtension
{
    const string Card = "cardform", Gem = "gem";

    extension(Label text)
    {
        /// <summary>One entry for each thing that the text links to, in its order.</summary>
        public List<TooltipData> GetTooltipData() => GetTooltipData(text.Links);
    }

    public static List<TooltipData> GetTooltipData(IEnumerable<TextLink> links) =>
        [.. links.Select(static link => link.Id).Where(static id => id.Length > 1).Distinct().Select(OfLink)];

    public static TooltipData OfLink(string id) => id.Split('_') switch
    {
        [Card, var card, ..] => new("", Card, card, TooltipData.TooltipType.Card),
        [Gem, var number, ..] => new(GameConfig.ADVENTURE_LOCALIZE_TABLE, $"gem_{number}_name", $"gem_{number}_des"),
        _ => new(GameConfig.KEYWORD_LOCALIZE_TABLE, $"{id}_kt", $"{id}_kd"),
    };
}
