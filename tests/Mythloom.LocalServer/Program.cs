using Mythloom.LocalServer;

if (args is not [var portText, { Length: > 0 } key] || !ushort.TryParse(portText, out ushort port))
{
    Console.Error.WriteLine("Arguments: a port, and the client key that the game's settings name.");
    return 2;
}
using var server = new GameServer(key, port) { Answered = static (path, status) => Console.WriteLine($"{status} {path}") };
server.Accounts.Gifts["WELCOME"] = ["1~1~500", "1~2~50"];
Console.WriteLine($"Listening on {server.Host} until Ctrl+C. Accounts are kept in memory.");
Console.WriteLine("The gift code is WELCOME. BACKUP- followed by a UUID brings back the save that the last backup upload replaced.");
Thread.Sleep(Timeout.Infinite);
return 0;
