using Newtonsoft.Json;

namespace Mythloom.Game.Events;

/// <summary>
/// Speeches without choices, some of them by a speaker who is chosen when they are shown. They are written as a <see cref="DialogueFile"/>, with
/// <see cref="DialogueFile.Boss"/> for that speaker.
/// </summary>
[JsonConverter(typeof(MultipleLineFileReader))]
public sealed class MultipleLineDialogueData
{
    public List<DynamicActorDialogueLine> DialogueLines { get; init; } = [];
}

public sealed class DynamicActorDialogueLine : SpecialEventDialogueLineData
{
    /// <summary>Spoken by the speaker that is set when the lines are shown.</summary>
    public bool IsDynamicActor;
}

sealed class MultipleLineFileReader : JsonConverter<MultipleLineDialogueData>
{
    public override bool CanWrite => false;

    public override MultipleLineDialogueData ReadJson(
        JsonReader reader, Type type, MultipleLineDialogueData? existing, bool hasExisting, JsonSerializer serializer) =>
        new() { DialogueLines = serializer.Deserialize<DialogueFile>(reader)!.lines.ConvertAll(Line) };

    public override void WriteJson(JsonWriter writer, MultipleLineDialogueData? value, JsonSerializer serializer) => throw new NotSupportedException();

    static DynamicActorDialogueLine Line(DialogueFileLine line) => line.who == DialogueFile.Boss
        ? new() { IsDynamicActor = true, Side = DialogueTalkingSide.Right, dialogueLines = line.says.ConvertAll(DialogueFileReader.Text) }
        : DialogueFileReader.Line<DynamicActorDialogueLine>(line);
}
