/*
 * Lays out the controls below the map and decides which of them are visible. MapVisualizer
 * attaches the actions to the buttons and the reveal switch, and reads the quick enter switch when
 * a room is clicked.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The buttons below the map: back (in the preview), help, and switches for showing revealed rooms and for entering rooms with one click.</summary>
public sealed class LowerMenu : Row
{
    /// <summary>
    /// Each holds a switch together with its label, so that turning the row off hides both.
    /// </summary>
    readonly Node _reveal, _quickEnter;

    public LowerMenu()
    {
        (Spacing, Align) = (Space.Huge, Anchor.Left);
        backButton = new(Texts.General("back"), isCall: true, MaterialIconKind.ArrowLeftBold) { Name = "Close map", Size = new(200, 60) };
        (_quickEnter, _reveal) = (Labelled(quickEnterToggle, "dungeon_quick_enter"), Labelled(revealStageEventToggle, "dungeon_reveal"));
        Add(backButton, helpButton, _quickEnter, _reveal);
    }

    public TextButton backButton { get; }

    public RoundButton helpButton { get; } = new(MaterialIconKind.Help, 30) { Name = "Room guide" };

    public Switch revealStageEventToggle { get; } = new() { Name = "Reveal rooms" };

    public Switch quickEnterToggle { get; } = new() { Name = "Quick enter" };

    /// <summary>
    /// Back and quick enter exclude each other, because rooms cannot be entered in the preview.
    /// </summary>
    public void SetState(MapVisualizer.Mode state) =>
        (backButton.On, _quickEnter.On) = (state == MapVisualizer.Mode.Preview, state != MapVisualizer.Mode.Preview);

    public void SetRevealStageEventToggleVisibility(bool visible)
    {
        _reveal.On = visible;
        // Takes over the shared setting without reporting a change. Otherwise MapVisualizer would
        // treat it as a click, close the selection and update the rooms.
        revealStageEventToggle.SetSilently(DungeonGameplayMode.IS_REVEAL);
    }

    static Row Labelled(Switch toggle, string key) => new Row { Spacing = Space.Medium, Align = Anchor.Left }
        .With(toggle, new LocalLabel(Theme.Type.Strong, new(GameConfig.GENERAL_LOCALIZE_TABLE, key)) { Wraps = false });
}
