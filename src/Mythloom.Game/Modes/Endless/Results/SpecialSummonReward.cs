using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>Offers a summon of one of the heroes defeated during the loop.</summary>
public sealed class SpecialSummonReward(int amount) : IRewardHandler
{
    public static List<int> Pool => EndlessGachaPuller.HeroesAmong(DataAPIController.GetData<List<int>>(DataPath.LIST_DEFEATED_CHARACTER));

    public void OnActive(Action<bool> callback) => IngameUIController.instance.ShowEndlessBanner(callback, amount, Pool);
}
