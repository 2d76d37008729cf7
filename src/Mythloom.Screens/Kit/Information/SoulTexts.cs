using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Information;

/// <summary>Explains what souls pay.</summary>
public static class SoulTexts
{
    /// <summary>In a battle, the effects on the hero convert souls, and change how many a reward takes.</summary>
    public static TooltipData RewardsOf(ComboType colour)
    {
        var souls = CombatController.Fought?.playerUnit.playerComboManager;
        var converted = souls?.GetComboType(colour) ?? colour;
        // A variant has one text for all its levels, which differ in the number of souls.
        var variant = (ComboType)((int)converted / 100 * 100 + (int)converted % 10);
        string key = GameConfig.COMBO_KEY.GetValueOrDefault((int)converted < 100 ? converted : variant) ?? GameConfig.COMBO_KEY[colour];
        var marks = souls is null ? ComboTriggerData.Base.GetValueOrDefault(converted) : souls.MarksOf(converted);
        return TooltipData.Plain("", Texts.Keyword(key + "_combo_kd", marks?.MileStone(0), marks?.MileStone(1)));
    }

    /// <summary>The text of an effect that changes what souls pay, with how many the rewards take in this battle: other effects can lower that.</summary>
    /// <param name="written">It names the first reward {0} or {souls2001.milestone}, the second {souls2002.milestone}.</param>
    public static string WithMarksOfBattle(string written, IEffectLocalizeData data, IUnit bearer)
    {
        if (data is not ConfigBuffDataRecord { buffType: BuffType.ComboConvertBuff, parameter: [_, var variant, ..] }
            || (bearer as PlayerUnit)?.playerComboManager.MarksOf((ComboType)variant) is not { } marks) return written;
        return Texts.Quote(Texts.Fill(written, marks.MileStone(0)), name => name.EndsWith("1.milestone", StringComparison.Ordinal) ? marks.MileStone(0)
            : name.EndsWith("2.milestone", StringComparison.Ordinal) ? marks.MileStone(1) : null);
    }
}
