using System.Text.Json.Nodes;

namespace Mythloom.LocalServer;

/// <summary>One player on the server.</summary>
public sealed class Account
{
    public string UUID { get; } = Guid.NewGuid().ToString("N").ToUpperInvariant();

    /// <summary>None for an anonymous account.</summary>
    public string? UserId { get; set; }

    /// <summary>"timeUpdate" and "dataIngame", as the game sent them.</summary>
    public JsonObject Data { get; private set; } = [];

    /// <summary>The data that the last backup upload replaced.</summary>
    public JsonObject? Backup { get; private set; }

    public void Store(JsonObject request)
    {
        if (request["dataUser"]?.DeepClone() is not JsonObject data || data["dataIngame"] is not JsonObject save)
            throw new FormatException("There is no save.");
        if ((bool?)request["isBackup"] == true && Data.Count > 0) Backup = Data;
        save["UUID"] = UUID;
        Data = data;
    }
}
