/*
 * Gathers the numbers for two child views from a character ID and a list of base stats. Init looks
 * up the hero, computes the resistances from the hero's data and two of the stats, and hands the
 * results on.
 */
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Mirages;

/// <summary>The stats and resistances of the provided hero.</summary>
sealed class CharacterStatView : Node
{
    readonly CharacterBasicStatView _characterBasicStatView;
    readonly CharacterElementalStatView _characterElementalStatView = new() { Anchor = Anchor.BottomRight, Place = new(-20, 2) };

    public CharacterStatView(float width)
    {
        Add(_characterBasicStatView = new(width), _characterElementalStatView);
        // Takes over the size of the stat columns, so they have to be created first.
        Size = _characterBasicStatView.Size;
    }

    public void Init(int characterID, IReadOnlyList<CharacterStatData> stats)
    {
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(characterID)!;
        // A stat type that occurs twice in the list makes ToDictionary throw.
        var values = stats.ToDictionary(stat => stat.statType, stat => stat.statBase);
        // A missing physical or magical resistance counts as 0 here.
        var resistances = InputDamageManager.GetResianceValue(
            hero.lsResistanceData, values.GetValueOrDefault(StatType.PhysicalResistance), values.GetValueOrDefault(StatType.MagicalResistance));
        _characterElementalStatView.Init(hero.lsResistanceData);
        _characterBasicStatView.Init(values, resistances, Loadout.CapacityOf(characterID));
    }
}
