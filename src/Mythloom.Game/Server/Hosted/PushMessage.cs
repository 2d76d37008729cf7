namespace Mythloom.Game.Server;

public sealed record PushedMessage(string From, string To, IReadOnlyDictionary<string, string> Data);

/// <summary>The interface to a push-message service.</summary>
public interface IPushService
{
    event Action<string> TokenReceived;

    event Action<PushedMessage> MessageReceived;
}

/// <summary>Logs push messages until it is disposed. The registration token is secret and must never be logged.</summary>
public sealed class PushMessage : IDisposable
{
    readonly IPushService _service;

    public PushMessage(IPushService service)
    {
        _service = service;
        service.TokenReceived += OnTokenReceived;
        service.MessageReceived += OnMessageReceived;
    }

    public void Dispose()
    {
        _service.TokenReceived -= OnTokenReceived;
        _service.MessageReceived -= OnMessageReceived;
    }

    static void OnTokenReceived(string token) => Log.Information("A registration token for push messages was received");

    static void OnMessageReceived(PushedMessage message)
    {
        foreach (var (key, value) in message.Data) Log.Information($"Key = {key} value: {value}");
        Log.Information($"e.Message.From {message.From} e.Message.To {message.To}");
    }
}
