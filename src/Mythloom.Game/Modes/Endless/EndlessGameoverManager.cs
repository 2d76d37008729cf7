namespace Mythloom.Game.Modes;

/// <summary>Passes the summary of a finished run to the overview. Its rewards are already given.</summary>
public sealed class EndlessGameoverManager : EndlessState, IStateWith<EndlessModeOverViewData>
{
    /// <summary>A run that was saved as lost ends now.</summary>
    public override void OnEnter() => parent.OnLose();

    public void OnEnter(EndlessModeOverViewData summary)
    {
        Ui.HideHeader();
        Ui.ShowRelicNConsumeButton(false);
        parent.ShowOverview(summary);
    }
}
