namespace Mythloom.Game.Save;

/// <summary>Passives and buffs of one side, under the keys that their managers assign.</summary>
public sealed class EffectData : SaveRecord<EffectData>
{
    public Dictionary<string, DataPassive> passiveData = [];
    public Dictionary<string, DataBuff> buffData = [];
}

public sealed class DataPassive : SaveRecord<DataPassive>
{
    public int id;
    public int currentCooldown;
    public List<EffectStackData> currentStack = [];
    public EffectSource effectSource;
    public int currentDelayTimer;
    public float currentConditionValue;

    public DataPassive() { }

    public DataPassive(int id, int currentCooldown, List<EffectStackData> currentStack, EffectSource effectSource, int currentDelayTimer,
        float currentConditionValue)
    {
        this.id = id;
        this.currentCooldown = currentCooldown;
        this.currentStack = currentStack;
        this.effectSource = effectSource;
        this.currentDelayTimer = currentDelayTimer;
        this.currentConditionValue = currentConditionValue;
    }
}

public sealed class DataBuff : SaveRecord<DataBuff>
{
    public int id;
    public int currentCooldown;
    public int currentStack;
    public int currentDelayTimer;
    public EffectSource effectSource;

    public DataBuff() { }

    public DataBuff(int id, EffectSource effectSource, int currentCooldown, int currentStack, int currentDelayTimer)
    {
        this.id = id;
        this.effectSource = effectSource;
        this.currentCooldown = currentCooldown;
        this.currentStack = currentStack;
        this.currentDelayTimer = currentDelayTimer;
    }
}
