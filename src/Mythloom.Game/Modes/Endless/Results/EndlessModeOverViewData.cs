using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The summary of a finished endless run. All rewards in it are already given.</summary>
/// <param name="passiveSelecting">The blessings of gods.</param>
/// <param name="stage">Where the run ended. Without a victory, skipped stages are left out.</param>
/// <param name="goldKeep">The rate that is named beside the gold.</param>
/// <param name="leftoverInventory">Carried items that were not used, the energy that came back, and rewards of the loop that were not shown yet.</param>
/// <param name="scenery">The place at which the run ended.</param>
public sealed record EndlessModeOverViewData(
    GameEndResult gameResult, int characterID, int[] classSelecting, int[] passiveSelecting, int stage, int gold, float goldKeep, int gem, float gemKeep,
    int monster, int eliteMonster, int bossMonster, List<Item> leftoverInventory, List<EndlessSummaryCardInfo> deckInfo, string scenery)
    : ViewParam<EndlessModeOverViewData>(ViewIndex.EndlessModeOverView);

/// <summary>Equal cards of a deck with their number.</summary>
public readonly record struct EndlessSummaryCardInfo(CardInHandData data, int quantity);
