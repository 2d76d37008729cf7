using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using static Mythloom.Game.Config.StageEventType;

namespace Mythloom.Tests.Events;

/// <summary>Costs and rewards of the bargains, trials and stories. <see cref="EventWalk.Equip"/> sets the hero's initial state.</summary>
public class EventOutcomeTests
{
    static CombatController Battle => CombatController.instance;

    /// <param name="dice">One digit for a single die, two for a pair, 0 for random ones.</param>
    [Theory]
    [InlineData(BloodyGoblet, 0, "1", "")]
    [InlineData(BloodyGoblet, 0, "0000", "Diamonds +6, card 6003 +6")]
    [InlineData(HiddenSpring, 33, "00", "HolyWater +2")]
    [InlineData(CorruptedTreasure, 0, "10", "card 6006 +2")]
    [InlineData(CorruptedTreasure, 0, "00", "Coin +80, DarkStar +1, Diamonds +15")]
    [InlineData(CorruptedCleansingFountain, 11, "20", "i_corrupted_fountain_cursed +5")]
    [InlineData(CorruptedCleansingFountain, 11, "00000", "card 6002 -2")]
    [InlineData(DeathDoor, 0, "10", "card 6003 +2")]
    [InlineData(CustomChallenge, 0, "00", "i_eternal_tezcat_artifact +1")]
    [InlineData(CustomChallenge, 0, "10", "card 6003 +5")]
    [InlineData(ChallengeOrBattle, 0, "1011", "card 6002 +5")]
    [InlineData(ChallengeOrBattle, 0, "101010101010", "card 6002 +5")]
    [InlineData(ChallengeOrBattle, 0, "101000", "card 6002 +1, i_eternal_tezcat_artifact +1")]
    public void An_event_gives_and_takes_what_it_says(StageEventType type, int dice, string answers, string outcome)
    {
        Dictionary<string, int> before = [];
        using EventWalk walk = new(type, () =>
        {
            EventWalk.Equip();
            before = EventWalk.Belongings();
        });
        SetDice(dice);
        Answer(walk, answers);
        Assert.Equal((true, outcome), (walk.IsOver, EventWalk.Changes(before)));
    }

    /// <param name="dice">Like above.</param>
    /// <param name="said">The key of the sentence that the player reads below the dice, with its values or those of the next line.</param>
    [Theory]
    [InlineData(CleansingFountain, 11, "000", "roll_removes_curses 2", "card 6002 -2")]
    [InlineData(CleansingFountain, 66, "000", "roll_removes_curses 3", "card 6002 -3")]
    [InlineData(CorruptedCleansingFountain, 11, "100", "roll_removes_curses 3", "card 6002 -3")]
    [InlineData(ForgottenLake, 6, "000", "lake_catch 60", "Coin +60")]
    [InlineData(ForgottenLake, 2, "100", "lake_missed", "Diamonds -6")]
    [InlineData(ForgottenLake, 3, "100", "lake_reached", "card 1003 -1")]
    [InlineData(Gambler, 4, "0000", "guess_right 100", "Gold +50")]
    [InlineData(Gambler, 3, "00010", "guess_wrong", "Gold -50")]
    [InlineData(HiddenSpring, 12, "1000", "spring_reveals 7", "sight +3")]
    [InlineData(HiddenSpring, 56, "1000", "spring_reveals 9", "sight +5")]
    [InlineData(HiddenSpring, 33, "1000", "roll_adds_curses 2", "card 6001 +2")]
    [InlineData(SafeHarbor, 5, "000", "harbor_costs 60 5", "Diamonds -7, Gold -100, saved Diamonds +2, saved Gold +40")]
    [InlineData(SafeHarbor, 5, "0100", "harbor_free", "Diamonds -7, FateToken -1, Gold -100, saved Diamonds +7, saved Gold +100")]
    [InlineData(Trap, 3, "000", "trap_fallen", "card 6002 +1")]
    [InlineData(Trap, 4, "000", "trap_across", "Diamonds +2")]
    [InlineData(TrapStory, 3, "000", "roll_adds_curses 1", "card 6002 +1")]
    [InlineData(TrapStory, 4, "000", "roll_adds_curses 2", "card 6002 +2")]
    [InlineData(Treasure, 4, "000", "treasure_opens", "Gold +68")]
    [InlineData(Treasure, 5, "000", "treasure_jams", "")]
    public void Dice_bring_what_is_said_below_them(StageEventType type, int dice, string answers, string said, string outcome)
    {
        Dictionary<string, int> before = [];
        using EventWalk walk = new(type, () =>
        {
            EventWalk.Equip();
            DataAPIController.SetData(4, DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);
            before = EventWalk.Belongings();
        });
        SetDice(dice);
        Answer(walk, answers);
        string[] words = said.Split(' ');
        Assert.Equal((Texts.Dialogue(words[0], int.Parse(words.ElementAtOrDefault(1) ?? "0")), outcome), (walk.OutcomeOfDice, EventWalk.Changes(before)));
        // The line that follows repeats the amount in bold.
        Assert.All(Regex.Matches(walk.Shown, @"(?<=<b>)\d+"),
            told => Assert.Contains(told.Value, Regex.Matches($"{said} {outcome}", @"\d+").Select(static number => number.Value)));
    }

