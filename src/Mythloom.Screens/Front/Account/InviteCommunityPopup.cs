using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Server;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Account;

/// <summary>Invites the player to the community that the local settings name.</summary>
public sealed class InviteCommunityPopup : EmblemPopup
{
    public InviteCommunityPopup() : base("community", General("invite_community_des"), MaterialIconKind.AccountGroup, Soul.Green.Key, "join_community") =>
        Action.Clicked = OnClickCommunity;

    /// <summary>Without a link nothing should lead here.</summary>
    public static bool IsOffered => HTTPControl.ServerDefine.inviteLink != "";

    public static void OnClickCommunity() => Device.OpenLink(HTTPControl.ServerDefine.inviteLink);

    /// <summary>Ends the game; no button leads here.</summary>
    public static void OnQuit() => Window.Quit();

    public override void OnSetup(IPopupParam? param) => Action.On = IsOffered;
}
