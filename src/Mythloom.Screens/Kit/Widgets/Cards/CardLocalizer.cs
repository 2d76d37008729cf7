using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>Localized texts of cards.</summary>
public static class CardLocalizer
{
    /// <summary>A variant without a name of its own uses that of the base card.</summary>
    public static string GetName(Int2 id) => Texts.Card(EntryOf("name", id));

    /// <summary>The rules as they are written, with the names of their numbers; <see cref="CardNumbers"/> fills these in.</summary>
    public static string Description(Int2 id) => Texts.Written(GameConfig.CARD_LOCALIZE_TABLE, EntryOf("description", id)) ?? "";

    /// <summary>"ATTACK | FIRE".</summary>
    public static string Types(ConfigCardDataRecord record) =>
        Texts.Capitals(string.Join(" | ", record.cardType.Select(static type => Texts.Keyword($"ct_{type.ToString().ToLowerInvariant()}_key"))));

    static string EntryOf(string what, Int2 id)
    {
        string entry = $"{what}_{StringUtility.ToCardKey(id)}";
        return id.y == 0 || Texts.Written(GameConfig.CARD_LOCALIZE_TABLE, entry) is not null ? entry : $"{what}_{StringUtility.ToCardKey(new(id.x, 0))}";
    }
}
