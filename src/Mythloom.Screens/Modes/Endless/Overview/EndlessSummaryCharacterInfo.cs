/*
 * Shows who played a finished run: the name on top, the chosen classes below it, and the blessings
 * or a note that there were none. Init fills it from the summary and can run again for another
 * run. The skill row starts hidden and appears only through SetupSkillInfo.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The hero part of a result: name, classes and blessings.</summary>
sealed class EndlessSummaryCharacterInfo : Node
{
    const float Medal = 28;

    readonly Label _name = new(Theme.Type.Carved(44)) { Anchor = Anchor.Top, Wraps = false };
    readonly Row _classes = new() { Anchor = Anchor.Top, Place = new(0, -58), Align = Anchor.Centre, Spacing = Space.Large };
    readonly Row _powers = new() { Anchor = Anchor.Bottom, Align = Anchor.Centre, Spacing = Space.Large };
    readonly Row _skills = new() { Spacing = Space.Small, On = false };
    readonly GodBlessingLayout _blessings = new(Medal);
    readonly Label _empty = new(Theme.Type.Note with { Size = 22 }) { Wraps = false };

    public EndlessSummaryCharacterInfo()
    {
        Size = new(600, 204);
        Add(_name, _classes, _powers.With(_blessings, _empty, _skills));
    }

    public void Init(EndlessModeOverViewData data)
    {
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(data.characterID);
        _classes.DestroyChildren();
        // Numbers the slots before unknown classes are dropped, so the main mark stays tied to
        // slot 0. If the class in slot 0 no longer exists, the one in slot 1 is shown but does not
        // become the main class.
        foreach (var (slot, id) in data.classSelecting.Index().Where(entry => ConfigController.ConfigInitCardDeck.HasRecord(entry.Item)))
            _classes.Add(new ClassUIElement(38)).InitToLookAt(id, isMain: slot == 0);

        _blessings.Init(data.passiveSelecting);
        // The blessings and the note share a row, and the array's length turns on exactly one of
        // them.
        _blessings.On = data.passiveSelecting.Length > 0;
        _empty.On = data.passiveSelecting.Length == 0;
        _empty.Text = Texts.Adventure("run_no_blessings");
    }

    /// <summary>Shows skills next to the blessings; -1 is an empty slot.</summary>
    [UnusedByGame]
    public void SetupSkillInfo(IEnumerable<int> skillIds)
    {
        _skills.DestroyChildren();
        _skills.On = true;
        foreach (int id in skillIds.Where(id => id != -1))
            _skills.Add(new SkillMedal(Medal)).Show(ResourceLoader.instance.GetIconAdditionalSkillByIdConfig(id));
    }
}
