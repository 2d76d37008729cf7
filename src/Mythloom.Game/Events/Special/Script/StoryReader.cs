/*
 * Builds events in two passes: Read declares the headings of all files, then fills each event with
 * its settings and dialogue. ReadDialogue calls itself through ReadAnswer for nested answers, and
 * lines wait in queues from which each reader takes only those that fit. Three fields carry state:
 * the events by key, the story's first event, and who stands on the stage. Each setting, speech
 * line, action and answer is read inside Try, so a mistake is reported and the rest goes on.
 * Spoken lines and quest texts pass through Enter, which registers them under a stable key.
 */
using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using static Mythloom.Game.Events.ScriptWords;

namespace Mythloom.Game.Events;

/// <summary>Creates special events from the files described in "content/STORIES.md", and adds their lines to the English texts.</summary>
/// <param name="complain">Receives an error message for each line that is left out.</param>
sealed partial class StoryReader(Action<string> complain)
{
    const string Heading = "==";

    /// <summary>
    /// These words count as settings only between a heading and the first other line. A new word
    /// here also needs a case in Set.
    /// </summary>
    static readonly string[] Settings = ["opens", "chance", "when", "forced", "god", "if", "else"];

    /// <summary>
    /// Shared by all files, so a key must be unique across stories.
    /// </summary>
    readonly Dictionary<string, SpecialEventDataSO> _meetings = [];

    /// <summary>The first event of the story being read.</summary>
    SpecialEventDataSO _root = null!;

    /// <summary>Who stands on the stage where the reader has arrived; null if the meeting has named nobody yet.</summary>
    List<int>? _standing;

    /// <summary>The texts that were read, by table and key.</summary>
    public OrderedDictionary<(string Table, string Key), string> Entries { get; } = [];

    /// <summary>
    /// ToList is needed to finish the first pass. Without it, each story would be declared just
    /// before it is filled, and Meeting would not find events of later files.
    /// </summary>
    public List<SpecialEventDataSO> Read(IEnumerable<(string File, string Text)> scripts)
    {
        // All events are created before any is read, so that they can refer to each other.
        var stories = scripts.Select(script => Declare(ScriptLine.Split(script.File, script.Text))).Where(story => story.Count > 0).ToList();
        foreach (var story in stories)
        {
            // Must be set before Fill, because the category, the root key and the text keys of the
            // whole story come from it.
            _root = story[0].Meeting;
            foreach (var (meeting, lines) in story) Fill(meeting, lines);
        }
        return [.. _meetings.Values];
    }

    /// <summary>
    /// "anna (x): Hello" gives who "anna", with "x" and text "Hello". The speaker is a single word,
    /// and the brackets may be missing, which leaves "with" empty.
    /// </summary>
    [GeneratedRegex(@"^(?<who>\w+)(?: \((?<with>[^)]*)\))?: *(?<text>.+)$")]
    private static partial Regex Speech();

    /// <summary>
    /// "Pay him [coins &gt;= 50]" gives the text "Pay him" and the conditions "coins &gt;= 50".
    /// Only brackets at the very end count; others stay in the text.
    /// </summary>
    [GeneratedRegex(@"^(?<text>.+?)(?: *\[(?<conditions>[^\]]+)\])?$")]
    private static partial Regex Answer();

    static bool IsSetting(ScriptLine line) => !line.IsAnswer && !line.IsAction && Settings.Contains(line.FirstWord);

