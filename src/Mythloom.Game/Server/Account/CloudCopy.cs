using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Game.Server;

/// <summary>What the server answers when it is asked for a player's save.</summary>
/// <param name="Save">The whole tree as JSON; empty if the account has none.</param>
/// <param name="Time">When it was written; may be empty.</param>
/// <param name="UUID">The account's identity.</param>
public sealed record CloudCopy(string Save, string Time, string UUID)
{
    static readonly JsonSerializerSettings Strict = new()
    {
        NullValueHandling = NullValueHandling.Ignore, ObjectCreationHandling = ObjectCreationHandling.Replace, DateParseHandling = DateParseHandling.None,
    };

    /// <summary>A newer game has written it.</summary>
    public bool IsTooNew => IsNewerSave(Save);

    public static CloudCopy From(string answer)
    {
        var json = new JsonText(answer);
        return new(json["dataUser/dataIngame"], json["dataUser/timeUpdate"], json["UUID"]);
    }

    public static bool IsNewerSave(string save) => VersionOf(new(save)) > DataAPIController.CURRENT_DATA_VERSION;

    /// <summary>The tree of a save that is whole and of a known version, else none. The store's own reader would skip what is damaged.</summary>
    public static PlayerData? Read(string save)
    {
        var json = new JsonText(save);
        if (VersionOf(json) is not (>= 0 and <= DataAPIController.CURRENT_DATA_VERSION and int version)) return null;
        if (json[nameof(PlayerData.playerInfo)] == "" || json[nameof(PlayerData.playerInventory)] == "") return null;
        try
        {
            var tree = (BaseData)JsonConvert.DeserializeObject(save, version == 0 ? typeof(PlayerDataV0) : typeof(PlayerData), Strict)!;
            return tree as PlayerData ?? new PlayerData(tree);
        }
        catch (Exception failure)
        {
            Log.Warning($"The cloud save is damaged: {failure.Message}");
            return null;
        }
    }

    static int? VersionOf(JsonText save) => int.TryParse(save[nameof(PlayerData.DataVersionFix)], out int version) ? version : null;
}
