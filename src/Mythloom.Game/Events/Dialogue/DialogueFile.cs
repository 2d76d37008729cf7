using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Events;

/// <summary>
/// A dialogue as it is written in "content/dialogues/FOLDER/NAME.json":
/// <code>
/// {
///   "lines": ["campfire: campfire_night", "hero: campfire_relief"],
///   "choices": [
///     { "say": "campfire_rest", "do": 0, "next": "Rested" },
///     { "say": "campfire_leave" }
///   ]
/// }
/// </code>
/// A line is the speaker's name in the table of actors, or "hero", and an entry of the texts "Dialogues". Whom a narrator speaks of can follow in brackets:
/// "ragged_coast (polyphemus, sheep): eye_sleeps". <see cref="DialogueCast"/> says who stands there otherwise.
/// </summary>
public sealed class DialogueFile
{
    public const string Hero = "hero";

    /// <summary>In a <see cref="MultipleLineDialogueData"/>, stands for the speaker that is set when the lines are shown.</summary>
    public const string Boss = "boss";

    /// <summary>The last line stays on the screen until the dice were rolled.</summary>
    public bool waitsForDice;

    public List<DialogueFileLine> lines = [];
    public List<DialogueFileChoice> choices = [];
}

/// <summary>"speaker: text" or "speaker (hidden, actor, actor): text", or in full { "who": "speaker", "with": "actor", "says": ["text", "text"] }.</summary>
[JsonConverter(typeof(DialogueLineReader))]
public sealed class DialogueFileLine
{
    public string who = "";
    public List<string> says = [];

    /// <summary>Who stands on the stage beside the hero, as in brackets behind the speaker.</summary>
    public string with = "";

    /// <summary>Shows only the speaker's silhouette.</summary>
    public bool hidden;

    /// <summary>A narrator's line waits for a button.</summary>
    public bool wait;
}

public sealed class DialogueFileChoice
{
    /// <summary>An entry of the texts "Dialogues".</summary>
    [JsonProperty(Required = Required.Always)] public string say = "";

    /// <summary>The number that the event receives.</summary>
    public int? @do;

    /// <summary>The answer that the event receives to a yes-or-no question.</summary>
    public bool? answer;

    /// <summary>Without it, the answer is locked.</summary>
    public ChoiceNeed needs;

    /// <summary>
    /// What its tooltip explains besides the links of its text: the curses and relics that it can bring, as "cardform_6004" or "relic_KEY",
    /// and an elite, as "elite" or, without spoils, "elite_nospoils".
    /// </summary>
    public List<string> brings = [];

    /// <summary>The dialogue that follows, as "NAME" or, in another folder, "FOLDER/NAME".</summary>
    public string? next;
}

sealed class DialogueFileReader : JsonConverter<DialogueDataSO>
{
    public override bool CanWrite => false;

    public override DialogueDataSO ReadJson(JsonReader reader, Type type, DialogueDataSO? existing, bool hasExisting, JsonSerializer serializer)
    {
        var file = serializer.Deserialize<DialogueFile>(reader)!;
        List<SpecialEventDialogueLineData> lines = [.. file.lines.Select(Line<SpecialEventDialogueLineData>)];
        DialogueCast.Complete(lines, standing: null);
        List<DialogueChoiceSO> choices = [.. file.choices.Select(Choice)];
        return file.waitsForDice
            ? new RollingDiceDialogueDataSO { DialogueLines = lines, Choices = choices }
            : new DialogueDataSO { DialogueLines = lines, Choices = choices };
    }

    public override void WriteJson(JsonWriter writer, DialogueDataSO? value, JsonSerializer serializer) => throw new NotSupportedException();

    internal static T Line<T>(DialogueFileLine line) where T : SpecialEventDialogueLineData, new()
    {
        int actor = line.who == DialogueFile.Hero ? 0 : ActorNamed(line.who);
        var (cast, isHidden) = DialogueCast.Read(line.with);
        return new()
        {
            actorId = actor,
            Cast = cast,
            IsHided = line.hidden || isHidden,
            Side = actor <= 0 ? DialogueTalkingSide.Left : DialogueTalkingSide.Right,
            IsRequiredContinueBtn = line.wait,
            dialogueLines = [.. line.says.Select(Text)],
        };
    }

    static int ActorNamed(string who) => ConfigController.ConfigActor.Records.Find(actor => actor.keyLocalize == who)?.id
        ?? throw new FormatException($"nobody in the table ActorConfig is called \"{who}\"");

    static DialogueChoiceSO Choice(DialogueFileChoice choice)
    {
        if (choice.answer is { } isEven) return new TrueFalseChoiceSO(Text(choice.say), isEven, choice.next) { Links = choice.brings };
        return new(Text(choice.say), choice.@do is null ? ChoiceActionType.DoNothing : ChoiceActionType.PerformAction, choice.@do ?? 0, choice.next)
        {
            Need = choice.needs, Links = choice.brings,
        };
    }

    internal static LocalText Text(string entry) => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, entry);
}

sealed class DialogueLineReader : JsonConverter<DialogueFileLine>
{
    public override bool CanWrite => false;

    public override DialogueFileLine ReadJson(JsonReader reader, Type type, DialogueFileLine? existing, bool hasExisting, JsonSerializer serializer)
    {
        var line = new DialogueFileLine();
        if (reader.TokenType != JsonToken.String)
        {
            serializer.Populate(reader, line);
            return line;
        }
        string[] parts = ((string)reader.Value!).Split(':', StringSplitOptions.TrimEntries);
        if (parts is not [{ Length: > 0 } speaker, { Length: > 0 } text]) throw new FormatException($"\"{reader.Value}\" is not \"speaker: text\"");
        string[] names = speaker.TrimEnd(')').Split('(', 2, StringSplitOptions.TrimEntries);
        line.who = names[0];
        line.with = names.ElementAtOrDefault(1) ?? "";
        line.says.Add(text);
        return line;
    }

    public override void WriteJson(JsonWriter writer, DialogueFileLine? value, JsonSerializer serializer) => throw new NotSupportedException();
}
