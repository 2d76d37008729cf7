using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>Localized texts of cards.</summary>
public static class CardTexts
{
    /// <summary>A variant without a name of its own uses that of the base card.</summary>
    public static string GetName(Int2 id) => Read("name", id);

    public static string Description(Int2 id) => Read("description", id);

    /// <summary>"ATTACK | FIRE".</summary>
    public static string Types(ConfigCardDataRecord record) =>
        Texts.Capitals(string.Join(" | ", record.cardType.Select(static type => Texts.Keyword($"ct_{type.ToString().ToLowerInvariant()}_key"))));

    static string Read(string what, Int2 id)
    {
        string entry = $"{what}_{StringUtility.ToCardKey(id)}", usual = $"{what}_{StringUtility.ToCardKey(new(id.x, 0))}";
        bool isKnown = id.y == 0 || Texts.Find(Texts.Language, GameConfig.CARD_LOCALIZE_TABLE, entry) != null
            || Texts.Find(Texts.English, GameConfig.CARD_LOCALIZE_TABLE, entry) != null;
        return Texts.Card(isKnown ? entry : usual);
    }
}
