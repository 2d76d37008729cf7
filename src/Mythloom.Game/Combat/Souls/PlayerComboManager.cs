using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The souls that the hero collects by playing cards.</summary>
public sealed class PlayerComboManager(PlayerUnit hero) : ComboManager(hero)
{
    const int PureSoulsForQuest = 80;

    /// <summary>The highest number of souls in this turn, by colour.</summary>
    readonly int[] comboAddedInThisTurn = new int[5];

    /// <summary>The highest number of pure souls in this battle.</summary>
    int lastestPureCombo;

    public ISoulContainer soulContainer { get; set; } = ISoulContainer.Unseen;

    protected override ISoulContainer Gauge => soulContainer;

    /// <summary>Restores the souls from the save. Effects are registered again when they are restored themselves.</summary>
    public void Init()
    {
        var saved = DataAPIController.GetData<DataCharacterSoulCollected?>(DataPath.SOUL_COLLECTED_DATA_CHARACTER) ?? new();
        Array.Clear(comboAddedInThisTurn);
        Start(saved.currentSoul, saved.currentSoulType, saved.lastSoulTriggered);
        lastestPureCombo = CurrentSoulType == ComboType.PureCombo ? combo : 0;
        if (CurrentSoulType == ComboType.None) soulContainer.Init(ComboType.None, ComboType.None, 0, 1);
        else soulContainer.Init(CurrentSoulType, CurrentSoulType, combo, MainMilestone);
    }

    public override void RegisterComboConverter(int index, IConverter<ComboType> converter)
    {
        base.RegisterComboConverter(index, converter);
        var converted = GetComboType(CurrentSoulType);
        if (converted != CurrentSoulType && (!IsRestoring || ConvertComboToSource(converted) == CurrentSoulType)) SetSoulType(converted);
    }

    public override void UnregisterComboConverter(int index, IConverter<ComboType> converter)
    {
        var before = GetComboType(CurrentSoulType);
        base.UnregisterComboConverter(index, converter);
        if (GetComboType(CurrentSoulType) is var after && after != before) SetSoulType(after);
    }

    public void SaveData() => parent.Ledger.Write(
        new DataCharacterSoulCollected { currentSoul = combo, currentSoulType = CurrentSoulType, lastSoulTriggered = lastTrigged },
        DataPath.SOUL_COLLECTED_DATA_CHARACTER);

    /// <summary>Called at the end of the turn. Reports the numbers to the quests.</summary>
    public void Reset()
    {
        for (int colour = 0; colour < comboAddedInThisTurn.Length; colour++)
        {
            if (comboAddedInThisTurn[colour] == 0) continue;
            parent.Ledger.ReportInRun(TaskType.ReachComboInOneTurn, comboAddedInThisTurn[colour], colour);
            comboAddedInThisTurn[colour] = 0;
        }
    }

    public void InitSimulateCombo(PredictionComboManager e) => e.Init(combo, CurrentSoulType, lastTrigged);

    protected override void OnGained()
    {
        if (CurrentSoulType == ComboType.PureCombo && combo >= PureSoulsForQuest && lastestPureCombo < PureSoulsForQuest)
        {
            lastestPureCombo = combo;
            parent.Ledger.Report(TaskType.Reach80PureCombo, 1, InvokeType.Add);
        }
        int colour = (int)CurrentSoulType;
        comboAddedInThisTurn[colour] = Math.Max(comboAddedInThisTurn[colour], combo);
    }

    protected override void OnMilestone(int souls, int times) =>
        parent.Ledger.Report(TaskType.ReachComboMilestone, times, InvokeType.Add, souls, (int)CurrentSoulType);
}
