using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Account;

/// <summary>Reminds the player that the last cloud save is some days old.</summary>
public sealed class RemidSaveDataPopup : EmblemPopup
{
    public RemidSaveDataPopup() : base("cloud_save", General("remind_save_data_des"), MaterialIconKind.CloudUpload, Soul.Blue.Key, "save_data") =>
        Action.Clicked = AccountPage.OnSaveData;
}
