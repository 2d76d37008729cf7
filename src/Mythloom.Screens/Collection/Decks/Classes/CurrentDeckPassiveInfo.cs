using Mythloom.Screens.Growth;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>The passives of a deck's classes: both of the main class, and one of each sub class.</summary>
sealed class CurrentDeckPassiveInfo : Column
{
    const float PassiveHeight = 118;

    readonly List<ClassPassiveInformationElement> _passives = [];

    public CurrentDeckPassiveInfo() => Spacing = Space.Small;

    /// <param name="slot">The selected slot.</param>
    /// <param name="candidate">The class that the player looks at. If the deck doesn't contain it, its passives are shown unlit, as if it were in the
    /// slot.</param>
    public void Init(int[] classes, int slot, int candidate)
    {
        bool isOwn = classes.Contains(candidate);
        var ids = classes.Select((id, i) => i == slot && !isOwn ? candidate : id).Where(static id => id > 0).ToList();
        if (ids.Count > 0) ids.Insert(0, ids[0]);
        foreach (var (i, passive) in _passives.Use(ids.Count, () => Add(new ClassPassiveInformationElement(new(ClassCardPictures.ListWidth, PassiveHeight)))))
            passive.Init(ids[i], isMainClass: i == 0, isLit: isOwn || ids[i] != candidate);
    }
}
