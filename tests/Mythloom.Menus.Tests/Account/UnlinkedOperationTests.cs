using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Screens.Account;
using Mythloom.Screens.Console;
using Mythloom.Screens.Settings;
using static Mythloom.Tests.Screens.OnlineGame;

namespace Mythloom.Tests.Screens;

/// <summary>Operations of the settings and the account to which no button leads.</summary>
public class UnlinkedOperationTests
{
    [Fact]
    public void Settings_for_a_sign_in_screen_offer_only_linking_and_leave_the_usual_ones_whole()
    {
        using var online = new OnlineGame();
        online.Game.EnterHome();
        string[] all = ["Credits", "Gift code", "Link account", Texts.General("save_data"), Texts.General("load_data")];
        Assert.Equal(["Link account"], Offered(new() { isAuthenSetting = true }));
        Assert.Equal(all, Offered(SettingPopupParam.PopupSettingMenu()));

        string[] Offered(SettingPopupParam param)
        {
            PopupController.instance.HideAllPopup();
            online.Stage.Run(1);
            PopupController.instance.ShowPopup(param);
            online.Stage.Run(.5);
            var firstPage = InSight.Words();
            online.Tap("Account");
            return [.. all.Intersect(firstPage.Concat(InSight.Words()))];
        }
    }

    [Fact]
    public void The_console_moves_an_anonymous_save_only_to_an_account_that_is_signed_in()
    {
        using var online = new OnlineGame();
        online.Game.EnterHome();
        ServerManager.instance.SigninWithAnonymous();
        online.Stage.RunUntil(() => GameManager.UUID != "");
        Assert.Contains(" failed: ", DebugConsole.Commands.Run("admin.convertAnon"));
        ServerManager.instance.SignInGoogle();
        online.Stage.RunUntil(() => ServerManager.instance.IsNotAnonymous);
        Earn(70);
        online.Game.Command("admin.convertAnon");
        online.Stage.RunUntil(() => !HTTPControl.Instance.IsRequestWaiting);
        Assert.Equal(Gold, online.CloudGold);
        Assert.Equal(ServerManager.instance.GetUserID(), $"{online.Requests.Last().Body["userId"]}");
    }

    [Fact]
    public void A_typed_size_is_applied_unstored_if_the_display_can_show_it_and_the_invitation_can_quit()
    {
        using var game = new StartedGame();
        foreach (var (width, height) in new[] { ("1600", "900"), ("wide", "720"), ("0", "720"), ("1280", "9000") })
        {
            SettingPopupMobile.OnSetRes(width, height);
            game.Stage.Step();
            Assert.Equal(new(1600, 900), Stage.PixelSize);
        }
        Assert.False(Preferences.Has(GameSettingConfig.SCREEN_RESOLUTION));
        InviteCommunityPopup.OnQuit();
        game.Stage.Run(.5);
        Assert.True(game.Stage.IsOver);
    }
}
