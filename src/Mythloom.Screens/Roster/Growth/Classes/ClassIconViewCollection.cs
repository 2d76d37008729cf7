using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A row with a hero's classes. A click opens their details, read-only.</summary>
public sealed class ClassIconViewCollection : Node
{
    readonly Row _row = new() { Spacing = Space.Large };
    readonly List<ClassIconView> classIconViews = [];
    readonly float _radius;

    public ClassIconViewCollection(float radius = 44)
    {
        _radius = radius;
        Add(_row).SizeChanged += () => Size = _row.Size;
    }

    public void Init(ViewData viewData)
    {
        int[] classes = [.. viewData.classIndices.Where(static id => id > 0)];
        foreach (var (i, icon) in classIconViews.Use(classes.Length, () => _row.Add(new ClassIconView(_radius)))) icon.Init(classes[i], _ => Open(viewData));
    }

    static void Open(ViewData viewData)
    {
        PlayerHeroData hero = new() { id = viewData.characterId, currentEquipedClass = [.. viewData.classIndices] };
        ViewController.instance.OnSwitchView(new EquipClassViewParam(hero, IsAllowToSelect: false));
        PopupController.instance.HidePopup(PopupIndex.PlayerInfomationPopup);
    }

    /// <param name="classIndices">One entry per slot; below 1 for an empty one.</param>
    public readonly record struct ViewData(int characterId, IReadOnlyList<int> classIndices);
}
