namespace Mythloom.Screens.Expeditions;

public sealed class AutoModeEndRunRewardContainer : Node
{
    public void OnShow(int diff, List<int> pool) { }

    public void OnBack() { }
}
