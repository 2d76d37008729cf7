using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Offers a summon of one of the heroes defeated during the loop.</summary>
/// <param name="price">In feathers; 0 if it is free. The caller takes it once the heroes are summoned.</param>
public sealed class SpecialSummonReward(int amount, int price) : IRewardHandler
{
    public static List<int> Pool => EndlessGachaPuller.HeroesAmong(DataAPIController.GetData<List<int>>(DataPath.LIST_DEFEATED_CHARACTER));

    public void OnActive(Action<bool> callback) => IngameUIController.instance.ShowEndlessBanner(callback, amount, Pool, price);
}
