using System.Text.Json.Nodes;

namespace Mythloom.LocalServer;

/// <summary>What the server knows, and its thirteen endpoints.</summary>
public sealed class Accounts
{
    const int NoData = 404, NoSuchCode = 101, OldVersion = 105, NoBackup = 107, ForeignBackup = 108, GiftCodeVersion = 4;
    const string BackupPrefix = "BACKUP-";

    public List<Account> All { get; } = [];

    /// <summary>The reward texts of each code.</summary>
    public Dictionary<string, string[]> Gifts { get; } = [];

    public Reply Answer(string path, JsonObject request)
    {
        string? userId = (string?)request["userId"], uuid = (string?)request["uuid"];
        var anonymous = All.Find(account => account.UserId is null && account.UUID == uuid);
        var known = userId is null ? anonymous : All.Find(account => account.UserId == userId);
        return path switch
        {
            "report" or "suggestion" => Reply.Ok(new { }),
            "data-user/create-data-anonymous-user" => Store(new(), null, request),
            "data-user/save-data-user" => Store(known ?? new(), userId, request),
            "data-user/convert-anonymous-user-to-permanent-user" => Store(known ?? anonymous ?? new(), userId, request),
            "data-user/delete-user-data" => Delete(known),
            "data-user/delete-data-anonymous-user" => Delete(anonymous),
            "data-user/claim-gift-code" => Claim(known, request),
            "authen/authen" when request["dataUser"]?["dataIngame"] != null => Store(known ?? new(), userId, request),
            "authen/authen" or "data-user/check-user-exist" or "data-user/check-uuid" => known is null ? Reply.Refuse(NoData) : Describe(known),
            "data-user/get-data-user-by-path" => Walk(known, Steps(request)) is { } value ? Reply.Ok(value) : Reply.Refuse(NoData),
            "data-user/save-data-user-by-path" => StoreByPath(known, request),
            _ => new(404, "No such endpoint"),
        };
    }

    /// <summary>The token is never asked for again.</summary>
    static Reply Describe(Account account) => Reply.Ok(new { account.UUID, accesstoken = $"token-{Guid.NewGuid():N}", dataUser = account.Data });

    static string[] Steps(JsonObject request) => ((string?)request["dataPath"] ?? "").Split('/');

    static JsonNode? Walk(Account? account, string[] steps) => steps.Aggregate(account?.Data["dataIngame"], (node, name) => (node as JsonObject)?[name]);

    static Reply StoreByPath(Account? account, JsonObject request)
    {
        string[] steps = Steps(request);
        if (Walk(account, steps[..^1]) is not JsonObject parent) return Reply.Refuse(NoData);
        (parent[steps[^1]], account!.Data["timeUpdate"]) = (request["dataSave"]?.DeepClone(), (string?)request["timeUpdate"]);
        return Reply.Ok(new { });
    }

    Reply Store(Account account, string? userId, JsonObject request)
    {
        account.Store(request);
        account.UserId = userId;
        if (!All.Contains(account)) All.Add(account);
        return Describe(account);
    }

    Reply Delete(Account? account)
    {
        if (account != null) All.Remove(account);
        return Reply.Ok(new { });
    }

    Reply Claim(Account? account, JsonObject request)
    {
        string code = (string?)request["code"] ?? "";
        if ((int?)request["userGiftCodeVersion"] != GiftCodeVersion) return Reply.Refuse(OldVersion);
        if (code.StartsWith(BackupPrefix, StringComparison.Ordinal))
        {
            if (All.Find(owner => BackupPrefix + owner.UUID == code) is not { Backup: { } backup } owner) return Reply.Refuse(NoBackup);
            if (owner != account) return Reply.Refuse(ForeignBackup);
            return Reply.Ok(new { owner.UUID, dataInGame = backup["dataIngame"]!.ToJsonString(), timeUpdate = (string?)backup["timeUpdate"] });
        }
        if (!Gifts.TryGetValue(code, out string[]? rewardData)) return Reply.Refuse(NoSuchCode);
        // Also for a repeated claim, because the first answer may have been lost. The save remembers its codes, and pays each only once.
        return Reply.Ok(new { account?.UUID, isSaveInData = true, rewardData });
    }
}
