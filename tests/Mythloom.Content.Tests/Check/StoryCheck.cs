using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Game.Events;

namespace Mythloom.Tests.Config.Content;

/// <summary>Reads the special events and follows every branch: each must be reachable and lead to an end.</summary>
public sealed partial class StoryCheck
{
    const int MostAnswers = 4;

    readonly SpecialEventCollection _stories;

    public StoryCheck(IEnumerable<(string File, string Text)> scripts)
    {
        scripts = [.. scripts];
        _stories = new(scripts, Mistakes.Add);
        Mistakes.AddRange(scripts.SelectMany(static script => BrokenPromises(script.File, script.Text.Split('\n'))));
        Mistakes.AddRange(scripts.SelectMany(static script => UncountedCurses(script.File, script.Text.Split('\n'))));
        var reached = Reach(_stories.Records.Where(meeting => meeting.IsInFirstPool), meeting => meeting.FollowUps);
        foreach (var meeting in _stories.Records)
        {
            if (!reached.Contains(meeting)) Note(meeting.Source, $"{meeting} can't be reached: it doesn't open, and nothing that does leads to it");
            if (meeting.DialogueLines.DialogueLines.Count + meeting.DefaultActions.Count == 0) Note(meeting.Source, "nothing is said or done");
            if (!CanEnd(meeting, [])) Note(meeting.Source, $"{meeting} has no way out: every branch leads straight back to it");
            CheckConditions(meeting);
            CheckDialogue(meeting, meeting.DialogueLines, meeting.DefaultActions);
        }
        foreach (var action in _stories.ActionRecords) CheckAction(action);
        CheckRelics();
    }

    public List<string> Mistakes { get; } = [];

