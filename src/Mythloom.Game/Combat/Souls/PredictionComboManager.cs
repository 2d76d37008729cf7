using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The souls of a simulated unit. They are not displayed, and effects convert them only with the next gain.</summary>
public sealed class PredictionComboManager(UnitIngame unit) : ComboManager(unit)
{
    /// <summary>Takes over the hero's souls. The simulated effects are restored afterwards, until <see cref="EndRestoring"/>.</summary>
    public void Init(int combo, ComboType comboType, int lastTrigger)
    {
        IsRestoring = true;
        Start(combo, comboType, lastTrigger);
    }

    public void EndRestoring()
    {
        IsRestoring = false;
        if (CurrentSoulType != ComboType.None) SetSoulType(CurrentSoulType);
    }

    public override void OnAddCombo(ComboType soulType, int value)
    {
        if (value != 0) base.OnAddCombo(soulType, value);
    }
}
