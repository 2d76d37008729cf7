using System.Reflection;
using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

/// <summary>Visits the screens of a veteran and presses one button of each kind on them.</summary>
/// <param name="press">Presses a button.</param>
/// <param name="settle">Called after every step; waits until the screen rests.</param>
public sealed class MenuWalk(StartedGame game, Action<Control> press, Action settle)
{
    readonly HashSet<string> _pressed = [];

    /// <summary>Opens the settings as the button at home does.</summary>
    public static Gate SettingsGate { get; } = new(null, static () => Gates.Settings.TryEnter(SettingPopupParam.PopupSettingMenu()));

    /// <summary>Goes through every gate of the home screen, and from there wherever the buttons lead.</summary>
    public void Everywhere()
    {
        game.Begin(SessionStart.Veteran, new(1));
        game.SkipAnnouncements();
        DungeonRuns.Open(keyId: 1, tier: 1, slot: 0);
        var plain = typeof(Gates).GetFields(BindingFlags.Public | BindingFlags.Static).Select(static field => field.GetValue(null)).OfType<Gate>();
        Gate news = new(null, static () => Gates.News.TryEnter(HelpPopupParam.GeneralPopupParam("patch_note_des")));
        foreach (var gate in plain.Except([Gates.Quit]).Prepend(SettingsGate).Append(news))
        {
            game.GoHome();
            gate.TryEnter();
            settle();
            while (Sight.Screen != nameof(ViewIndex.HomeView))
            {
                if (RunScene.Current is not null) game.LeaveRun();
                else if (!PressNew()) game.Stage.Press(Key.Escape);
                settle();
            }
        }
    }

    /// <summary>Presses a button of a kind that was not pressed on this screen yet. Returns false if there is none.</summary>
    public bool PressNew()
    {
        string screen = Sight.Screen;
        var next = InSight.Seen<Control>().FirstOrDefault(control =>
            control is Button or Toggle && !IsWayOut(control) && game.Stage.CanPress(control) && _pressed.Add($"{screen} {Kind(control)}"));
        if (next is not null) press(next);
        return next is not null;
    }

    /// <summary>Leaving or giving up a run would end the visit of its screens.</summary>
    static bool IsWayOut(Control control) => RunScene.Current is not null && PopupController.instance.GetTopPopupIndex() == PopupIndex.SettingPopup
        && control is TextButton;

    /// <summary>Cells of a list count as one kind, while buttons with a caption differ by it.</summary>
    static string Kind(Control control) =>
        string.Concat((control.Name + (control is TextButton or Toggle ? InSight.Seen<Label>(control).FirstOrDefault()?.Text : "")).Where(char.IsLetter));
}