    /// <summary>Conditions and actions that no story uses. Conditions of relics that stories give are counted as used.</summary>
    public IEnumerable<string> Unused =>
    [
        .. Enum.GetValues<WorldConditionType>().Except(_stories.Records.SelectMany(ConditionsOf).Select(condition => condition.type)).Select(type => $"{type}"),
        .. typeof(SpecialEventBranchActionSO).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SpecialEventBranchActionSO)))
            .Except(_stories.ActionRecords.Select(action => action.GetType())).Select(type => type.Name),
    ];

    /// <summary>Answers with a number that neither what follows nor a relic given there has: "Pay 20 Coins" above "pay 25 coins".</summary>
    static IEnumerable<string> BrokenPromises(string file, string[] lines) =>
        from line in lines.Index()
        let answer = Answer().Match(line.Item)
        where answer.Success
        let below = lines.Skip(line.Index + 1).TakeWhile(next => next.Length == 0 || next.StartsWith(answer.Groups[1].Value + ' '))
        let actions = WithVictory(below.Where(IsAction), lines)
        let kept = Relic().Replace(actions, static relic => $"{relic.Groups[1]} {Texts.Adventure($"relic_{relic.Groups[2]}_des")}")
        from number in NumbersIn(answer.Groups[2].Value)
        where number.Count() > NumbersIn(kept).Where(other => other.Key == number.Key).Sum(static other => other.Count())
        select $"{file}, line {line.Index + 1}: the answer says {number.Key}, but nothing below it does";

    /// <summary>Answers that bring several curses of a kind, which their tooltip shows once, and don't say how many.</summary>
    static IEnumerable<string> UncountedCurses(string file, string[] lines) =>
        from line in lines.Index()
        let answer = Answer().Match(line.Item)
        where answer.Success
        let below = lines.Skip(line.Index + 1).TakeWhile(static next => next.StartsWith(' ') && !Answer().IsMatch(next))
        from curses in Curses().Matches(WithVictory(below.Where(IsAction), lines))
        where !NumbersIn(answer.Groups[2].Value).Any(number => number.Key == curses.Groups[1].Value)
        select $"{file}, line {line.Index + 1}: the answer brings {curses.Groups[1]} curses and doesn't say so";

    /// <summary>The actions of an answer, and those of the meeting that follows its victory.</summary>
    static string WithVictory(IEnumerable<string> actions, string[] lines)
    {
        string all = string.Join('\n', actions);
        if (Victory().Match(all) is not { Success: true } won) return all;
        var meeting = lines.SkipWhile(line => line != $"== {won.Groups[1]}").Skip(1).TakeWhile(static line => !line.StartsWith("== "));
        return string.Join('\n', [all, .. meeting.Where(IsAction)]);
    }

    static IEnumerable<IGrouping<string, Match>> NumbersIn(string text) => Number().Matches(text).GroupBy(static number => number.Value);

    static bool IsAction(string line) => line.TrimStart().StartsWith('>');

    [GeneratedRegex(@"^( *)\* ([^\[]+)")]
    private static partial Regex Answer();

    [GeneratedRegex(@"> cards .*?\b(\d+) x 6\d{3}")]
    private static partial Regex Curses();

    [GeneratedRegex(@"> fight .* then (\S+)")]
    private static partial Regex Victory();

    [GeneratedRegex(@"relic (\d*) ?(\w+)")]
    private static partial Regex Relic();

    [GeneratedRegex(@"\d+(?![^{]*\})")]
    private static partial Regex Number();

    static HashSet<SpecialEventDataSO> Reach(IEnumerable<SpecialEventDataSO> start, Func<SpecialEventDataSO, IEnumerable<SpecialEventDataSO>> next)
    {
        HashSet<SpecialEventDataSO> reached = [];
        for (Queue<SpecialEventDataSO> open = new(start); open.TryDequeue(out var meeting);)
            if (reached.Add(meeting))
                foreach (var other in next(meeting)) open.Enqueue(other);
        return reached;
    }

    static IEnumerable<SpecialEventConditionData> OneShotConditions(SpecialEventDataSO meeting) =>
    [
        .. meeting.DialogueLines.AllBranches.SelectMany(branch => branch.Conditions),
        .. meeting is BranchStartSpecialEventDataSO fork ? fork.successConditions.Concat(fork.failConditions) : [],
    ];

    static IEnumerable<SpecialEventConditionData> ConditionsOf(SpecialEventDataSO meeting) =>
    [
        .. meeting.UnlockCondition, .. OneShotConditions(meeting),
        .. meeting.AllActions.OfType<AddWorldItemActionSO>().SelectMany(action => action.itemData)
            .SelectMany(item => SpecialEventCollection.GetItems(item.key)!.activeConditions),
    ];

    /// <summary>Whether the meeting only takes place if this condition of an answer holds.</summary>
    static bool IsGiven(SpecialEventDataSO meeting, SpecialEventConditionData needed) =>
        meeting.UnlockCondition.Exists(given => given.type == needed.type && given.Key == needed.Key && given.paramaters.SequenceEqual(needed.paramaters));

    /// <summary>Whether the phase can end from here without repeating a meeting.</summary>
    static bool CanEnd(SpecialEventDataSO meeting, SpecialEventDataSO[] way)
    {
        return !way.Contains(meeting) && Ends(meeting.DefaultActions) && Leaves(meeting.DialogueLines);

        bool Leaves(SpecialEventDialogueData dialogue) => dialogue.Choices.Count == 0 ? Ends(dialogue.finishAction)
            : dialogue.Choices.Exists(branch => branch.Conditions.Count == 0 && Ends(branch.Actions) && Leaves(branch.NextDialogue));

        bool Ends(List<SpecialEventBranchActionSO> actions) => actions
            .Where(action => action is InsertSpecialEventBranchActionSO or FixBattleEventBranchActionSO)
            .SelectMany(action => action.FollowUps).All(next => CanEnd(next, [.. way, meeting]));
    }

    void Note(string source, string mistake) => Mistakes.Add($"{source}: {mistake}");

    void CheckConditions(SpecialEventDataSO meeting)
    {
        if (OneShotConditions(meeting).Any(condition => condition.type == WorldConditionType.StayInMap))
            Note(meeting.Source, "a branch can't be reached: \"same map\" holds only in \"when\"");
        if (meeting.UnlockCondition.Concat(OneShotConditions(meeting))
            .Any(condition => condition.type is WorldConditionType.FightingCharacter or WorldConditionType.FightingCharacterRace))
            Note(meeting.Source, "a branch can't be reached: nobody is fought between stages");
    }

    void CheckDialogue(SpecialEventDataSO meeting, SpecialEventDialogueData dialogue, List<SpecialEventBranchActionSO> lastActions)
    {
        CheckBattleIsLast(lastActions, isFollowed: false);
        foreach (string mistake in dialogue.DialogueLines.Select(CastCheck.Find).OfType<string>()) Note(meeting.Source, mistake);
        if (dialogue.Choices.Count == 0) return;
        string after = $"after “{dialogue.DialogueLines[^1].dialogueLines[^1].Text}”";
        if (dialogue.Choices.TrueForAll(branch => branch.Conditions.Count > 0))
            Note(meeting.Source, $"there is no way out {after}: every answer has a condition");
        if (meeting.IsInFirstPool && dialogue.Choices.Count(branch => branch.Conditions.TrueForAll(needed => IsGiven(meeting, needed))) < 2)
            Note(meeting.Source, $"some players have only one answer {after}: ask in \"when\" for what another one needs");
        if (dialogue.Choices.Count > MostAnswers) Note(meeting.Source, $"there is room for {MostAnswers} answers {after}");
        foreach (var branch in dialogue.Choices)
        {
            CheckBattleIsLast(branch.Actions, isFollowed: branch.NextDialogue.DialogueLines.Count > 0);
            CheckDialogue(meeting, branch.NextDialogue, branch.NextDialogue.finishAction);
        }
    }

    void CheckBattleIsLast(List<SpecialEventBranchActionSO> actions, bool isFollowed)
    {
        foreach (var battle in actions.SkipLast(isFollowed ? 0 : 1).OfType<FixBattleEventBranchActionSO>())
            Note(battle.Source, "what follows a fight can't be reached: put it into the meeting after \"then\"");
    }

    void CheckAction(SpecialEventBranchActionSO action)
    {
        string? mistake = action switch
        {
            ReturnWorldQuestActionSO end when _stories.GetSpecialEventAction(end.worldQuest) is null => $"no quest is called {end.worldQuest}",
            RecieveQuestActionSO { IconName: { } icon } when !Pictures.Has(icon) => $"there is no picture {icon}",
            RecieveQuestActionSO { successBranch: null } => "the quest has no \"done\"",
            RecieveQuestActionSO quest when !IsServed(quest.questData) => "the quest can't be done: no map of the island has what it asks for",
            RecieveQuestActionSO quest when _stories.GetSpecialEventAction(quest.Key) is RecieveQuestActionSO first
                && (first.localizeKey, first.successBranch, first.failBranch) != (quest.localizeKey, quest.successBranch, quest.failBranch) =>
                $"another quest is called {quest.Key}, at {first.Source}",
            EncounterFakeMerchantActionSO { buyAction: FixBattleEventBranchActionSO } => "a fight can't follow a purchase directly: use \"now\"",
            _ => null,
        };
        if (mistake is not null) Note(action.Source, mistake);
    }

    /// <summary>A hero gets nothing for a unique relic that he has already, so there must be only one way to it.</summary>
    void CheckRelics()
    {
        var gifts = from meeting in _stories.Records
                    from gift in meeting.AllActions.OfType<AddWorldItemActionSO>()
                    where gift is not RemoveWorldItemActionSO
                    from item in gift.itemData
                    let relic = SpecialEventCollection.GetItems(item.key)!
                    where relic is { IsUnique: true, isBurden: false }
                    group (gift.Source, meeting.RootKey) by relic;
        foreach (var given in gifts)
        {
            if (given.Key.dropWeight > 0) Note(given.First().Source, $"elites leave {given.Key.key} too");
            if (given.DistinctBy(gift => gift.RootKey).Count() > 1) Note(given.Last().Source, $"another story gives {given.Key.key} too");
        }
    }

    static bool IsServed(SpecialEventQuestAction goal) => ConfigController.ConfigMap.Records
        .SelectMany(map => Game.Run.WorldResource.EnemiesOf(map.id))
        .Any(enemy => Game.Run.WorldResource.IsAbout(goal.TaskType, goal.Paramaters[0], enemy));
}
