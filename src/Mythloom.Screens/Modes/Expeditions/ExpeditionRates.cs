/*
 * Turns a difficulty into a localised text with the base success rate and the bonuses for hero and
 * difficulty, each held against its own limit. Breakdown composes that text, and OnClickHelp puts
 * it in front of six configured shares to fill the help popup. Shares are fractions that Percent
 * converts for display.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>Describes the components of an expedition's chance of success.</summary>
public static class ExpeditionRates
{
    extension(ConfigAutomodeGeneral rates)
    {
        public void OnClickHelp(int diff)
        {
            float[] shares =
                [rates.percentByGodCleared, rates.deltaPercentByDiffLevel, rates.deltaPercentByDiffGroup, rates.capNX, rates.capDiffLevel, rates.capDiffGroup];
            // Position matters: the breakdown is value 0 and the shares follow as 1 to 6 in the
            // order of the array above.
            object[] values = [Breakdown(diff, isExplained: true), .. shares.Select(Percent)];
            PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("auto_mode_rate_info", values));
        }
    }

    /// <param name="isExplained">Shows a bonus above its limit in full followed by the limit, instead of the limit alone.</param>
    public static string Breakdown(int diff, bool isExplained)
    {
        var rates = ConfigController.ConfigAutomodeGeneral;
        // The API returns the difficulty bonus first, whereas the text below takes the hero bonus
        // first.
        var (byDiff, byHero) = AutoModeDataAPI.GetBonusRate(diff);
        return LocalizeUtility.GetFormatedCacheLocalizeString("auto_mode_run_rate_des", AutoModeDataAPI.DifficultyOf(diff).autoModeSuccessRate,
            Capped(byHero, rates.capNX), Capped(byDiff, rates.CapByDiff));

        // With a limit of .2, a bonus of .2 is shown plainly as 20%. A bonus of .25 becomes a
        // tinted 25% followed by the limit of 20% if explained, otherwise just a tinted 20%.
        string Capped(float bonus, float cap) => bonus <= cap ? Percent(bonus)
            : isExplained ? Texts.Compose($"{Tinted.Text(Percent(bonus), Colour.Unaffordable)} ({Texts.General("rate_capped", Percent(cap))})")
            : Tinted.Text(Percent(cap), Colour.Unaffordable);
    }

    /// <summary>
    /// The % in the format multiplies by 100 and the single 0 drops decimals, so .153 gives 15%.
    /// </summary>
    static string Percent(float share) => Texts.Compose($"{share:0%}");
}