    List<(SpecialEventDataSO Meeting, List<ScriptLine> Lines)> Declare(List<ScriptLine> lines)
    {
        List<(SpecialEventDataSO Meeting, List<ScriptLine> Lines)> story = [];
        // Lines above the first heading are reported once and left out, since the loop below
        // starts at headings.
        if (lines is [var first, ..] && first.FirstWord != Heading) complain($"{first.Source}: a story begins with \"== key\"");
        foreach (var (index, heading) in lines.Index().Where(line => line.Item.FirstWord == Heading))
        {
            List<ScriptLine> body = [.. lines.Skip(index + 1).TakeWhile(line => line.FirstWord != Heading)];
            // The type has to be settled now, because other events will hold references to this
            // object. Set accepts "if" and "else" only for the branching type.
            var meeting = body.TakeWhile(IsSetting).Any(line => line.FirstWord is "if" or "else")
                ? new BranchStartSpecialEventDataSO(heading.Rest) { Source = heading.Source }
                : new SpecialEventDataSO(heading.Rest) { Source = heading.Source };
            // The first event with a key stays; a later one is left out together with its body.
            if (_meetings.TryAdd(meeting.Key, meeting)) story.Add((meeting, body));
            else complain($"{heading.Source}: {meeting.Key} stands at {_meetings[meeting.Key].Source} already");
        }
        if (story is [var (root, _), ..]) root.SetRootKey(root.Key);
        return story;
    }

    void Fill(SpecialEventDataSO meeting, List<ScriptLine> lines)
    {
        // The first event of a story is filled first, so a "god" setting there passes to all its
        // other events.
        meeting.Category = _root.Category;
        meeting.SetRootKey(_root.Key);
        foreach (var line in lines.TakeWhile(IsSetting)) Try(line, () => Set(meeting, line));
        // Each meeting starts with an empty stage, whatever the previous one left behind.
        _standing = null;
        ReadDialogue(meeting.DialogueLines, new(lines.SkipWhile(IsSetting)));
        // Actions that end the opening dialogue without a choice belong to the event itself. They
        // are moved, not copied, so the list is cleared afterwards.
        meeting.DialogueLines.finishAction.ForEach(meeting.AddDefaultAction);
        meeting.DialogueLines.finishAction.Clear();
        meeting.SetBranchId();
    }

    void Set(SpecialEventDataSO meeting, ScriptLine line)
    {
        switch (Words(line.Text), meeting)
        {
            case (["opens"], _):
                meeting.IsInFirstPool = true;
                break;
            case (["god"], _):
                meeting.Category = SpeicalEventCategory.GodEvent;
                break;
            case (["chance", var share], _):
                meeting.Probability = Share(share);
                break;
            case (["forced", var stages], _):
                meeting.MaxStageHappens = Count(stages);
                break;
            case (["when", ..], _):
                meeting.UnlockCondition.AddRange(ScriptConditions.Read(line.Rest));
                break;
            case (["if", ..], BranchStartSpecialEventDataSO fork):
                fork.successConditions.AddRange(ScriptConditions.Read(line.Rest));
                break;
            // "else camp if coins < 10" makes camp the fail branch with the condition "coins <
            // 10". Skip drops the "if"; with nothing after the key, the text is empty and adds no
            // condition.
            case (["else", var other, .. ([] or ["if", ..]) and var rest], BranchStartSpecialEventDataSO fork):
                fork.SetFailBranch(Meeting(other));
                fork.failConditions.AddRange(ScriptConditions.Read(string.Join(' ', rest.Skip(1))));
                break;
            default:
                throw new FormatException($"\"{line.Text}\" is no setting");
        }
    }

    /// <summary>Reads lines, then answers or actions. Actions with more lines after them become a branch with a button to continue.</summary>
    void ReadDialogue(SpecialEventDialogueData dialogue, Queue<ScriptLine> lines)
    {
        dialogue.DialogueLines.AddRange(ReadSpeech(lines));
        var actions = ReadActions(lines);
        // Nothing follows the actions, so they end this dialogue.
        if (lines.Count == 0)
        {
            dialogue.finishAction.AddRange(actions);
            return;
        }
        // Choices need a spoken line to answer. Without one, all that remains at this level is
        // left out.
        if (dialogue.DialogueLines.Count == 0)
        {
            complain($"{lines.Peek().Source}: a line must be said before {(actions.Count > 0 ? "the actions above" : "the answers")}");
            return;
        }
        if (actions.Count > 0)
        {
            // For a speech, an action and another speech, the first speech gets one choice with
            // the default text. The action hangs on that choice, and the second speech becomes its
            // next dialogue.
            SpecialEventBranchSO goOn = new(FixDialogueLoader.instance.DefaultDialogueChoiceForNormal.Response);
            dialogue.Choices.Add(goOn);
            goOn.Actions.AddRange(actions);
            ReadDialogue(goOn.NextDialogue, lines);
            return;
        }
        // Reading one answer's dialogue changes who stands on the stage, so each answer starts
        // again from the state before the choice.
        var standing = _standing;
        foreach (var line in lines)
        {
            _standing = standing;
            Try(line, () => dialogue.Choices.Add(ReadAnswer(line)));
        }
    }

