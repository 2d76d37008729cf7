using System.Globalization;
using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    /// <summary>The maps of the first version had keys of seven letters and their id.</summary>
    const int MapPrefixLength = 7;

    public PlayerData() { }

    /// <summary>
    /// Converts a save of the first version to the current one. Runs in progress and the progress in the endless mode are dropped; heroes, shards, currencies
    /// and the maps reached are kept. Anything still missing is created by the check that every loaded save gets.
    /// </summary>
    public PlayerData(BaseData older)
    {
        var first = (PlayerDataV0)older;
        playerInfo = first.playerInfo;
        playerInfo.achievementData = new();
        playerGachaInfomation = first.playerGachaInfomation;
        playerInventory.currencyData = first.playerInventory.currencyData;
        playerInventory.heroShardDatas = first.playerInventory.heroShardDatas;
        foreach (var (key, level) in first.playerInventory.heroDatas)
        {
            if (!int.TryParse(StringUtility.GetKey(key), CultureInfo.InvariantCulture, out int id)) continue;
            playerInventory.heroDatas[key] = new()
            {
                id = id,
                equipedSkin = id,
                level = level,
                equippedSkillTreeDatas = SkillTreeData.OfNewHero(),
                spentSkillPoint = SkillTreeData.DEFAULT_SKILL_POINT_FREE,
            };
        }
        foreach (var (key, map) in first.campaignData.campaignMapDatas)
        {
            if (key.Length <= MapPrefixLength || !int.TryParse(key[MapPrefixLength..], CultureInfo.InvariantCulture, out int id)) continue;
            var row = ConfigController.ConfigCampaignMap.GetRecordByKeySearch(id);
            campaignData.campaignMapDatas[StringUtility.ToKey(id)] = new()
            {
                isUnlocked = map.isUnlocked,
                questCompleted = new bool[row?.listQuest.Count ?? 0],
                rewardCompleted = new bool[row?.listReward.Count ?? 0],
            };
        }
    }
}
