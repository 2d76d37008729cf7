using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Events;

/// <summary>Tries every answer of every registered event twice: without interruption, and with a restart at every line.</summary>
public class EveryAnswerTests
{
    const int LongestPath = 40;

    /// <summary>Here the player picks the curse, chance does, or there is no answer.</summary>
    static readonly StageEventType[] UnnamedCurses =
    [
        StageEventType.CursedCommotion, StageEventType.SacredExchange, StageEventType.WishingWell, StageEventType.CorruptedCleansingFountain,
        StageEventType.CustomChallenge,
    ];

    public enum Hero
    {
        Ordinary,

        /// <summary>No money, one point of health, and a deck of one card.</summary>
        Destitute,

        /// <summary>A full bag, full skill slots, and no card that can take a gem.</summary>
        Laden,
    }

    public static IEnumerable<object[]> Cases =>
        from type in StageEventController.Types.Union(
            [StageEventType.CampfireStory, StageEventType.LuckyGodBlessingStory, StageEventType.TrapStory, StageEventType.CleansingFountainStory])
        where type != StageEventType.None
        from hero in Enum.GetValues<Hero>()
        select new object[] { type, hero };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Every_answer_leads_on_and_a_restart_changes_nothing(StageEventType type, Hero hero)
    {
        Stack<int[]> open = new([[]]);
        HashSet<string> seen = [];
        int endings = 0;
        while (open.TryPop(out int[]? start))
        {
            var (path, states) = Explore(type, hero, start, open, seen);
            if (states[^1].StartsWith("over")) endings++;
            Replay(type, hero, path, states);
        }
        Assert.True(endings > 0, "No answer ends the event.");
    }

    /// <summary>
    /// Follows a path, and then always the first answer until the event ends or a known state is reached. The other answers are added to the open paths.
    /// </summary>
    static (List<int> Path, List<string> States) Explore(StageEventType type, Hero hero, int[] start, Stack<int[]> open, HashSet<string> seen)
    {
        using EventWalk walk = new(type, () => Prepare(hero), stopsAtEveryLine: true);
        List<int> path = [];
        List<string> states = [StateOf(walk)];
        var curses = Curses();
        while (!walk.IsOver && !walk.IsDeclined)
        {
            if (path.Count >= start.Length)
            {
                if (!seen.Add(states[^1])) break;
                for (int other = 1; other < walk.Answers; other++) open.Push([.. path, other]);
            }
            path.Add(start.ElementAtOrDefault(path.Count));
            Assert.True(path.Count < LongestPath, $"The event goes on for ever: {string.Concat(path)}");
            walk.Answer(path[^1]);
            states.Add(StateOf(walk));
            if (!walk.IsLost && !UnnamedCurses.Contains(type))
                Assert.All(Curses().Except(curses), curse => Assert.Contains($"cardform_{curse}", walk.Explained));
        }
        Assert.Empty(walk.Player.Errors);
        return (path, states);
    }

    static void Replay(StageEventType type, Hero hero, List<int> path, List<string> states)
    {
        using EventWalk walk = new(type, () => Prepare(hero), stopsAtEveryLine: true);
        foreach (var (step, answer) in path.Index())
        {
            // Leaving the puzzle costs an attempt, and the quiz begins again, as intended.
            bool isKept = type != StageEventType.SequenceQuestionStory && !(type == StageEventType.ChallengeOrBattle && Traveller.IsFighting);
            if (isKept) walk.Restart(crashes: (step + (int)hero) % 2 == 0);
            Check(step);
            walk.Answer(answer);
        }
        Check(path.Count);
        Assert.Empty(walk.Player.Errors);

        void Check(int step) => Assert.True(states[step] == StateOf(walk), $"After {string.Concat(path.Take(step))}:\n{states[step]}\n{StateOf(walk)}");
    }

    static int[] Curses() => [.. DataAdventureAPI.Deck().Where(CardInHandData.IsCursedCard).Select(card => card.id.x)];

    static string StateOf(EventWalk walk)
    {
        if (walk.IsLost) return "over: lost";
        string shown = walk.IsOver ? "over" : $"{EventWalk.Record.currentDialogue} {walk.Shown} {EventWalk.Record.isRerolled}";
        return $"{shown}: {EventWalk.Changes([])}";
    }

    static void Prepare(Hero hero)
    {
        EventWalk.Equip();
        var deck = DataAdventureAPI.Deck();
        if (hero == Hero.Destitute)
        {
            EventWalk.SetMoney(0, 0, 0);
            DataAPIController.SetData(1f, DataPath.CURRENT_HP_DATA_CHARACTER);
            DataAPIController.SetData(deck.GetRange(0, 1), DataPath.LIST_DECK_DATA_CHARACTER);
            WorldInformation.ChangeConsumableItem(UsableConsumableItemType.FateToken, -1, false);
        }
        else if (hero == Hero.Laden)
        {
            foreach (var card in deck) card.gems.Add(1);
            DataAPIController.SetData(deck, DataPath.LIST_DECK_DATA_CHARACTER);
            foreach (var (slot, skill) in RewardController.GetSkillReward(3).Index()) DataAdventureAPI.SwapSkill(slot, skill);
            // More fate tokens would only increase the number of paths.
            foreach (var thing in ConfigController.ConfigConsumableItem.Records.Where(thing => thing.id != (int)UsableConsumableItemType.FateToken))
                WorldInformation.ChangeConsumableItem((UsableConsumableItemType)thing.id, Math.Max(1, (int)thing.maxStack), false);
        }
    }
}
