using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>An explaining text and the values for its placeholders.</summary>
public sealed class HelpPopupParam(string localizeTable, string desLocalizeKey, params object[] datas) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.HelpPopup;

    public string localizeTable { get; } = localizeTable;

    public string desLocalizeKey { get; } = desLocalizeKey;

    public object[] datas { get; } = datas;

    /// <summary>The title, an entry of the general texts.</summary>
    public string titleLocalizeKey { get; init; } = "help";

    public static HelpPopupParam GeneralPopupParam(string key, params object[] datas) => new(GameConfig.GENERAL_LOCALIZE_TABLE, key, datas);
}
