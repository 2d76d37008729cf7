using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

static class GemTexts
{
    /// <summary>During a run with the numbers that the shares come to for its hero.</summary>
    public static (string Rules, IReadOnlyList<TooltipData> Sources) Describe(int id)
    {
        string entry = LocalizeUtility.GetGemDescriptionEntryTableById(id);
        return ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(id) is { } gem ? CardNumbers.FillForHero(entry, gem) : (Texts.Adventure(entry), []);
    }
}
