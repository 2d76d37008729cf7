using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The souls that the hero collects by playing cards, and the powers that they set free.</summary>
public sealed class PlayerComboManager(PlayerUnit parent)
{
    public ISoulContainer soulContainer = ISoulContainer.Unseen;
    public PlayerUnit parent = parent;

    public ComboType CurrentSoulType => throw new NotImplementedException();
    public (ComboType, int) GetCurrentCombo() => throw new NotImplementedException();
    public void Init() => throw new NotImplementedException();
    public void OnAddCombo(ComboType soulType, int value) => throw new NotImplementedException();
    public void AddMilestoneMod(ComboType soulType, StatModifier mod) => throw new NotImplementedException();
    public void RemoveMilestoneMod(ComboType soulType, string key) => throw new NotImplementedException();
    public void RegisterComboConverter(int index, IConverter<ComboType> converter) => throw new NotImplementedException();
    public void UnregisterComboConverter(int index, IConverter<ComboType> converter) => throw new NotImplementedException();
    public void RegisterComboBonus(IBonus bonus) => throw new NotImplementedException();
    public void UnRegisterComboBonus(IBonus bonus) => throw new NotImplementedException();
    public void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) => throw new NotImplementedException();
    public void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) => throw new NotImplementedException();
    public void SaveData() => throw new NotImplementedException();

    /// <summary>The turn is over.</summary>
    public void Reset() => throw new NotImplementedException();
    public void InitSimulateCombo(PredictionComboManager e) => throw new NotImplementedException();
}
