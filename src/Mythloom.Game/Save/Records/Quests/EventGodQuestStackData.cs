using System.Globalization;
using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Save;

/// <summary>Quests that are shown and claimed together.</summary>
public sealed class EventGodQuestStackData : SaveRecord<EventGodQuestStackData>
{
    /// <summary>One flag for each quest.</summary>
    public bool[] questClaimed = [];

    [JsonProperty(ItemConverterType = typeof(SingleTaskQuest))]
    public QuestData?[] questDatas = [];

    public State state;

    public EventGodQuestStackData() { }

    public EventGodQuestStackData(QuestData?[] quests, State state)
    {
        questDatas = quests;
        questClaimed = new bool[quests.Length];
        this.state = state;
    }

    /// <summary>Moves the quest with this id, and its claim, to an index by swapping; false if it is missing or already there.</summary>
    public bool MoveTo(int id, int place)
    {
        int from = Array.FindIndex(questDatas, quest => quest?.id == id);
        if (from < 0 || from == place) return false;
        (questDatas[from], questDatas[place]) = (questDatas[place], questDatas[from]);
        (questClaimed[from], questClaimed[place]) = (questClaimed[place], questClaimed[from]);
        questDatas[from]?.index = from;
        questDatas[place]!.index = place;
        return true;
    }

    [OnDeserialized]
    void AddMissingFlags(StreamingContext context)
    {
        if (questClaimed.Length < questDatas.Length) Array.Resize(ref questClaimed, questDatas.Length);
    }

    public enum State
    {
        LOCKED = 0,
        UNLOCKED = 1,
        WAIT_TO_CLAIM_REWARD = 2,
        FINISHED = 3,
    }
}

/// <summary>
/// The short saved form of quests that have one task: "q" holds the quest's id, status and index, "t" the task's id, value and status. A
/// second task and the time left are not saved.
/// </summary>
sealed class SingleTaskQuest : JsonConverter
{
    public override bool CanConvert(Type objectType) => true;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not QuestData { taskData: [var task, ..] } quest)
        {
            writer.WriteNull();
            return;
        }
        writer.WriteStartObject();
        writer.WritePropertyName("q");
        writer.WriteValue($"{quest.id}~{(int)quest.status}~{quest.index}");
        writer.WritePropertyName("t");
        writer.WriteValue(string.Create(CultureInfo.InvariantCulture, $"{task.id}~{task.value}~{(int)task.status}"));
        writer.WriteEndObject();
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        var saved = JObject.Load(reader);
        string[] quest = saved.Value<string>("q")!.Split('~');
        string[] task = saved.Value<string>("t")!.Split('~');
        return new QuestData
        {
            id = Number(quest[0]),
            status = (QuestStatus)Number(quest[1]),
            index = Number(quest[2]),
            taskData = [new(Number(task[0]), float.Parse(task[1], CultureInfo.InvariantCulture)) { status = (TaskStatus)Number(task[2]) }],
        };
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
