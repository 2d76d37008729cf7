using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>
/// Finds out who stands on the stage beside the hero while a line is said. Everyone who speaks in a text is there from its first line, and stays until a
/// line names others: "road (neith, arachne): text", or "road (alone): text" for nobody.
/// </summary>
static class DialogueCast
{
    public const string Hidden = "hidden", Alone = "alone";

    /// <summary>Reads the words in brackets behind a speaker. The cast is null if they name nobody.</summary>
    /// <exception cref="FormatException">A name is not in the table of actors.</exception>
    public static (List<int>? Cast, bool IsHidden) Read(string words)
    {
        var parts = ScriptWords.Parts(words, ',');
        List<string> names = [.. parts.Where(static word => word != Hidden)];
        List<int>? cast = names.Count == 0 ? null : [.. names.Where(static name => name != Alone).Select(ScriptWords.Actor)];
        return (cast, parts.Length > names.Count);
    }

    /// <summary>Sets the cast of each line that names nobody.</summary>
    /// <param name="lines">Lines that are said one after another.</param>
    /// <param name="standing">Who stands there before the first line; null if nothing is known.</param>
    /// <returns>Who stands there after the last line.</returns>
    public static List<int>? Complete(IReadOnlyList<SpecialEventDialogueLineData> lines, List<int>? standing)
    {
        List<int> speakers = [.. lines.Select(static line => line.actorId).Where(IsFigure).Distinct()];
        if (speakers.Count > 0) standing = [.. (standing ?? []).Union(speakers)];
        foreach (var (place, line) in lines.Index())
        {
            standing = line.Cast ?? standing ?? OwnFigure(line.actorId);
            if (IsFigure(line.actorId) && !standing!.Contains(line.actorId)) standing = [.. standing, line.actorId];
            line.Cast = standing;
            // Who is hidden at first can't be seen while he is announced.
            if (IsNarrator(line.actorId) && lines.Skip(place).FirstOrDefault(static next => IsFigure(next.actorId)) is { IsHided: true } next)
                line.IsHided |= standing?.Contains(next.actorId) == true;
        }
        return standing;
    }

    /// <summary>An event can have a figure of its own, which is entered in its narrator's row.</summary>
    static List<int>? OwnFigure(int actor) => Row(actor) is { entityPath: not "" } ? [actor] : null;

    static bool IsFigure(int actor) => actor > 0 && !IsNarrator(actor);

    static bool IsNarrator(int actor) => Row(actor) is { dialogueType: DialogueType.Narrator };

    static ActorConfigRecord? Row(int actor) => actor > 0 ? ConfigController.ConfigActor.GetRecordByKeySearch(actor) : null;
}
