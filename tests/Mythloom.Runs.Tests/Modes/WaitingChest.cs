using Mythloom.Game.Run;

namespace Mythloom.Tests.Modes;

/// <summary>The treasure of a battle, which stays closed.</summary>
sealed class WaitingChest : UnseenRunView
{
    TreasureContainer? _chest;

    public bool IsShown { get; set; }

    public override void ShowChest(TreasureContainer chest) => (_chest, IsShown) = (chest, true);

    public void Leave() => _chest!.OnFinishSelectReward();
}