    [Theory]
    [InlineData(1, "Lose")]
    [InlineData(6, "Win")]
    public void Only_a_six_is_a_free_passage_even_for_an_empty_purse(int die, string then)
    {
        using EventWalk walk = new(SafeHarbor, static () => EventWalk.SetMoney(0, 0, 0));
        SetDice(die);
        Answer(walk, "00");
        Assert.Equal(then, EventWalk.Record.currentDialogue);
    }

    [Theory]
    [InlineData(6, "library_great", 1)]
    [InlineData(5, "library_lesser", 4)]
    public void The_library_holds_as_many_things_as_the_die_says(int die, string said, int found)
    {
        using EventWalk walk = new(SecretLibrary);
        walk.Answer(1);
        SetDice(die);
        Answer(walk, "00");
        Assert.Equal((Texts.Dialogue(said, found), found),
            (walk.OutcomeOfDice, DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.USABLE_CONSUMABLE_ITEMS).Sum(thing => thing.stack)));
    }

    [Fact]
    public void A_roll_without_a_double_at_the_fouled_fountain_adds_a_curse_for_each_pip()
    {
        using EventWalk walk = new(CorruptedCleansingFountain);
        SetDice(25);
        Answer(walk, "100");
        Assert.Equal((Texts.Dialogue("roll_adds_curses", 7), 7), (walk.OutcomeOfDice, DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void The_pact_costs_a_curse_for_each_attempt_and_the_third_succeeds(int failures)
    {
        using EventWalk walk = new(BlazingPact);
        var before = EventWalk.Belongings();
        for (int attempt = 0; attempt <= failures; attempt++)
        {
            if (attempt < 2) DataAPIController.SetData(attempt == failures, DataPath.IS_REROLLED_DICE_STAGE_EVENT_DATA_PLAYER);
            walk.Answer(0);
        }
        walk.Answer(0);
        Assert.Equal($"DarkStar +2, card 6004 +{failures + 1}", EventWalk.Changes(before));
    }

    [Fact]
    public void Nobody_signs_the_pact_without_room_for_all_that_it_promises()
    {
        using EventWalk walk = new(BlazingPact, static () => WorldInformation.ChangeConsumableItem(UsableConsumableItemType.DarkStar, 1, false));
        var before = EventWalk.Belongings();
        walk.Answer(0);
        Assert.Equal((true, ""), (walk.IsDeclined, EventWalk.Changes(before)));
    }

    [Theory]
    [InlineData(HiddenSpring, "spring_flasks_take", UsableConsumableItemType.HolyWater, 2, "bag_has_no_room")]
    [InlineData(CustomCampaign5, "child_cloak", UsableConsumableItemType.GemOre, 99, "stack_is_full")]
    public void An_offer_says_that_the_bag_has_no_room_for_it_until_some_is_made(
        StageEventType type, string offer, UsableConsumableItemType gift, int held, string remark)
    {
        using EventWalk walk = new(type, () => WorldInformation.ChangeConsumableItem(gift, held, false));
        Assert.Contains(Texts.General(remark), Texts.Dialogue(offer));
        walk.Restart(crashes: false);
        WorldInformation.ChangeConsumableItem(gift, -held, false);
        Assert.Contains(LocalizeUtility.ConsumableDescription((int)gift), Texts.Dialogue(offer));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_parade_rewards_the_right_count_and_forces_a_curse_for_a_wrong_one(bool isRight)
    {
        using EventWalk walk = new(CursedCommotion, EventWalk.Equip);
        int[] numbers = EventWalk.Record.arrayEventData;
        Assert.Equal(3, numbers.Distinct().Count(number => number is >= 0 and <= 6));
        int cards = DataAdventureAPI.Deck().Count;
        walk.Answer(Array.FindIndex(numbers, number => number == 3 == isRight));
        Assert.Equal((cards + 1, isRight ? 3 : 4), (DataAdventureAPI.Deck().Count, DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard)));
    }

    [Theory]
    [InlineData("000", 4, TargetType.Enemy)]
    [InlineData("000", 3, TargetType.Self)]
    [InlineData("100", 3, TargetType.Enemy)]
    public void A_right_guess_in_an_ambush_lets_the_enemy_act_last(string answers, int die, TargetType last)
    {
        using EventWalk walk = new(Ambushed);
        SetDice(die);
        Answer(walk, answers);
        Assert.Equal((Texts.Dialogue(last == TargetType.Enemy ? "guess_right" : "guess_wrong"), last),
            (walk.OutcomeOfDice, DataAPIController.GetData<TargetType>(DataPath.END_ROUND_OWNER)));
        Assert.NotEmpty(DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD).idCardReward);
    }

    [Theory]
    [InlineData(CorruptedTreasure, "TooLate", 2)]
    [InlineData(DeathDoor, "Survived", 0)]
    public void A_timed_battle_ends_after_five_turns_of_the_hero_and_the_run_goes_on(StageEventType type, string then, int curses)
    {
        using EventWalk walk = new(type, Strengthen);
        walk.Answer(0);
        int turns = 0;
        for (; Traveller.IsFighting; turns++)
        {
            if (turns == 2) walk.Restart(crashes: true);
            Battle.OnPlayerEndTurn();
            walk.Player.WaitForPlayer();
        }
        walk.Restart(crashes: true);
        Assert.Equal((5, then), (turns, EventWalk.Record.currentDialogue));
        walk.Answer(0);
        Assert.Equal((true, false, curses), (walk.IsOver, walk.IsLost, DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard)));
        Assert.Empty(walk.Player.Errors);
    }

    [Theory]
    [InlineData(4, 101, "Solved", 3, 1010, 1006, 1001, 1008, 1011)]
    [InlineData(4, 101, "Retry", 1010, 1006, 1004, 1001, 1008, 1011)]
    [InlineData(4, 101, "Retry", 1001, 1004, 1011)]
    [InlineData(5, 201, "Solved", 2024, 2026, 2003, 2004)]
    [InlineData(5, 201, "Retry", 2024, 2026, 2004, 2003)]
    [InlineData(5, 201, "Retry", 2024, 2026, 2014, 2004)]
    public void A_puzzle_has_a_solution_and_costs_no_health(int map, int level, string then, params int[] cards)
    {
        using EventWalk walk = new(ChallengeOrBattle, map: map, specialId: level);
        Answer(walk, "10");
        foreach (int card in cards)
        {
            Assert.True(((UnseenHand)Battle.Shown.Hand).TryPlay(Battle.playerUnit.playerDeckManager.GetHand().FindIndex(held => held.id.x == card)));
            walk.Player.WaitForPlayer();
        }
        float left = Battle.enemyUnit.unitHealthManager.CurrentHP;
        if (Traveller.IsFighting) Battle.OnPlayerEndTurn();
        walk.Player.WaitForPlayer();
        Assert.True(then == EventWalk.Record.currentDialogue, $"{left} health left");
        Assert.Equal(100, EventWalk.Belongings()["health"]);
    }

    [Fact]
    public void The_curse_lifted_at_deaths_door_is_missing_from_later_battles_also_after_a_restart()
    {
        const int badBlood = 21, difficulty = 4, offered = 3;
        string fury = StringUtility.ToBuffKey(11);
        using EventWalk walk = new(DeathDoor, map: difficulty, mode: new EndlessItinerary());
        var curses = walk.Player.AnyMode.GetDiffCurseIndices();
        walk.Answer(0);
        Assert.Equal(1, Battle.enemyUnit.GetStackBuff(fury));
        walk.Answer(0);
        Assert.Equal(offered, EventWalk.Record.arrayEventData.Intersect(curses).Count());
        DataAPIController.SetData<int[]>([badBlood], DataPath.DATA_ARRAY_EVENT);
        walk.Restart(crashes: true);
        walk.Answer(0);
        walk.Player.CrashAndReturn();
        walk.Meet(EliteMonster);
        Assert.Equal(curses.Except([badBlood]), walk.Player.AnyMode.GetDiffCurseIndices());
        Assert.Equal(0, Battle.enemyUnit.GetStackBuff(fury));
    }

    [Fact]
    public void Leaving_the_puzzle_costs_one_attempt_as_the_question_says()
    {
        using EventWalk walk = new(ChallengeOrBattle);
        Assert.Equal("leave_run_des", walk.Player.AnyMode.KeyLeaveQuestion);
        Answer(walk, "10");
        Assert.Equal("leave_puzzle_des", walk.Player.AnyMode.KeyLeaveQuestion);
        walk.Restart(crashes: true);
        walk.Restart(crashes: false);
        Assert.Equal(("Retry", 4, 1), (EventWalk.Record.currentDialogue, EventWalk.Record.rollingValue, EventWalk.Belongings()["card 6002"]));
    }

    [Theory]
    [InlineData(CustomCampaign3, "00", "00", "health -20")]
    [InlineData(CustomCampaign3, "10", "0", "")]
    [InlineData(CustomCampaign5, "00", "0", "")]
    [InlineData(CustomCampaign5, "100", "00100", "card 6005 +4")]
    [InlineData(CustomCampaign5, "100", "0000", "")]
    public void The_second_part_of_a_story_follows_the_first_answer(StageEventType type, string first, string second, string harm)
    {
        using EventWalk walk = new(type);
        Answer(walk, first);
        walk.Meet(type);
        var before = EventWalk.Belongings();
        foreach (char answer in second)
        {
            walk.Restart(crashes: true);
            walk.Answer(answer - '0');
        }
        var harms = EventWalk.Changes(before).Split(", ").Where(change => change.StartsWith("health -") || change.StartsWith("card 600"));
        Assert.Equal((true, harm), (walk.IsOver, string.Concat(harms)));
        walk.Meet(type);
        Assert.Equal("Start", EventWalk.Record.currentDialogue);
    }

    [Fact]
    public void The_false_goddess_leaves_a_weak_hero_alive()
    {
        using EventWalk walk = new(CustomCampaign3);
        Answer(walk, "00");
        DataAPIController.SetData(15f, DataPath.CURRENT_HP_DATA_CHARACTER);
        walk.Meet(CustomCampaign3);
        Answer(walk, "00");
        Assert.Equal((true, false, 1), (walk.IsOver, walk.IsLost, EventWalk.Belongings()["health"]));
    }

    [Fact]
    public void The_second_god_of_the_crossroads_blesses_only_after_a_battle()
    {
        using EventWalk walk = new(CelestialCrossroads);
        var gods = EventWalk.Record.treeOfSoulsSeed;
        Assert.Equal(2, gods.Except([17, 500]).Count());
        Answer(walk, "000");
        Assert.Equal(($"battle {gods[1]}", 1), (walk.Shown, Blessings()));
        Answer(walk, "000");
        Assert.Equal((true, 2), (walk.IsOver, Blessings()));

        static int Blessings() => DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL).Count;
    }

    [Theory]
    [InlineData(Trap, 4, "000", 9, 3)]
    [InlineData(Trap, 1, "00", 9, 0)]
    [InlineData(Gambler, 4, "000", 8, 3)]
    [InlineData(Gambler, 3, "000", 8, 0)]
    public void The_endless_mode_counts_wins_in_a_row(StageEventType type, int die, string answers, int flag, int streak)
    {
        using EventWalk walk = new(type, () =>
        {
            EventWalk.Equip();
            DataAPIController.SetData(2, DataPath.CACHE_INT_FLAG, flag);
        });
        SetDice(die);
        GameManager.CurrentGameMode = GameMode.Endless;
        Answer(walk, answers);
        Assert.Equal(streak, DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, flag));
    }

    [Fact]
    public void An_empty_purse_bets_nothing()
    {
        using EventWalk walk = new(Gambler, static () => EventWalk.SetMoney(0, 0, 0));
        SetDice(4);
        Answer(walk, "0000");
        Assert.Equal((0, true), (DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold), walk.IsOver));
    }

    [Fact]
    public void The_gambler_offers_no_second_roll_before_the_time_of_the_next_offer()
    {
        using EventWalk walk = new(Gambler, static () =>
        {
            Preferences.SetText("KEY_ADS_QUEST_NEXT_TIME", $"\"{TimerUtility.GetNow().AddHours(1):O}\"");
            AdsController.instance.SetupTime();
        });
        SetDice(3);
        Answer(walk, "0000");
        Assert.True(walk.IsOver);
    }

    [Fact]
    public void An_event_saved_at_a_dialogue_that_does_not_exist_any_more_ends()
    {
        using EventWalk walk = new(CleansingFountain);
        DataAPIController.SetData("Gone", DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER);
        walk.Restart(crashes: false);
        Assert.True(walk.IsOver);
    }

    static void Strengthen()
    {
        DataAPIController.SetData(5000f, DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);
        DataAPIController.SetData(5000f, DataPath.CURRENT_HP_DATA_CHARACTER);
    }

    static void Answer(EventWalk walk, string answers)
    {
        foreach (char answer in answers) walk.Answer(answer - '0');
    }

    static void SetDice(int dice)
    {
        if (dice > 10) DataAPIController.SetData(new Int2(dice / 10, dice % 10), DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        else if (dice > 0) DataAPIController.SetData(dice, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
    }
}
