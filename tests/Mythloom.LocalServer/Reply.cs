using System.Text.Json;

namespace Mythloom.LocalServer;

/// <summary>What the server sends back.</summary>
public sealed record Reply(int Status, string Body)
{
    /// <summary>The connection breaks before the body is complete.</summary>
    public bool IsCut { get; init; }

    /// <summary>The request is never answered.</summary>
    public bool IsWithheld { get; init; }

    public static Reply Ok(object value) => new(200, JsonSerializer.Serialize(value));

    /// <summary>The game reads the number from the body.</summary>
    public static Reply Refuse(int reason) => new(400, $"{reason}");
}
