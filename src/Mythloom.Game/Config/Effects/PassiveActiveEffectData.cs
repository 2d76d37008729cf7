namespace Mythloom.Game.Config;

/// <summary>One thing that a passive, a class, a hero or a curse sets off: an executer, another passive or a buff.</summary>
public sealed class PassiveActiveEffectData
{
    public PassiveActiveEffect type;
    public TargetType target;

    /// <summary>An id of the executer, passive or buff table, as <see cref="type"/> says.</summary>
    public int idEffect;
    public ExecuterTargetParamData parameters = new();

    /// <summary>How often it happens. For a buff or a passive these are the stacks, scaled by the stacks that fired.</summary>
    public float executeTime = 1;

    /// <summary>A condition that must hold or, when negative, must not; 0 for none.</summary>
    public int activeCondition;

    public PassiveActiveEffectData()
    {
    }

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

    /// <summary>The same effect, another number of times. Its condition has been asked by then and is left out.</summary>
    public PassiveActiveEffectData(PassiveActiveEffectData data, float executeTime)
        : this(data.type, data.target, data.idEffect, data.parameters, executeTime, 0)
    {
    }

    public int ExecuteTime => (int)executeTime;

    public float Strength => executeTime;

    /// <summary>Reads "type~target~id~p1,p2,feedback~times~condition", of which the first three must be there.</summary>
    public static PassiveActiveEffectData FromString(string text)
    {
        string[] parts = text.Split('~');
        int Number(int i, int absent) => i < parts.Length ? int.Parse(parts[i]) : absent;

        return new((PassiveActiveEffect)int.Parse(parts[0]), (TargetType)int.Parse(parts[1]), int.Parse(parts[2]),
            parts.Length > 3 ? ExecuterTargetParamData.FromString(parts[3], ',') : new(), Number(4, 1), Number(5, 0));
    }
}

/// <summary>Effects joined by ";".</summary>
public class JsonConvertActiveEffectData : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(PassiveActiveEffectData);

    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(PassiveActiveEffectData.FromString).ToList();

    protected override string Write(object value) => throw new NotImplementedException();
}
