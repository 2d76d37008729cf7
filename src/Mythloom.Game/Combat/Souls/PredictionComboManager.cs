using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The souls of a foretold battle.</summary>
public sealed class PredictionComboManager(UnitIngame parent)
{
    public UnitIngame parent = parent;

    public ComboType CurrentSoulType => throw new NotImplementedException();
    public (ComboType, int) GetCurrentCombo() => throw new NotImplementedException();
    public void Init(int combo, ComboType comboType, int lastTrigger) => throw new NotImplementedException();
    public void OnAddCombo(ComboType soulType, int value) => throw new NotImplementedException();
    public void AddMilestoneMod(ComboType soulType, StatModifier mod) => throw new NotImplementedException();
    public void RemoveMilestoneMod(ComboType soulType, string key) => throw new NotImplementedException();
    public void RegisterComboConverter(int index, IConverter<ComboType> converter) => throw new NotImplementedException();
    public void UnregisterComboConverter(int index, IConverter<ComboType> converter) => throw new NotImplementedException();
    public void RegisterComboBonus(IBonus bonus) => throw new NotImplementedException();
    public void UnRegisterComboBonus(IBonus bonus) => throw new NotImplementedException();
}
