/*
 * Creates a fixed row of GameConfig.MAX_CLASS_COUNT slots once, and Init assigns the class IDs to
 * them by position. Slots without a class are switched off and can return with a later Init. A
 * click on a slot passes the whole list from the last Init to the popup, whichever slot it was.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The provided classes, the main one first. A click on any of them lists the passives of all.</summary>
sealed class MirageLobbyClassListView : Node
{
    const float Radius = 46, Step = 180;

    readonly (ClassUIElement Badge, ClassIconLevelView Level, Label Name)[] classElements;
    /// <summary>
    /// Starts empty, so that ShowClassInfo has a list to pass even before Init.
    /// </summary>
    IReadOnlyList<int> _classIndices = [];

    public MirageLobbyClassListView() => classElements = [.. Enumerable.Range(0, GameConfig.MAX_CLASS_COUNT).Select(AddSlot)];

    public void Init(IReadOnlyList<int> classIndices)
    {
        _classIndices = classIndices;
        foreach (var (i, (badge, level, name)) in classElements.Index())
        {
            badge.On = i < classIndices.Count;
            // Leaves before classIndices[i] is read, which would be out of range for a slot
            // without a class.
            if (!badge.On) continue;
            var record = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(classIndices[i])!;
            // The first ID counts as the main class, so the order of the list matters.
            badge.InitToLookAt(classIndices[i], isMain: i == 0);
            level.Init(record.RootId, record.Level);
            name.Text = record.Name;
        }
    }

    public void ShowClassInfo() => PopupController.instance.ShowPopup(new MirageEquippedClassesInformationPopup.Param(_classIndices));

    (ClassUIElement, ClassIconLevelView, Label) AddSlot(int slot)
    {
        // Slots 0, 1 and 2 stand at -180, 0 and 180; the subtracted 1 centres a row of three, and
        // another slot count would need a different offset.
        var badge = Add(new ClassUIElement(Radius) { Name = $"Lent class {slot}", Place = new((slot - 1) * Step, 0), Clicked = ShowClassInfo });
        // Level and name are children of the badge, so switching the badge off hides them too.
        return (badge, badge.Add(new ClassIconLevelView(44) { Place = new(Radius * .9f, -Radius * .6f) }),
            badge.Add(MirageLook.Line(Theme.Type.Label, Step - Space.Small, Anchor.Centre, new(0, -Radius - 28))));
    }
}
