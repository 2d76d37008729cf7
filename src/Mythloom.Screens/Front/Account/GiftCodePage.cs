using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Screens.Console;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Account;

/// <summary>The settings page for entering gift codes, backup codes and the access code of the console.</summary>
sealed class GiftCodePage : Node
{
    readonly InputField giftCodeInputText = new(64, 28) { Name = "Code", Anchor = Anchor.Top, Place = new(0, -352), Size = new(640, 66) };
    readonly TextButton _claim = new("", isCall: true) { Anchor = Anchor.Top, Place = new(0, -446), Size = new(320, 76) };

    public GiftCodePage()
    {
        Fill = true;
        Add(new Emblem(MaterialIconKind.Gift, Soul.Red.Key, 196) { Anchor = Anchor.Top, Place = new(0, -70) });
        Add(new LocalLabel(Theme.Type.Body with { Size = 24 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "giftcode_des"))
        {
            Anchor = Anchor.Top, Place = new(0, -282), Size = new(800, 56), Align = Anchor.Centre,
        });
        Add(giftCodeInputText, _claim);
        (giftCodeInputText.Input.Changed, _claim.Clicked) = (OnUpperGiftcode, OnConfirmGiftCode);
        giftCodeInputText.Input.Accepts = static letter => letter != ' ';
    }

    /// <summary>Also available without a server if the console has an access code.</summary>
    public static bool IsOffered => ServerManager.HasServer || HTTPControl.ServerDefine.consoleCode != "";

    public void Clear() => giftCodeInputText.Text = "";

    public void WriteTexts() => (giftCodeInputText.Input.Hint, _claim.Caption.Text) = (Texts.General("giftcode_placeholder"), Texts.General("claim"));

    void OnUpperGiftcode(string value)
    {
        // Setting the text moves the caret to its end.
        if (GiftCodes.Normalize(value) is var code && code != value) giftCodeInputText.Text = code;
    }

    void OnConfirmGiftCode()
    {
        if (!ServerManager.instance.CheckCanRequest()) return;
        string code = giftCodeInputText.Text;
        if (code == "") Message.Notice("invalid_giftcode");
        else if (DebugConsole.TryArm(code)) Clear();
        else if (ServerManager.HasServer && !ServerManager.HasAccounts && ServerManager.instance.IsNotSignin) Message.Warn("login_account_failed");
        else GiftCodes.Claim(code, Clear);
    }
}
