namespace Mythloom.Game.Modes;

/// <summary>Passes the summary of a finished run to the overview. Its rewards are already given.</summary>
public sealed class EndlessGameoverManager : EndlessState
{
    public override void OnEnter(object[] data)
    {
        if (data is not [EndlessModeOverViewData summary])
        {
            parent.OnLose();
            return;
        }
        Ui.HideHeader();
        Ui.ShowRelicNConsumeButton(false);
        parent.ShowOverview(summary);
    }
}
