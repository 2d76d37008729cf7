/*
 * Creates its stat lines once in the constructor and refills them on each Init. Both steps depend
 * on one sequence: Powers, then Elements, then HeroStats.Armour. The constructor derives column
 * and row from a line's index in that sequence, and Init walks through it with a running counter,
 * so a change to one of the lists moves the lines after it.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Mirages;

/// <summary>Thirteen stats in two columns: attack and defence.</summary>
sealed class CharacterBasicStatView : Node
{
    const int LinesPerColumn = 7;
    const float LineHeight = 46;

    /// <summary>
    /// These seven entries fill the left column exactly; an eighth would move to the top of the
    /// right one.
    /// </summary>
    static readonly StatType[] Powers =
    [
        StatType.PhysicalPower, StatType.MagicalPower, StatType.ElementalPower, StatType.Weight, StatType.MaxHP, StatType.AmplifyHealing, StatType.AmplifyBlock,
    ];
    /// <summary>
    /// Sets the order of display alone, since the resistances are looked up by the element's enum
    /// value.
    /// </summary>
    static readonly DamageElemental[] Elements = [DamageElemental.Water, DamageElemental.Fire, DamageElemental.Earth, DamageElemental.Nature];

    readonly HeroStatInfomation[] _lines;

    public CharacterBasicStatView(float width)
    {
        Size = new(width, LinesPerColumn * LineHeight);
        // The left column gets 42% of the width, for example 239.4 of 570, and the right one the
        // rest less a gap.
        float first = width * .42f;
        _lines =
        [
            .. Enumerable.Range(0, Powers.Length + Elements.Length + HeroStats.Armour.Count).Select(i =>
                Add(new HeroStatInfomation(i < LinesPerColumn ? first : width - first - Space.Medium, LineHeight)
                {
                    Anchor = i < LinesPerColumn ? Anchor.TopLeft : Anchor.TopRight, Place = new(0, -GetAnimationIndex(i) * LineHeight),
                })),
        ];
    }

    /// <summary>
    /// Gives the row within a column: 6 stays 6, 7 starts again at 0 and 12 gives 5.
    /// </summary>
    public static int GetAnimationIndex(int index) => index % LinesPerColumn;

    /// <param name="resistantStats">By element.</param>
    public void Init(IReadOnlyDictionary<StatType, float> stats, IReadOnlyList<float> resistantStats, int weight)
    {
        int line = 0;
        // C# evaluates _lines[line] before the arguments, so the line and its row use the same
        // number and the increment counts for the next pass. Weight comes from the parameter; the
        // other types must be in the dictionary, or the lookup throws.
        foreach (var type in Powers) _lines[line].InitStat(GetAnimationIndex(line++), type, type == StatType.Weight ? weight : stats[type], isOn: false);
        foreach (var element in Elements) _lines[line].InitResistance(GetAnimationIndex(line++), element, resistantStats[(int)element]);
        foreach (var type in HeroStats.Armour) _lines[line].InitStat(GetAnimationIndex(line++), type, stats[type], isOn: false);
    }
}
