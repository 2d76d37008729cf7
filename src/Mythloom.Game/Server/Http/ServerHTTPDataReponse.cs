namespace Mythloom.Game.Server;

/// <summary>One answer of the server. It is good when there is no error.</summary>
/// <param name="error">What the server refused with, or why there was no answer.</param>
/// <param name="value">Its text otherwise.</param>
/// <param name="code">Its status; 0 without an answer.</param>
public sealed record ServerHTTPDataReponse(string error, string value, int code);
