using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Decides which of the effects that start together run: those of a passive, a skill, a relic or a curse. Each condition is checked once.</summary>
/// <param name="unit">The unit whose effects they are.</param>
public sealed class EffectConditions(IUnit unit)
{
    Dictionary<int, bool>? _isMet;

    /// <param name="condition">0 for none. A negative id holds while its condition is not met. A condition that doesn't exist counts as met.</param>
    public bool Holds(int condition) => condition == 0 || IsMet(Math.Abs(condition)) == condition > 0;

    bool IsMet(int id)
    {
        _isMet ??= [];
        if (_isMet.TryGetValue(id, out bool isMet)) return isMet;
        return _isMet[id] = ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(id) is not { } record
            || CheckCondition.CheckConditionExecuter(unit, null, record, isEdge: false, isForetell: false, diceRolled: -1);
    }
}
