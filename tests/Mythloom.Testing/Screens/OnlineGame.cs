using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.LocalServer;

namespace Mythloom.Tests.Screens;

/// <summary>The whole game with a server on the local machine.</summary>
public sealed class OnlineGame : IDisposable
{
    public const string ClientKey = "key-of-the-tests";

    readonly LocalSettings _settings;

    public OnlineGame(HostedServices? services = null, int width = 1920, int height = 1080, int seed = 1)
    {
        Server = new(ClientKey) { Received = (path, body) => Requests.Enqueue((path, body)) };
        _settings = new(new()
        {
            serverType = ServerTypeEnum.Local, localServer = Server.Host, codeSign = ClientKey, localAccount = "ada", storeLink = "https://store.example/game",
            communityLink = "https://forum.example/", inviteLink = "https://chat.example/",
        }, services);
        Game = new(width, height, seed);
    }

    public static int Gold => Item.GetItemAmount(Item.Currency(CurrencyType.Gold, 0));

    public GameServer Server { get; }

    public StartedGame Game { get; private set; }

    public Headless Stage => Game.Stage;

    public ConcurrentQueue<(string Path, JsonObject Body)> Requests { get; } = [];

    /// <summary>The data of the only account: its time and its save.</summary>
    public JsonObject Cloud => Assert.Single(Server.Accounts.All).Data;

    public int CloudGold => GoldOf(CloudCopy.Read(Cloud["dataIngame"]!.ToJsonString())!);

    public static void Earn(int gold) => DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, gold));

    /// <summary>Simulates another device without a local save, an hour later.</summary>
    public void ChangeDevice()
    {
        var later = Stage.UtcNow.AddHours(1);
        Game.Dispose();
        Game = new();
        Stage.UtcNow = later;
        Stage.Run(.1);
    }

    public void Restart() => Game.Restart();

    public void Tap(params ReadOnlySpan<Spot> spots) => Stage.TapEach(.6, spots);

    /// <summary>Opens a tab of the settings from the home screen.</summary>
    public void Open(string tab)
    {
        PopupController.instance.HideAllPopup();
        Stage.Run(1);
        PopupController.instance.ShowPopup(SettingPopupParam.PopupSettingMenu());
        Stage.Run(.5);
        Tap(tab);
    }

    public void EnterAndLink()
    {
        Game.EnterHome();
        Link();
    }

    public void Link()
    {
        Open("Account");
        Tap("Link account");
        Read("link_account_success");
    }

    /// <summary>Checks that the player sees this message, and answers it.</summary>
    public void Read(string message, string answer = "Confirm")
    {
        Assert.Contains(Texts.General(message), InSight.Words());
        Tap(answer);
    }

    public void Claim(string code)
    {
        Open("Gift code");
        Tap("Code");
        Stage.Type(code);
        Tap("Claim");
    }

    /// <summary>Makes the cloud save newer, as if another device had just saved.</summary>
    public void TouchCloud() => Cloud["timeUpdate"] = Stage.UtcNow.AddMinutes(1).ToStringFormat();

    public void Dispose()
    {
        Game.Dispose();
        _settings.Dispose();
        Server.Dispose();
    }

    static int GoldOf(PlayerData save) =>
        save.playerInventory.currencyData.currency.GetValueOrDefault(StringUtility.ToKey(CurrencyType.Gold));
}
