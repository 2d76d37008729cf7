using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The souls of a foretold battle: nobody sees them, and effects turn them into others only with the next gain.</summary>
public sealed class PredictionComboManager(UnitIngame unit) : ComboManager(unit)
{
    public void Init(int combo, ComboType comboType, int lastTrigger) => Start(combo, comboType, lastTrigger);

    public override void OnAddCombo(ComboType soulType, int value)
    {
        if (value > 0) base.OnAddCombo(soulType, value);
    }
}
