namespace Mythloom.Game.Config;

/// <summary>One effect that a passive, a class, a hero or a curse triggers: an executer, another passive or a buff.</summary>
public sealed class PassiveActiveEffectData
{
    public PassiveActiveEffect type;
    public TargetType target;

    /// <summary>An id of the executer, passive or buff table, as <see cref="type"/> says.</summary>
    public int idEffect;
    public ExecuterTargetParamData parameters = new();

    /// <summary>How often it happens. For a buff or a passive it multiplies the stacks.</summary>
    public float executeTime = 1;

    /// <summary>A condition that must hold or, when negative, must not; 0 for none.</summary>
    public int activeCondition;

    public PassiveActiveEffectData() { }

    public PassiveActiveEffectData(PassiveActiveEffect type, TargetType target, int idEffect, ExecuterTargetParamData parameters, float executeTime,
        int activeCondition)
    {
        this.type = type;
        this.target = target;
        this.idEffect = idEffect;
        this.parameters = parameters;
        this.executeTime = executeTime;
        this.activeCondition = activeCondition;
    }

    /// <summary>A copy of the effect with another number of times. It has no condition, because that was checked before.</summary>
    public PassiveActiveEffectData(PassiveActiveEffectData data, float executeTime)
        : this(data.type, data.target, data.idEffect, data.parameters, executeTime, 0) { }

    public int ExecuteTime => (int)executeTime;

    [UnusedByGame]
    public float Strength => executeTime;

    /// <summary>Reads "type~target~id~p1,p2,feedback~times~condition", of which the first three must be there.</summary>
    public static PassiveActiveEffectData FromString(string text)
    {
        Pieces parts = new(text, '~');
        var type = (PassiveActiveEffect)parts.Member(0, typeof(PassiveActiveEffect));
        bool isStep = type == PassiveActiveEffect.ActiveExecter;
        int id = isStep ? ExecuterNames.Read(parts.Text(2)) : parts.Whole(2);
        string shape = isStep ? EffectShapes.OfExecuter(id) : "n*";
        var parameters = parts.Count > 3 ? ExecuterTargetParamData.FromString(parts.Text(3), ',', shape) : new();
        return new(type, (TargetType)parts.Member(1, typeof(TargetType)), id, parameters, parts.Whole(4, 1), parts.Whole(5, 0));
    }
}

public class JsonConvertActiveEffectData() : EntriesConverter<PassiveActiveEffectData>(PassiveActiveEffectData.FromString);
