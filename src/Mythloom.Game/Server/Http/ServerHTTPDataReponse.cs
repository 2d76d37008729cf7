namespace Mythloom.Game.Server;

/// <summary>An answer of the server. It is successful if there is no error.</summary>
/// <param name="error">The error of the server, or the reason for a missing answer.</param>
/// <param name="value">The text of a successful answer.</param>
/// <param name="code">Its status; 0 without an answer.</param>
public sealed record ServerHTTPDataReponse(string error, string value, int code);
