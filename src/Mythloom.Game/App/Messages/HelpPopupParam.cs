using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>A text that explains something, with what fills its places.</summary>
public sealed class HelpPopupParam(string localizeTable, string desLocalizeKey, params object[] datas) : PopupParam
{
    public string localizeTable { get; } = localizeTable;

    public string desLocalizeKey { get; } = desLocalizeKey;

    public object[] datas { get; } = datas;

    /// <summary>An entry of the general texts.</summary>
    public string titleLocalizeKey { get; init; } = "help";

    public static HelpPopupParam GeneralPopupParam(string key, params object[] datas) => new(GameConfig.GENERAL_LOCALIZE_TABLE, key, datas);
}
