using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Game.Server;

/// <summary>The server's answer to a request for a player's save.</summary>
/// <param name="Save">The whole tree as JSON; empty if the account has none.</param>
/// <param name="Time">When it was written; may be empty.</param>
/// <param name="UUID">The account's identity.</param>
public sealed record CloudCopy(string Save, string Time, string UUID)
{
    static readonly JsonSerializerSettings Strict = new()
    {
        NullValueHandling = NullValueHandling.Ignore, ObjectCreationHandling = ObjectCreationHandling.Replace, DateParseHandling = DateParseHandling.None,
    };

    /// <summary>Whether a newer game has written it.</summary>
    public bool IsTooNew => IsNewerSave(Save);

    public static CloudCopy From(string answer)
    {
        var json = new JsonText(answer);
        return new(json["dataUser/dataIngame"], json["dataUser/timeUpdate"], json["UUID"]);
    }

    public static bool IsNewerSave(string save) => VersionOf(new(save)) > DataAPIController.CURRENT_DATA_VERSION;

    /// <summary>Reads a save if it is complete and of a known version; otherwise null. The reader of the local store would skip damaged parts.</summary>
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
