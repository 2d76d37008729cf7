using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Combat;

/// <summary>
/// Saves a unit's state in the run's record, and reports the player's actions to the quests. Everything is
/// written as soon as it changes, so that a battle goes on after a restart as it was left.
/// </summary>
public class UnitLedger(TargetType side)
{
    const int LoopWithoutBlock = 1;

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

    /// <summary>The most health that the hero has outside battle.</summary>
    public static float HeroMaxHealth => DataAPIController.GetData<float>(DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);

    /// <summary>The live record; none before the first battle.</summary>
    public EffectData? Effects => DataAPIController.GetRefData<EffectData?>(DataPath.EffectPath(side));

    /// <summary>The modifiers on all cards of the side, without those that buffs bring.</summary>
    public List<CardBehaviorModifierData> GlobalCardModifiers
    {
        get => DataAPIController.GetRefData<List<CardBehaviorModifierData>?>(GlobalCardModifiersPath) ?? [];
        set => Write(value, GlobalCardModifiersPath);
    }

    string GlobalCardModifiersPath => side == TargetType.Self ? DataPath.PLAYER_GLOBAL_CARD_MOD : DataPath.ENEMY_GLOBAL_CARD_MOD;

    public void SetPassive(string key, DataPassive data) => WriteEntry(data, DataPath.PassivePath(side), key);

    public void SetBuff(string key, DataBuff data) => WriteEntry(data, DataPath.BuffPath(side), key);

    public void RemovePassive(string key) => RemoveEntry(DataPath.PassivePath(side), key);

    public void RemoveBuff(string key) => RemoveEntry(DataPath.BuffPath(side), key);

    /// <summary>Records that the hero gained block, for the quest to win a loop without any.</summary>
    public void RecordBlock()
    {
        if (DataAPIController.GetData<bool>(DataPath.CACHE_BOOL_FLAG, LoopWithoutBlock))
            WriteEntry(false, DataPath.CACHE_BOOL_FLAG, StringUtility.ToKey(LoopWithoutBlock));
    }

    /// <summary>Saves any other value by its path.</summary>
    public virtual void Write<T>(T value, string path) => DataAPIController.SetData(value, path);

    protected virtual void WriteEntry<T>(T value, string path, string key) => DataAPIController.SetDataByRawKey(value, path, key);

    protected virtual void RemoveEntry(string path, string key) => DataAPIController.RemoveDictionaryDataByRawKey(path, key);

    /// <summary>Counts a deed for good, and tells the quests of it.</summary>
    public virtual void Count(TaskType deed, int value) => QuestnAchievementController.instance.Add(deed, value, isTrigger: true);

    /// <summary>Tells the quests of a deed, without a lasting count.</summary>
    public virtual void Report(TaskType deed, float value, InvokeType how, params int[] data)
    {
        if (how == InvokeType.Set) QuestnAchievementController.instance.SetNonDC(deed, value, data);
        else QuestnAchievementController.instance.AddNonDC(deed, value, data);
    }

    /// <summary>Tells the quests of the run how far a deed has come.</summary>
    public virtual void ReportInRun(TaskType deed, int value, params int[] data) => DataAdventureAPI.SetTaskDataRun(value, deed, data);
}

/// <summary>The ledger of a forecast: it can be read, but saves and reports nothing.</summary>
public sealed class SilentLedger(TargetType side) : UnitLedger(side)
{
    public override void Write<T>(T value, string path)
    {
    }

    protected override void WriteEntry<T>(T value, string path, string key)
    {
    }

    protected override void RemoveEntry(string path, string key)
    {
    }

    public override void Count(TaskType deed, int value)
    {
    }

    public override void Report(TaskType deed, float value, InvokeType how, params int[] data)
    {
    }

    public override void ReportInRun(TaskType deed, int value, params int[] data)
    {
    }
}
