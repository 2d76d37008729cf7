using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Newtonsoft.Json;

namespace Mythloom.Game.Server;

/// <summary>The reasons for which the server refuses a code.</summary>
public enum GiftCodeCodeReturn
{
    GIFT_CODE_NOT_EXIST = 101, GIFT_CODE_CLAIMED = 102, GIFT_CODE_EXPIRED = 103, GIFT_CODE_REACH_LIMIT_CLAIM = 104, GIFT_CODE_OLD = 105,
    GIFT_CODE_CONFLICT = 106, FILE_BACKUP_NOT_FOUND = 107, WRONG_FILE_BACKUP = 108, GIFT_CODE_CAN_NOT_REQUEST = 423,
}

/// <summary>Redeems gift codes, which grant items, and backup codes, which restore a whole save.</summary>
public static class GiftCodes
{
    public const int CURRENT_GIFT_CODE_VERSION = 4;

    /// <summary>A larger amount is a mistake of the server.</summary>
    const int MostOfAnItem = 1_000_000;

    public static string Normalize(string typed) => typed.Replace(" ", "").ToUpperInvariant();

    /// <summary>Redeems the code and shows the player the result.</summary>
    /// <param name="used">Runs when the rewards of a gift code are granted.</param>
    public static void Claim(string typed, Action used)
    {
        if (!HTTPControl.Instance.IsInternetConnected)
        {
            Message.Warn("need_internet");
            return;
        }
        string code = Normalize(typed);
        bool isBackup = code.Contains("BACKUP-");
        Message.ShowLoading();
        ServerManager.instance.ClaimGiftCode(code, CURRENT_GIFT_CODE_VERSION, answer =>
        {
            Message.HideLoading();
            if (answer is null)
            {
                if (!isBackup && ServerManager.instance.IsNotAnonymous) ServerManager.SignOutCurrentPlatform();
            }
            else if (answer.error == HTTPControl.GeneralError) Message.Warn("server_no_answer");
            else if (answer.error != "") ShowGiftCodeLog((GiftCodeCodeReturn)(int.TryParse(answer.error, out int number) ? number : 0));
            else OutsideBattle(() => Accept(code, isBackup, new(answer.value), used));
        }, isBackup);
    }

    public static void ShowGiftCodeLog(GiftCodeCodeReturn code)
    {
        if (code == GiftCodeCodeReturn.GIFT_CODE_CAN_NOT_REQUEST) return;
        Message.Warn(code switch
        {
            GiftCodeCodeReturn.GIFT_CODE_NOT_EXIST => "giftcode_not_exist",
            GiftCodeCodeReturn.GIFT_CODE_CLAIMED => "giftcode_claimed",
            GiftCodeCodeReturn.GIFT_CODE_REACH_LIMIT_CLAIM => "giftcode_reach_limit_claim",
            GiftCodeCodeReturn.GIFT_CODE_OLD => "version_gift_code_old",
            GiftCodeCodeReturn.GIFT_CODE_CONFLICT => "giftcode_claimed_failed",
            GiftCodeCodeReturn.FILE_BACKUP_NOT_FOUND => "file_backup_not_found",
            GiftCodeCodeReturn.WRONG_FILE_BACKUP => "backup_file_with_wrong_user",
            _ => "giftcode_expired",
        });
    }

    /// <summary>Waits for the end of a battle, because a late answer could arrive during one, and a lost battle would undo the rewards.</summary>
    static void OutsideBattle(Action action) => ServerManager.instance.WaitingDoAction(static () => !DataAPIController.IsUsingTemporaryData, action);

    static void Accept(string code, bool isBackup, JsonText answer, Action used)
    {
        ServerAPI.AdoptUUID(answer["UUID"]);
        if (answer["dataInGame"] is { Length: > 0 } save) Restore(save, answer["timeUpdate"]);
        else if (isBackup) ShowGiftCodeLog(GiftCodeCodeReturn.FILE_BACKUP_NOT_FOUND);
        // Read before the code is recorded, because a newer version may know a gift that this one does not.
        else if (ReadRewards(answer["rewardData"]) is not { } rewards) ShowGiftCodeLog(GiftCodeCodeReturn.GIFT_CODE_CONFLICT);
        else if (bool.TryParse(answer["isSaveInData"], out bool isRecorded) && isRecorded && !TryRecord(code))
            ShowGiftCodeLog(GiftCodeCodeReturn.GIFT_CODE_CLAIMED);
        else
        {
            if (rewards.Count > 0) Grant(rewards);
            used();
        }
    }

    static void Restore(string save, string time)
    {
        if (CloudCopy.IsNewerSave(save)) Message.Notice(ServerManager.UpgradeNeeded);
        else ServerManager.instance.SetDataPlayer(save, time, static isLoaded =>
        {
            if (isLoaded) Message.Notice("load_data_success");
            else Message.Warn("cloud_load_failed");
        });
    }

    static bool TryRecord(string code)
    {
        if (DataAPIController.GetData<List<string>>(DataPath.GIFT_CODE_CLAIM).Contains(code)) return false;
        DataAPIController.AddToList(code, DataPath.GIFT_CODE_CLAIM, isAllowDupElement: false);
        return true;
    }

    /// <summary>Each text of the array is a product of the catalogue or an item. Null if one of them is neither.</summary>
    static List<Item>? ReadRewards(string array)
    {
        List<Item> rewards = [];
        try
        {
            foreach (string text in JsonConvert.DeserializeObject<string[]>(array) ?? throw new FormatException("There are no rewards."))
            {
                if (!text.Contains('~') && ConfigController.ConfigIAP.TryGetRecordByKeySearch(text, out var product)) rewards.AddRange(product.rewardItems);
                else rewards.Add(Item.FromString(text));
            }
        }
        catch (Exception failure)
        {
            Log.Warning($"The rewards of a gift code cannot be read: {failure.Message}");
            return null;
        }
        rewards.RemoveAll(item => item.itemType == ItemType.Check);
        return rewards.TrueForAll(static item => Item.IsKnown(item) && IsGift(item)) ? rewards : null;
    }

    /// <summary>Items turn a negative amount into 0. Heroes and skins need none.</summary>
    static bool IsGift(Item item) => item.amount is > 0 and <= MostOfAnItem || item.itemType is ItemType.Hero or ItemType.CharacterSkin;

    /// <summary>The code is now used up on the server, so the items are written to disk before the upload begins, which then includes them.</summary>
    static void Grant(List<Item> rewards)
    {
        var (items, results) = ItemCollectionExtensions.FullConvertThenAdd(rewards);
        items.Sort(Item.SortItemByType);
        var shown = new RewardPopupParam(items, results);
        DataInventoryAPI.AddItems(items);
        ViewController.RefreshHeroCollection();
        DataAPIController.SaveIntoDeviceIfDirty();
        GameManager.OnUploadDataUserToServer(isNotCoutSaveTime: true, isForceSave: false, isShowPopup: false);
        // Without waiting for the upload, which may never answer.
        PopupController.instance.HidePopup(PopupIndex.SettingPopup);
        PopupController.instance.ShowPopup(shown);
    }
}