    SpecialEventBranchSO ReadAnswer(ScriptLine line)
    {
        if (!line.IsAnswer) throw new FormatException("this can't be reached: nothing follows the answers");
        if (Answer().Match(line.Body) is not { Success: true, Groups: var parts }) throw new FormatException("the answer has no text");
        SpecialEventBranchSO branch = new(Spoken(parts["text"].Value)) { Conditions = ScriptConditions.Read(parts["conditions"].Value) };
        Queue<ScriptLine> below = new(line.Children);
        // Actions directly below the answer belong to the choice; ReadDialogue takes only what
        // comes after them.
        branch.Actions.AddRange(ReadActions(below));
        ReadDialogue(branch.NextDialogue, below);
        return branch;
    }

    List<SpecialEventDialogueLineData> ReadSpeech(Queue<ScriptLine> lines)
    {
        var speech = ReadWhile(lines, line => !line.IsAnswer && !line.IsAction, ReadLine);
        // The state must be carried on even between separate groups of speech, because the next
        // group is completed from it.
        _standing = DialogueCast.Complete(speech, _standing);
        return speech;
    }

    SpecialEventDialogueLineData ReadLine(ScriptLine line)
    {
        if (Speech().Match(line.Text) is not { Success: true, Groups: var parts }) throw new FormatException("a line reads \"speaker: text\"");
        RefuseChildren(line.Children);
        int actor = Actor(parts["who"].Value);
        var (cast, isHidden) = DialogueCast.Read(parts["with"].Value);
        return new()
        {
            actorId = actor,
            Cast = cast,
            IsHided = isHidden,
            Side = actor > 0 ? DialogueTalkingSide.Right : DialogueTalkingSide.Left,
            dialogueLines = [Spoken(parts["text"].Value)],
        };
    }

    /// <summary>
    /// Takes lines up to the first that doesn't fit, which stays in the queue for the next reader.
    /// A line is removed before it is read, so one that fails is skipped and can't hold up the
    /// loop.
    /// </summary>
    List<T> ReadWhile<T>(Queue<ScriptLine> lines, Func<ScriptLine, bool> fits, Func<ScriptLine, T> read)
    {
        List<T> results = [];
        while (lines.TryPeek(out var line) && fits(line)) Try(lines.Dequeue(), () => results.Add(read(line)));
        return results;
    }

    void RefuseChildren(IEnumerable<ScriptLine> children)
    {
        if (children.FirstOrDefault() is { } child) complain($"{child.Source}: this can't be reached: it doesn't belong below the line above");
    }

    /// <summary>
    /// Catches only mistakes in the story file; other exceptions pass through. What was done before
    /// the mistake stays, such as a text that was already entered.
    /// </summary>
    void Try(ScriptLine line, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException mistake)
        {
            complain($"{line.Source}: {mistake.Message}");
        }
    }

    SpecialEventDataSO Meeting(string key) => _meetings.GetValueOrDefault(key) ?? throw new FormatException($"there is no meeting \"{key}\"");

    LocalText Spoken(string text) => new(GameConfig.DIALOGUE_LOCALIZE_TABLE, Enter(GameConfig.DIALOGUE_LOCALIZE_TABLE, text));

    /// <summary>Returns the entry's key. It depends only on the story and the wording, so a line may move without losing its translations.</summary>
    string Enter(string table, string text)
    {
        // The digest is padded to eight hex digits. The same wording twice in one story gives the
        // same key and shares one entry.
        string key = $"{_root.Key}_{TextDigest.Of(text):x8}";
        Entries[(table, key)] = text;
        Texts.Define(table, key, text);
        return key;
    }
}
