using Mythloom.Screens.Growth;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>The passives of a deck's classes: both of the main class, and one of each sub class.</summary>
sealed class CurrentDeckPassiveInfo : Column
{
    readonly List<ClassPassiveInformationElement> _passives = [];

    public CurrentDeckPassiveInfo() => Spacing = Space.Medium;

    public void Init(int[] classes)
    {
        var ids = classes.Where(static id => id > 0).ToList();
        if (ids.Count > 0) ids.Insert(0, ids[0]);
        foreach (var (i, passive) in _passives.Use(ids.Count, () => Add(new ClassPassiveInformationElement(new(470, 140)))))
            passive.Init(ids[i], isMainClass: i == 0);
    }
}
