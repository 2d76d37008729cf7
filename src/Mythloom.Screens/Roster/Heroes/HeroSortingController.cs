using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>The field in which the player chooses how heroes are ordered.</summary>
sealed class HeroSortingController : Node
{
    readonly FieldDropdown dropdown;

    /// <param name="onReload">Another order was chosen.</param>
    public HeroSortingController(Action onReload)
    {
        Size = new(394, 52);
        Add(dropdown = new FieldDropdown { Name = "Sort", Fill = true, Changed = _ => onReload() });
    }

    public HeroSorting.SortType sortType => (HeroSorting.SortType)dropdown.Selected;

    /// <summary>The language may be another one than when it was last seen.</summary>
    protected override void OnEnabled() =>
        dropdown.Options = [.. Enum.GetNames<HeroSorting.SortType>().Select(static name => Texts.General(name.ToLowerInvariant()))];
}
