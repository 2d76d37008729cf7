using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Account;

/// <summary>Invites the player to the community whose link is in the local settings.</summary>
public sealed class InviteCommunityPopup : EmblemPopup
{
    public InviteCommunityPopup() : base("community", General("invite_community_des"), MaterialIconKind.AccountGroup, Soul.Green.Key, "join_community") =>
        Action.Clicked = OnClickCommunity;

    /// <summary>False without a link; the popup must not be opened then.</summary>
    public static bool IsOffered => HTTPControl.ServerDefine.inviteLink != "";

    public static void OnClickCommunity() => Device.OpenLink(HTTPControl.ServerDefine.inviteLink);

    [UnusedByGame]
    public static void OnQuit() => Window.Quit();

    public override void OnSetup(IPopupParam? param) => Action.On = IsOffered;
}
