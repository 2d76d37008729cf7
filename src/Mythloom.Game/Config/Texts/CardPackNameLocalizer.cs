namespace Mythloom.Game.Config;

public static class CardPackNameLocalizer
{
    /// <summary>Named by its class, the other packs by their colour.</summary>
    public static string GetPackNameLocalize(int id)
    {
        if (id == 1) return Texts.General("pack_all_name");
        string colour = (id / 100) switch { 1 => "green", 2 => "red", 3 => "blue", 4 => "yellow", _ => "" };
        return Texts.General(LocalizeConfig.KEY_PACK_CURRENCY_NAME,
            id % 10 != 0 ? Texts.Character(LocalizeUtility.GetClassNameEntryTableById(id)) : Texts.General(colour));
    }
}
