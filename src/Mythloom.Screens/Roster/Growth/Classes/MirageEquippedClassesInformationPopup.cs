using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Growth;

/// <summary>Lists the passives of a set of classes: the main passive of the first, and the sub passive of each.</summary>
public sealed class MirageEquippedClassesInformationPopup : PanelPopup
{
    const float RowWidth = 760, RowHeight = 140, IconRadius = 46;

    readonly (ClassIconView Icon, ClassPassiveInformationElement Passive)[] _rows;

    public MirageEquippedClassesInformationPopup() : base(new(1000, 740), "classes", closesBeside: true)
    {
        _rows = [.. Enumerable.Range(0, GameConfig.MAX_CLASS_COUNT + 1).Select(AddRow)];

        (ClassIconView, ClassPassiveInformationElement) AddRow(int row)
        {
            float y = (1.5f - row) * (RowHeight + Space.Large) - Space.Large;
            return (Panel.Add(new ClassIconView(IconRadius) { Place = new(-RowWidth / 2 - Space.Wide, y) }),
                Panel.Add(new ClassPassiveInformationElement(new(RowWidth, RowHeight)) { Place = new(IconRadius + Space.Wide, y) }));
        }
    }

    public override void OnSetup(IPopupParam? param)
    {
        var classes = ((Param)param!).classes;
        int[] shown = [.. classes.Take(1), .. classes.Where(ConfigInitCardDeckRecord.IsValid)];
        foreach (var (i, (icon, passive)) in _rows.Index())
        {
            icon.Init(shown.ElementAtOrDefault(i));
            passive.Init(shown.ElementAtOrDefault(i), isMainClass: i == 0);
        }
    }

    /// <param name="classes">The main class first; below 1 for an empty slot.</param>
    /// <param name="isShowAnimation">Ignored; the popup is always animated.</param>
    public readonly record struct Param(IReadOnlyList<int> classes, bool isShowAnimation = true) : IPopupParam
    {
        [UnusedByGame]
        public Param(bool isShowAnimation) : this([-1, -1, -1], isShowAnimation) { }

        public PopupIndex Popup => PopupIndex.MirageEquippedClassesInformationPopup;
    }
}
