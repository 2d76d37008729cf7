using Material.Icons;

namespace Mythloom.Screens.Help;

/// <summary>One help page. Its texts are <c>help_KEY</c> for the tab, and <c>help_KEY_N</c> and <c>help_KEY_N_des</c> for each note.</summary>
sealed record HelpTopic(string Key, MaterialIconKind Icon, Func<HelpScene> Draw)
{
    public const int NoteCount = 6;

    public static readonly HelpTopic[] All =
    [
        new("turn", MaterialIconKind.TimerSand, BattleScenes.Turn),
        new("enemy", MaterialIconKind.ShieldSword, BattleScenes.Enemy),
        new("cards", MaterialIconKind.Cards, BattleScenes.Cards),
        new("souls", MaterialIconKind.Fire, BattleScenes.Souls),
        new("keywords", MaterialIconKind.ScriptText, BattleScenes.Keywords),
        new("stats", MaterialIconKind.ArmFlex, BattleScenes.Stats),
        new("stages", MaterialIconKind.MapMarkerPath, ProgressScenes.Stages),
        new("finds", MaterialIconKind.Necklace, ProgressScenes.Finds),
        new("classes", MaterialIconKind.Paw, ProgressScenes.Classes),
        new("growth", MaterialIconKind.Sprout, ProgressScenes.Growth),
        new("modes", MaterialIconKind.Compass, ProgressScenes.Modes),
        new("currencies", MaterialIconKind.Sack, ProgressScenes.Currencies),
    ];
}
