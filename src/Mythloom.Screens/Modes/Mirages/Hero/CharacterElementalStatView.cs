/*
 * Creates one entry per element in the constructor, and Init pairs the entries with RenderingOrder
 * by position to fill them, so that array decides both which elements appear and their order.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Mirages;

/// <summary>The number of the hero's spirits for each of the four elements, including zero.</summary>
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
        // Several records of one element are added up, so stacks of 2 and 1 show 3, and an element
        // without a record gets 0.
        foreach (var (entry, element) in _elements.Zip(RenderingOrder))
            entry.InitWithStack(element, resistanceStats.Where(stat => stat.elemental == element).Sum(stat => stat.stack));
    }
}
