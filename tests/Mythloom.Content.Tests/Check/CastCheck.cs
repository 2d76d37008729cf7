using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Tests.Config.Content;

/// <summary>Finds lines that speak of somebody whom the player can't see.</summary>
public static class CastCheck
{
    /// <summary>The narrators of stage events, each of which has a picture of what the hero finds there.</summary>
    static readonly HashSet<string> Pictured =
        [.. StageEventController.Types.Select(type => StageEventIconCollection.GetSpriteSet(type, isShowVisualGroup: false).Data.keyLocalize)];

    /// <summary>What is wrong with the cast of a line, if anything.</summary>
    public static string? Find(SpecialEventDialogueLineData line)
    {
        string text = line.dialogueLines[0].Text;
        foreach (int id in (line.Cast ?? []).Append(line.actorId).Where(static id => id > 0))
        {
            var actor = ConfigController.ConfigActor.GetRecordByKeySearch(id)!;
            if (actor.dialogueType == DialogueType.Normal && !Puppets.Has(actor.entityPath)) return $"{actor.keyLocalize} has no figure: “{text}”";
        }
        if (line.Cast is not null || line.actorId <= 0) return null;
        string narrator = ConfigController.ConfigActor.GetRecordByKeySearch(line.actorId)!.keyLocalize;
        return Pictured.Contains(narrator) && !text.Contains('“') ? null
            : $"nobody is seen, write \"{narrator} (who is there)\" or \"{narrator} (alone)\": “{text}”";
    }
}
