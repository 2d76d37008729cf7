using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>A short notice above everything: why something can't be done, or what was just gained. A new one replaces the previous one.</summary>
public static class FlashNoti
{
    const float Shortest = .6f, LettersPerSecond = 20;

    /// <summary>Shows a text for some seconds. Set by the screens; null without them.</summary>
    public static Action<string, float>? Shown { get; set; }

    /// <summary>Shows an entry of the general texts.</summary>
    public static void OnShow(string keyLocalize) => OnShow(GameConfig.GENERAL_LOCALIZE_TABLE, keyLocalize);

    public static void OnShow(string table, string entryTable, params object[] param) => ShowPopup(LocalizeUtility.GetLocalizeString(table, entryTable, param));

    public static void OnShow(string table, string entryTable, float duration, object[] param) =>
        Shown?.Invoke(LocalizeUtility.GetLocalizeString(table, entryTable, param), duration);

    /// <param name="duration">Without one, it depends on the length of the text.</param>
    public static void ShowPopup(string txt, float? duration = null) => Shown?.Invoke(txt, duration ?? Math.Max(Shortest, txt.Length / LettersPerSecond));
}
