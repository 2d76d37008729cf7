using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

// Mirages.
public sealed partial class DebugController
{
    /// <param name="id">Below 0 for the current mirage.</param>
    [Command("start-mirage")]
    public static void StartMirage(int id)
    {
        var record = id < 0 ? DataMirageModeAPI.Current : ConfigController.ConfigMirageMode.GetRecordByKeySearch(id);
        Known.Require(record is not null, $"mirage {id}");
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView, () => GameManager.StartMirageMode(record!));
    }

    [Command("go-to-mirage-lobby-view")]
    public static void GotoMirageLobbyView()
    {
        UnlockMirage();
        if (!FeatureUnlockAPI.IS_UNLOCK_MIRAGE) DataCampaignModeAPI.OnFinishMap(ConfigController.ConfigMechanicUnlockRequirement.campaignMapToUnlockMirage, 0);
        ViewController.instance.OnSwitchView(ViewIndex.MirageLobbyView);
    }

    /// <summary>In a run: shows the result view without a result.</summary>
    [Command("go-to-mirage-cleared-view")]
    public static void GotoMirageClearView() => IngameViewUIManager.instance.OnSwitchView(new MirageResult(null, null, 0, default, null));
}
