using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>The one short notice over everything: why something can't be done, what was just gained. A new one replaces the last.</summary>
public static class FlashNoti
{
    const float Shortest = .6f, LettersPerSecond = 20;

    /// <summary>Shows a text for some seconds. Set by the screens; without them nobody reads it.</summary>
    public static Action<string, float>? Shown { get; set; }

    /// <summary>Says an entry of the general texts.</summary>
    public static void OnShow(string keyLocalize) => OnShow(GameConfig.GENERAL_LOCALIZE_TABLE, keyLocalize);

    public static void OnShow(string table, string entryTable, params object[] param) => ShowPopup(LocalizeUtility.GetLocalizeString(table, entryTable, param));

    public static void OnShow(string table, string entryTable, float duration, object[] param) =>
        ShowPopup(LocalizeUtility.GetLocalizeString(table, entryTable, param), duration);

    /// <param name="duration">Without one it stays until it can have been read.</param>
    public static void ShowPopup(string txt, float? duration = null) => Shown?.Invoke(txt, duration ?? Math.Max(Shortest, txt.Length / LettersPerSecond));
}
