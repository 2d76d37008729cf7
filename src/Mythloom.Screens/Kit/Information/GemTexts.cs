using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

static class GemTexts
{
    /// <summary>During a run with the numbers that the shares come to for its hero.</summary>
    public static string Describe(int id)
    {
        string entry = LocalizeUtility.GetGemDescriptionEntryTableById(id);
        return Texts.Written(GameConfig.ADVENTURE_LOCALIZE_TABLE, entry) is { } rules
                && ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(id) is { } gem
            ? CardNumbers.FillForHero(rules, gem)
            : Texts.Adventure(entry);
    }
}
