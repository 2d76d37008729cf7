using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>
/// Saves a unit's state in the record of the run, and reports the player's actions to the quests. Every change is written at once, so that a battle continues
/// after a restart where it was left.
/// </summary>
public class UnitLedger(TargetType side)
{
    public float Health
    {
        get => DataAPIController.GetData<float>(DataPath.CurrentHPDataPath(side));
        set => Write(value, DataPath.CurrentHPDataPath(side));
    }

    public float Block
    {
        get => DataAPIController.GetData<float>(DataPath.CurrentShieldDataPath(side));
        set => Write(value, DataPath.CurrentShieldDataPath(side));
    }

    /// <summary>The hero's maximum health outside battle.</summary>
    public static float HeroMaxHealth => DataAPIController.GetDataByRawKey<float, string>(DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP.ToKey());

    /// <summary>The saved record itself, not a copy; null before the first battle.</summary>
    public EffectData? Effects => DataAPIController.GetRefData<EffectData?>(DataPath.EffectPath(side));

    /// <summary>The modifiers for all cards of the side, except for those of buffs.</summary>
    public List<CardBehaviorModifierData> GlobalCardModifiers
    {
        get => DataAPIController.GetRefData<List<CardBehaviorModifierData>?>(GlobalCardModifiersPath) ?? [];
        set => Write(value, GlobalCardModifiersPath);
    }

    string GlobalCardModifiersPath => side == TargetType.Self ? DataPath.PLAYER_GLOBAL_CARD_MOD : DataPath.ENEMY_GLOBAL_CARD_MOD;

    public void SetPassive(string key, DataPassive data) => WriteEntry(data, DataPath.PassivePath(side), key);

    public void SetBuff(string key, DataBuff data) => WriteEntry(data, DataPath.BuffPath(side), key);

    public virtual void RemovePassive(string key)
    {
        RemoveEntry(DataPath.PassivePath(side), key);
        if (Effects is { } effects) effects.passiveData = WithoutGaps(effects.passiveData);
    }

    public virtual void RemoveBuff(string key)
    {
        RemoveEntry(DataPath.BuffPath(side), key);
        if (Effects is { } effects) effects.buffData = WithoutGaps(effects.buffData);
    }

    /// <summary>Records that the hero gained block, for the quest to win a loop without any.</summary>
    public void RecordBlock()
    {
        if (KeyEventFlags.IsSet(KeyEvent.LoopWithoutBlock))
            WriteEntry(false, DataPath.CACHE_BOOL_FLAG, StringUtility.ToKey((int)KeyEvent.LoopWithoutBlock));
    }

    /// <summary>Saves any other value under its path.</summary>
    public virtual void Write<T>(T value, string path) => DataAPIController.SetData(value, path);

    protected virtual void WriteEntry<T>(T value, string path, string key) => DataAPIController.SetDataByRawKey(value, path, key);

    static void RemoveEntry(string path, string key) => DataAPIController.RemoveDictionaryDataByRawKey(path, key);

    /// <summary>
    /// A dictionary puts its next entry into the gap that a removed one has left. Effects act in the order in which they were added, so the save must keep it.
    /// </summary>
    static Dictionary<string, T> WithoutGaps<T>(Dictionary<string, T> entries) => new(entries);

    /// <summary>Increases a permanent counter and reports it to the quests.</summary>
    public virtual void Count(TaskType deed, int value) => QuestnAchievementController.instance.Add(deed, value, isTrigger: true);

    /// <summary>Reports an action to the quests without a permanent counter.</summary>
    public virtual void Report(TaskType deed, float value, InvokeType how, params int[] data)
    {
        if (how == InvokeType.Set) QuestnAchievementController.instance.SetNonDC(deed, value, data);
        else QuestnAchievementController.instance.AddNonDC(deed, value, data);
    }

    /// <summary>Reports progress to the quests of the current run.</summary>
    public virtual void ReportInRun(TaskType deed, int value, params int[] data) => DataAdventureAPI.SetTaskDataRun(value, deed, data);
}

/// <summary>For forecasts: can be read, but saves and reports nothing.</summary>
public sealed class SilentLedger(TargetType side) : UnitLedger(side)
{
    public override void Write<T>(T value, string path) { }

    protected override void WriteEntry<T>(T value, string path, string key) { }

    public override void RemovePassive(string key) { }

    public override void RemoveBuff(string key) { }

    public override void Count(TaskType deed, int value) { }

    public override void Report(TaskType deed, float value, InvokeType how, params int[] data) { }

    public override void ReportInRun(TaskType deed, int value, params int[] data) { }
}
