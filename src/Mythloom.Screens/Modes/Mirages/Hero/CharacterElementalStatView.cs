using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Mirages;

/// <summary>The hero's spirits of each of the four elements, also where he has none.</summary>
sealed class CharacterElementalStatView : Row
{
    static readonly DamageElemental[] RenderingOrder = [DamageElemental.Fire, DamageElemental.Water, DamageElemental.Earth, DamageElemental.Nature];

    readonly HeroResistanceUIElement[] _elements;

    public CharacterElementalStatView()
    {
        Spacing = Space.Huge;
        _elements = [.. RenderingOrder.Select(_ => Add(new HeroResistanceUIElement(40)))];
    }

    public void Init(List<CharacterResistanceData> resistanceStats)
    {
        foreach (var (entry, element) in _elements.Zip(RenderingOrder))
            entry.InitWithStack(element, resistanceStats.Where(stat => stat.elemental == element).Sum(stat => stat.stack));
    }
}
