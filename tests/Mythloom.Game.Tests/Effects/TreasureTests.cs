using Mythloom.Game.Combat;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Effects;

public sealed class TreasureTests : IDisposable
{
    readonly Table _table = new();
    readonly IBattleRun _before = BattleHost.Run;

    public void Dispose()
    {
        BattleHost.Run = _before;
        _table.Dispose();
    }

    [Fact]
    public void Effects_add_to_what_the_battle_pays_but_only_so_many_of_some_things_in_a_run()
    {
        BattleHost.Run = new FurCounter();
        foreach (string step in new[] { "1,117,1~1~50", "1,117,6~20~3", "1,117,6~20~3", "1,117,6~20~3" })
            _table.Hero.OnExecuted(null, new(step), default, default, 1, 1);

        Assert.Equal([Item.Currency(1, 50), Item.Consumable(20, 3), Item.Consumable(20, 1)],
            DataAPIController.GetData<List<Item>>(DataPath.COMBAT_REWARD + "/listItemRewards"));
        Assert.Equal(4, DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, "fur"));
    }

    sealed class FurCounter : PlainRun
    {
        public override string GetUniqueKey(UsableConsumableItemType itemType) => "fur";

        public override int GetMaxUsabbleItemStackGainableByEffect(string key) => 4;
    }
}
