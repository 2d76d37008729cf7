using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>The passives that a deck's classes bring: both of the main class, and one of each sub class.</summary>
sealed class CurrentDeckPassiveInfo : Column
{
    readonly List<ClassPassiveInformationElement> _passives = [];

    public CurrentDeckPassiveInfo() => Spacing = Space.Medium;

    public void Init(int[] classes)
    {
        var records = classes.Where(static id => id > 0).Select(ClassBooks.Record).ToList();
        if (records.Count > 0) records.Insert(0, records[0]);
        foreach (var (i, passive) in _passives.Use(records.Count, () => Add(new ClassPassiveInformationElement(new(470, 140)))))
            passive.Init(records[i], isMainClass: i == 0, i == 0 ? Texts.General("main_passive_of", records[i].Name) : records[i].Name, isLit: true);
    }
}
