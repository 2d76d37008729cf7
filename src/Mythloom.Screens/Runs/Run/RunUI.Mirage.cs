/*
 * Shows the goal of a mirage in a counter that joins the header on first use and is then updated
 * in place.
 */
using Mythloom.Game.Config;

namespace Mythloom.Screens.Run;

// The counter for the goal of a mirage.
public sealed partial class RunUI
{
    MirageInGameView? _mirageGoal;

    public void ShowMirageGoal(BattleGoal goal, int count, bool isFinished)
    {
        _mirageGoal ??= HeaderUIManager.Add(new MirageInGameView { Anchor = Anchor.TopRight, Place = HeaderUIManager.currentStageProgressBar.Place });
        _mirageGoal.ShowQuestView(goal.Type, isFinished, goal.Value, count);
    }

    /// <summary>
    /// Does nothing if no goal has been shown yet.
    /// </summary>
    public void HideMirageGoal() => _mirageGoal?.HideCounterView();
}
