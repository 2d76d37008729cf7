using Mythloom.Game.Run;

namespace Mythloom.Screens.Run;

/// <summary>What lies around and over the views of a run: its header, and the cover behind which a stage changes.</summary>
public sealed partial class RunUI : Node, IIngameUI
{
    public RunUI() => Fill = true;
}
