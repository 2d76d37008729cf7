using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Mythloom.LocalServer;

/// <summary>A game server on the loopback address, for tests and for trying the cloud save. It trusts whoever has the client key.</summary>
public sealed class GameServer : IDisposable
{
    readonly HttpListener _listener;
    readonly string _key;

    /// <param name="port">0 for any free one.</param>
    public GameServer(string key, int port = 0)
    {
        _key = key;
        (_listener, Host) = Listen(port);
        new Thread(Serve) { IsBackground = true }.Start();
    }

    /// <summary>Address and port, as the game's settings name them.</summary>
    public string Host { get; }

    public Accounts Accounts { get; } = new();

    /// <summary>Replies by path that take the place of the right ones.</summary>
    public ConcurrentDictionary<string, Reply> Faults { get; } = [];

    /// <summary>Sees path and body of every request that has the right key.</summary>
    public Action<string, JsonObject>? Received { get; init; }

    public Action<string, int>? Answered { get; init; }

    public void Dispose() => _listener.Close();

    static (HttpListener, string) Listen(int port)
    {
        // Another process can take a free port before it is used here.
        for (int triesLeft = port == 0 ? 5 : 0; ; triesLeft--)
        {
            string host = $"127.0.0.1:{(port == 0 ? FreePort() : port)}";
            var listener = new HttpListener { Prefixes = { $"http://{host}/api/" } };
            try
            {
                listener.Start();
                return (listener, host);
            }
            catch (HttpListenerException) when (triesLeft > 0) { }
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    static void Send(HttpListenerResponse response, Reply reply)
    {
        byte[] body = Encoding.UTF8.GetBytes(reply.Body);
        (response.StatusCode, response.ContentLength64, response.KeepAlive) = (reply.Status, body.Length + (reply.IsCut ? 1 : 0), false);
        response.OutputStream.Write(body);
        if (reply.IsCut) response.Abort();
        else response.Close();
    }

    void Serve()
    {
        while (_listener.IsListening)
        {
            try
            {
                var call = _listener.GetContext();
                string path = call.Request.Url!.AbsolutePath["/api".Length..].TrimStart('/');
                var reply = Answer(path, call.Request);
                Answered?.Invoke(path, reply.Status);
                if (!reply.IsWithheld) Send(call.Response, reply);
            }
            catch (Exception failure) when (failure is HttpListenerException or IOException or InvalidOperationException)
            {
                // The client has gone, or the server is closing.
            }
        }
    }

    Reply Answer(string path, HttpListenerRequest request)
    {
        if (request.Headers["tsa"] != _key) return new(403, "Wrong client key");
        try
        {
            if (JsonNode.Parse(request.InputStream) is not JsonObject body) return Reply.Refuse(400);
            Received?.Invoke(path, body);
            return Faults.GetValueOrDefault(path) ?? Accounts.Answer(path, body);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or FormatException)
        {
            return Reply.Refuse(400);
        }
    }
}
