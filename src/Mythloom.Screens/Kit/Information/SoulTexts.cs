using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Information;

/// <summary>Explains what souls pay.</summary>
public static class SoulTexts
{
    /// <param name="colour">The colour of the souls.</param>
    /// <param name="converted">What effects make of them, which can be a variant with rewards of its own.</param>
    public static TooltipData RewardsOf(ComboType colour, ComboType converted)
    {
        // A variant has one text for all its levels, which differ in the number of souls.
        var variant = (ComboType)((int)converted / 100 * 100 + (int)converted % 10);
        string key = GameConfig.COMBO_KEY.GetValueOrDefault((int)converted < 100 ? converted : variant) ?? GameConfig.COMBO_KEY[colour];
        return TooltipData.Plain("", Texts.Keyword(key + "_combo_kd", ComboTriggerData.Base.GetValueOrDefault(converted)?.MileStone(0)));
    }

    /// <summary>For the souls of a card. In a battle, the effects on the hero convert them.</summary>
    public static TooltipData RewardsOf(ComboType colour) =>
        RewardsOf(colour, CombatController.Fought?.playerUnit.playerComboManager.GetComboType(colour) ?? colour);
}
