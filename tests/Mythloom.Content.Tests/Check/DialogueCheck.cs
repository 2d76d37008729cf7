using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Tests.Config.Content;

/// <summary>Reads all dialogues and checks their speakers, texts and references to other dialogues.</summary>
public static class DialogueCheck
{
    const string Folder = "dialogues/";
    const int MostChoices = 4;

    public static List<string> Run() => [.. Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, Folder), "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(ContentFiles.Root, file).Replace('\\', '/')).Order().SelectMany(Check)];

    /// <summary>The choice of a stage names and describes each event that it offers.</summary>
    public static IEnumerable<string> EventsWithoutWords() =>
        from type in StageEventController.Types
        where type is not (StageEventType.None or StageEventType.FixedBattle)
        from end in new[] { "_title", "_des" }
        let entry = StageEventIconCollection.GetSpriteSet(type, isShowVisualGroup: false).Data.keyLocalize + end
        where Texts.Find(Texts.English, "General", entry) is null
        select $"the event {type} has no text \"{entry}\" in General";

    static IEnumerable<string> Check(string file)
    {
        try
        {
            // The game's own reader knows the fields and reports wrong ones.
            ContentFiles.ReadJson<DialogueFile>(file);
        }
        catch (FormatException mistake)
        {
            return [mistake.Message];
        }
        var dialogue = JObject.Parse(ContentFiles.ReadText(file));
        List<string> mistakes = [.. from found in Follow(dialogue, file[Folder.Length..(file.LastIndexOf('/') + 1)])
            where found.Mistake is not null
            select $"{file}, line {found.At.LineNumber}, column {found.At.LinePosition}: {found.Mistake}"];
        bool hasBoss = dialogue.SelectTokens("lines[*]").Any(static line => line.ToObject<DialogueFileLine>()!.who == DialogueFile.Boss);
        return mistakes.Count > 0 || hasBoss ? mistakes : CheckCast(file);
    }

    /// <summary>Reads the dialogue as the game does, and checks who is seen in it.</summary>
    static IEnumerable<string> CheckCast(string file) =>
        from line in ContentFiles.ReadJson<DialogueDataSO>(file).DialogueLines
        let mistake = CastCheck.Find(line)
        where mistake is not null
        select $"{file}: {mistake}";

    static IEnumerable<(IJsonLineInfo At, string? Mistake)> Follow(JObject dialogue, string folder)
    {
        if (dialogue["lines"]?.Any() != true) yield return (dialogue, "nothing is said");
        foreach (var line in dialogue.SelectTokens("lines[*]"))
        {
            var group = line.ToObject<DialogueFileLine>()!;
            yield return (line, group.says.Count == 0 ? "nothing is said" : Speaker(group.who));
            foreach (var (place, text) in group.says.Index()) yield return (line is JObject ? line["says"]![place]! : line, Text("Dialogues", text));
        }
        foreach (var (place, choice) in dialogue.SelectTokens("choices[*]").Index())
        {
            if (place == MostChoices) yield return (choice, $"there is room for {MostChoices} choices");
            yield return (choice["say"]!, Text("Dialogues", (string)choice["say"]!));
            foreach (var link in choice["brings"] ?? new JArray()) yield return (link, Thing($"{link}"));
            if (choice["next"] is not { } next) continue;
            string path = $"{next}".Contains('/') ? $"{next}" : folder + next;
            if (!ContentFiles.Has($"{Folder}{path}.json")) yield return (next, $"there is no dialogue {path}");
        }
    }

    static string? Thing(string link) => KeywordTooltipDataExtension.OfLink(link) switch
    {
        { type: TooltipData.TooltipType.Card } card =>
            ConfigController.ConfigCardData.HasRecord(new Int2(int.Parse(card.content), 0)) ? null : $"there is no card {card.content}",
        { type: TooltipData.TooltipType.NonLocalze } => null,
        var other => Text(other.table, other.header),
    };

    static string? Speaker(string who) => who is DialogueFile.Hero or DialogueFile.Boss ? null
        : ConfigController.ConfigActor.Records.Find(actor => actor.keyLocalize == who) switch
        {
            null => $"nobody in the table ActorConfig is called \"{who}\"",
            { dialogueType: DialogueType.Narrator } => Text("General", who + "_title"),
            _ => null,
        };

    static string? Text(string table, string entry) => Texts.Find(Texts.English, table, entry) is null ? $"there is no text \"{entry}\" in {table}" : null;
}
