using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Gacha;

/// <summary>Counts the pulls of a banner in the save and decides which are pity pulls. Getting the hero by luck doesn't reset the count.</summary>
/// <param name="pityTime">How often pity may trigger; below 1 for no limit.</param>
/// <param name="pityTrigger">Pulls per pity; below 1 for no pity.</param>
/// <param name="poolCondition">Which heroes a pity pull may give.</param>
public class GachaPityManager(string bannerName, int pityTime, int pityTrigger, Func<int, bool>? poolCondition = null)
{
    public const int NoLimit = -1;

    public string bannerNameCounter { get; } = "pity_counter_" + bannerName;

    public string bannerNamePityTime { get; } = "pity_trigger_time_" + bannerName;

    public int pityTime { get; } = pityTime;

    public int pityTrigger { get; } = pityTrigger;

    public Func<int, bool>? PoolCondition { get; } = poolCondition;

    /// <summary>Whether pity can still be triggered.</summary>
    public bool isEnable => pityTime < 1 || IsEnable(DataAPIController.GetValueCollection(bannerNamePityTime));

    /// <summary>Pulls since the last pity pull, as shown on the banner.</summary>
    public int Progress => pityTrigger < 1 ? 0 : GetCount() % pityTrigger;

    public bool IsEnable(int count) => count < pityTime || pityTime < 1;

    public virtual int Count(int count) => Change(bannerNameCounter, count);

    public virtual int GetCount() => DataAPIController.GetValueCollection(bannerNameCounter);

    public virtual void OnTrigger(GachaResultData result, int rarityIndex)
    {
        Change(bannerNamePityTime, 1);
        Change(bannerNameCounter, -pityTrigger);
    }

    public virtual bool IsPity() => pityTrigger > 0 && isEnable && GetCount() >= pityTrigger;

    protected static int Change(string key, int by) => DataAPIController.ChangeAmountIntData(by, DataPath.PLAYER_DATA_COLLECTION, key, true);
}

/// <summary>For banners without pity. Saves nothing.</summary>
public sealed class NonGachaPityManager() : GachaPityManager("", NoLimit, 0)
{
    public override int Count(int count) => 0;

    public override void OnTrigger(GachaResultData result, int rarityIndex) { }
}

/// <summary>Pity that stays available until heroes of one tier have used up its limit.</summary>
[UnusedByGame]
public sealed class HeroRarityPityManager(string bannerName, int pityTime, int pityTrigger, CharacterTier tier, Func<int, bool>? poolCondition = null)
    : GachaPityManager(bannerName, pityTime, pityTrigger, poolCondition)
{
    public CharacterTier tier { get; } = tier;

    public override void OnTrigger(GachaResultData result, int rarityIndex)
    {
        if (rarityIndex == (int)tier) Change(bannerNamePityTime, 1);
    }
}
