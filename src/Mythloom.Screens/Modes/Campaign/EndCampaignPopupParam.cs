using Mythloom.Game.App;

namespace Mythloom.Screens.Campaign;

/// <summary>Which advice a lost map gets.</summary>
/// <param name="type">1 to enhance; 2 to enhance or take a challenge; 3 to take a challenge or play endless.</param>
public sealed class EndCampaignPopupParam(int type) : IPopupParam
{
    public readonly int type = type;

    public bool IsAboutGrowth => type < 3;

    public PopupIndex Popup => PopupIndex.EndCampaignPopup;

    public static EndCampaignPopupParam AfterMap(int map) => new(map switch { 2 => 1, 4 => 3, _ => 2 });
}
