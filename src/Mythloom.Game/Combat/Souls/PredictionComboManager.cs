using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The souls of a simulated unit. They are not displayed, and effects convert them only with the next gain.</summary>
public sealed class PredictionComboManager(UnitIngame unit) : ComboManager(unit)
{
    public void Init(int combo, ComboType comboType, int lastTrigger) => Start(combo, comboType, lastTrigger);

    public override void OnAddCombo(ComboType soulType, int value)
    {
        if (value != 0) base.OnAddCombo(soulType, value);
    }
}
