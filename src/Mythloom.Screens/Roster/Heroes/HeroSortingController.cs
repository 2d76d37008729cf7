using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>The dropdown for the sort order of heroes.</summary>
sealed class HeroSortingController : Node
{
    readonly FieldDropdown dropdown;

    /// <param name="onReload">Called when the player has chosen another order.</param>
    public HeroSortingController(Action onReload)
    {
        Size = new(394, 52);
        Add(dropdown = new FieldDropdown { Name = "Sort", Fill = true, Changed = _ => onReload() });
    }

    public HeroSorting.SortType sortType => (HeroSorting.SortType)dropdown.Selected;

    /// <summary>The language may have changed since it was last shown.</summary>
    protected override void OnEnabled() =>
        dropdown.Options = [.. Enum.GetNames<HeroSorting.SortType>().Select(static name => Texts.General(name.ToLowerInvariant()))];
}
