using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>One measurable goal of a quest.</summary>
public sealed class ConfigTaskRecord
{
    public int id;
    [JsonConverter(typeof(JsonConverterEnum<TaskType>))] public TaskType taskType;
    public List<int> listParams = [];

    /// <summary>The kind of progress reports that count.</summary>
    [JsonConverter(typeof(JsonConverterEnum<InvokeType>))] public InvokeType invokeType;
    [JsonConverter(typeof(JsonConverterEnum<ValueConditionType>))] public ValueConditionType valueConditionType;

    /// <summary>The only mode that counts; none for all modes.</summary>
    [JsonConverter(typeof(JsonConverterEnum<GameMode>))] public GameMode gameMode;
    public float goal;
    public bool isUsingTimer;

    /// <summary>Measures a counter of the whole save instead of its own progress.</summary>
    public bool useDC;
}
