using Mythloom.Game.Config;
using Mythloom.Game.Run;

namespace Mythloom.Game.Modes;

/// <summary>The money and the monsters of a simulated loop, which has no record in the save.</summary>
public sealed class AutoModeCurrencyRewardManager(bool isBonus) : CurrencyRewardManager(isBonus)
{
    ConfigMonsterCollectionRecord _currentMonsterRecord = null!;
    int _stage;

    protected override int RewardStage => _stage;

    public void SetMap(ConfigMapRecord record)
    {
        currentMapRecord = record;
        int collection = ConfigController.ConfigMapPools.GetRecordByKeySearch(record.id)!.idMonsterCollection;
        _currentMonsterRecord = ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(collection)!;
    }

    /// <summary>The part of a battle's money that is kept after the run.</summary>
    public List<Item> CollectReward(EnemyTier enemyTier, int stage)
    {
        _stage = stage;
        List<Item> rewards = [];
        foreach (var (type, amount) in GetReward(enemyTier, stage))
            if (type is CurrencyType.Gold or CurrencyType.Diamonds) rewards.Add(Item.Currency(type, amount));
        if (GetClassCurrencyReward(enemyTier, stage) is (not 0 and var idClass, not 0 and var coins)) rewards.Add(new(ItemType.ClassCurrency, idClass, coins));
        return rewards;
    }

    /// <summary>The character of a monster of this tier on the current map.</summary>
    public int GetMonster(EnemyTier tier)
    {
        var monsters = tier switch
        {
            EnemyTier.Monster => _currentMonsterRecord.normalMonsterCollection,
            EnemyTier.EliteMonster => _currentMonsterRecord.eliteMonsterCollection,
            _ => _currentMonsterRecord.bossCollection,
        };
        int id = RandomFromWeight<int>.GetRandomIndexFromListRate(monsters, static monster => monster.weight, at => monsters[at].id);
        return ConfigController.ConfigMonsterData.GetRecordByKeySearch(id)?.idCharacter ?? 0;
    }
}
