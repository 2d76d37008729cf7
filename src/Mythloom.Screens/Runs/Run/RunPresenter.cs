using Mythloom.Game.Run;

namespace Mythloom.Screens.Run;

/// <summary>Puts what the rules of a run ask before the player.</summary>
sealed partial class RunPresenter(RunScene scene) : IRunView
{
    RunViews Views => scene.Views;

    public void RefreshGodPassives() => scene.Ui.HeaderUIManager.Refresh();
}
