namespace Mythloom.Game.Modes;

/// <summary>The run is over and paid; its summary goes to the overview.</summary>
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
