using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using static Mythloom.Game.Config.StageEventType;

namespace Mythloom.Tests.Events;

/// <summary>Costs and rewards of the events with questions, smiths and exchanges of cards.</summary>
public class CardAndSkillEventTests
{
    const int Hint = 4;

    Dictionary<string, int> _before = [];

    static int[] Answers => EventWalk.Record.blessingOfKnowledgeData!.idAnswer;

    static int RightAnswer => Array.IndexOf(Answers, 0);

    static int WrongAnswer => Array.IndexOf(Answers, 1);

    static List<ConfigCardDataRecord> Cards => ConfigController.ConfigCardData.Records;

    string Changes => EventWalk.Changes(_before);

    [Fact]
    public void Thoth_gives_one_curse_for_walking_away_and_two_for_a_wrong_answer()
    {
        using var walk = Begin(BlessingOfKnowledge);
        walk.Answer(1);
        Assert.Equal((true, "card 6004 +1"), (walk.IsOver, Changes));
        walk.Meet(BlessingOfKnowledge);
        walk.Answer(0);
        walk.Answer(WrongAnswer);
        Assert.Equal((true, "card 6004 +3"), (walk.IsOver, Changes));
    }

    [Fact]
    public void The_hint_strikes_out_two_wrong_answers_once_and_the_right_one_raises_a_known_skill()
    {
        int known = 0;
        using var walk = Begin(BlessingOfKnowledge, () => DataAdventureAPI.SwapSkill(0, known = RewardController.GetSkillReward(1)[0]));
        walk.Answer(0);
        int right = RightAnswer;
        walk.Answer(Hint);
        walk.Restart(crashes: true);
        Assert.Equal((2, right, 4), (Answers.Count(id => id < 0), RightAnswer, walk.Answers));
        walk.Answer(right);
        Assert.Equal(3, EventWalk.Record.blessingOfKnowledgeData!.listSkill.Except([known]).Count());
        walk.Answer(1);
        walk.Answer(0);
        int next = ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(known)!.nextLevel[0];
        Assert.Equal((true, $"skill {known} -1, skill {next} +1"), (walk.IsOver, Changes));
    }

    [Fact]
    public void Thoth_raises_a_skill_beside_one_that_is_mastered()
    {
        var skills = ConfigController.ConfigAdditionalSkill;
        int[] groups = [.. ConfigController.ConfigAdditionalSkillRewardPool.Records[0].pool.Take(2)];
        int mastered = skills.Records.First(skill => skill.skillGroupID == groups[0] && skill.nextLevel.Count == 0).id;
        int next = skills.GetRecordByKeySearch(groups[1])!.nextLevel[0];
        using var walk = Begin(BlessingOfKnowledgeStory, () =>
        {
            DataAdventureAPI.SwapSkill(0, mastered);
            DataAdventureAPI.SwapSkill(1, groups[1]);
        });
        walk.Answer(1);
        walk.Answer(1);
        Assert.Equal((true, $"skill {groups[1]} -1, skill {next} +1"), (walk.IsOver, Changes));
    }

    [Fact]
    public void Every_question_of_the_quiz_has_four_different_answers()
    {
        using var walk = Begin(BlessingOfKnowledge);
        foreach (int question in Enumerable.Range(1, GameConfig.instance.QuizAmount))
        {
            var texts = Enumerable.Range(0, 4).Select(id => new QuestionDialogueData(question, id).Response.Text).Append(Texts.Adventure($"quiz_{question}"));
            Assert.Equal(5, texts.Where(text => text.Length > 0 && !text.Contains("quiz_")).Distinct().Count());
        }
    }

    [Fact]
    public void A_wrong_answer_to_the_riddle_is_a_battle_without_a_reward()
    {
        using var walk = Begin(QuestionStory);
        walk.Answer(WrongAnswer);
        Assert.Equal("battle 603", walk.Shown);
        walk.Answer(0);
        Assert.Equal((true, ""), (walk.IsOver, Changes));
    }

    [Theory]
    [InlineData(false, "merchant_greeting")]
    [InlineData(true, "merchant_greeting_free")]
    public void The_merchant_greets_the_hero_before_he_opens_his_shop(bool isFree, string greeting)
    {
        using EventWalk walk = new(Merchant, () => WorldInformation.SetNPCData(NPC.Merchant, new MerchantNPCInfo(isFree)), stopsAtEveryLine: true);
        Assert.Equal((Texts.Dialogue(greeting), false), (walk.Shown, walk.IsOver));
        walk.Answer(0);
        Assert.True(walk.IsOver);
    }

    [Fact]
    public void Odin_repeats_a_question_until_it_is_answered_and_begins_again_after_a_restart()
    {
        using var walk = Begin(SequenceQuestionStory);
        walk.Answer(0);
        walk.Answer(0);
        walk.Restart(crashes: true);
        foreach (var (question, answer) in new[] { (1, 1), (1, 0), (2, 0), (2, 1), (3, 3), (3, 0) })
        {
            Assert.Equal(Texts.Dialogue($"odin_question_{question}"), walk.Shown);
            walk.Answer(answer);
            walk.Answer(0);
        }
        Assert.True(walk.IsOver);
    }

    [Theory]
    [InlineData(true, @"^card 1001 -1, card 1001 with gem \d+ \+1$")]
    [InlineData(false, @"^card 1001 -1, card 6006 \+1$")]
    public void The_last_try_at_the_forge_sets_the_gem_or_burns_the_card(bool succeeds, string outcome)
    {
        using var walk = Begin(AbandonedForge, () => SetDeck(new Int2(1001, 0), new Int2(1001, 0)));
        DataAPIController.SetData(1, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        DataAPIController.SetData(succeeds, DataPath.IS_REROLLED_DICE_STAGE_EVENT_DATA_PLAYER);
        foreach (int answer in new[] { 1, 0, 0 }) walk.Answer(answer);
        Assert.True(walk.IsOver);
        Assert.Matches(outcome, Changes);
    }

    [Fact]
    public void The_loot_of_the_forge_is_two_different_gems()
    {
        using var walk = Begin(AbandonedForge);
        walk.Answer(0);
        Assert.Matches(@"^gem \d+ \+1, gem \d+ \+1$", Changes);
    }

    [Fact]
    public void The_smith_moves_a_gem_between_stock_and_card_and_counts_each_use()
    {
        using var walk = Begin(BlackSmith, static () =>
        {
            SetDeck(new Int2(1001, 0));
            DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, Cards.Find(card => card.id.x == 1001)!.listAvailableGem[0], 1);
        });
        walk.Answer(0);
        Assert.Matches(@"^card 1001 -1, card 1001 with gem (\d+) \+1, gem \1 -1$", Changes);
        var smith = StageEventController.instance.GetEvent<BlackSmithEvent>(BlackSmith);
        var card = DataAdventureAPI.Deck()[0];
        int gem = card.GetGemID();
        Assert.True(smith.OnAction(CardModifyGemState.Remove, card, gem, out var status));
        Assert.Equal(status == CardModifyGemStatus.Success ? "" : $"gem {gem} -1", Changes);
        walk.Restart(crashes: true);
        Assert.Equal("smith 1 1", walk.Shown);
    }

    [Theory]
    [InlineData(CardRarity.Common, 0, @"^(\w+ \+1, ){3}card \d+ -1$")]
    [InlineData(CardRarity.Epic, 0, @"^WishingCoin \+1, card \d+ -1$")]
    [InlineData(CardRarity.Epic, 2, @"^(\w+ \+1, ){3}card \d+ -1$")]
    [InlineData(CardRarity.Legendary, 0, @"^WaterOfMimisbrunnr \+1, card \d+ -1$")]
    public void The_well_pays_by_rarity_what_the_bag_has_room_for(CardRarity rarity, int coins, string outcome)
    {
        using var walk = Begin(WishingWell, () =>
        {
            SetDeck(CardOf(rarity));
            WorldInformation.ChangeConsumableItem(UsableConsumableItemType.WishingCoin, coins, false);
        });
        walk.Answer(0);
        Assert.Matches(outcome, Changes);
    }

    [Theory]
    [InlineData(WishingWell, 6002, 0, "card 6002 +1")]
    [InlineData(WishingWell, 0, 0, "WishingCoin +1")]
    [InlineData(MirrorOfEchoes, 1001, 0, "card 1001 +1")]
    [InlineData(MirrorOfEchoes, 1001, 1, "card 1001 +3")]
    [InlineData(MirrorOfEchoes, 1001, 2, "")]
    [InlineData(MirrorOfEchoes, 0, 0, "")]
    [InlineData(SacredExchange, 0, 0, "")]
    public void A_deck_of_one_card_or_none_is_answered(StageEventType type, int card, int answer, string outcome)
    {
        using var walk = Begin(type, () => SetDeck(card > 0 ? [new(card, 0)] : []));
        walk.Answer(answer);
        if (type == WishingWell) walk.Answer(0);
        Assert.Equal((true, outcome), (walk.IsOver, Changes));
        if (type == MirrorOfEchoes) Assert.Equal(Math.Min(card, 1), DataAdventureAPI.Deck().Count(held => !held.isMirrored));
    }

    [Theory]
    [InlineData(CardRarity.Rare, 0, 1, CardRarity.Rare)]
    [InlineData(CardRarity.Rare, 1, 2, CardRarity.Common)]
    [InlineData(CardRarity.Common, 1, 2, CardRarity.Common)]
    public void The_scales_trade_for_other_cards_of_the_heros_class(CardRarity given, int deal, int count, CardRarity received)
    {
        using var walk = Begin(SacredExchange, () => SetDeck(CardOf(given)));
        walk.Answer(deal);
        var deck = DataAdventureAPI.Deck().ConvertAll(card => Cards.Find(record => record.id == card.id)!);
        Assert.Equal((true, count), (walk.IsOver, deck.Distinct().Count()));
        Assert.All(deck, card => Assert.Equal((101, received, false), (card.classId, card.rarity, card.id == CardOf(given))));
    }

    [Fact]
    public void The_scales_trade_a_curse_for_another_curse()
    {
        using var walk = Begin(SacredExchange, static () => SetDeck(ConfigCardData.BleedID));
        walk.Answer(0);
        walk.Answer(0);
        Assert.InRange(Assert.Single(DataAdventureAPI.Deck(), card => card.id != ConfigCardData.BleedID).id.x, 6000, 6999);
        Assert.Single(DataAdventureAPI.Deck());
    }

    [Fact]
    public void The_tree_offers_a_named_hero_at_once_without_levels_or_reroll()
    {
        using var walk = Begin(TreeOfSouls);
        var tree = StageEventController.instance.GetEvent<TreeOfSoulsEvent>(TreeOfSouls);
        Assert.Equal((true, 1), (tree.IsRerollable, tree.GetHeroLevel(18)));
        tree.OnReroll();
        walk.Restart(crashes: true);
        Assert.False(StageEventController.instance.GetEvent<TreeOfSoulsEvent>(TreeOfSouls).IsRerollable);
        walk.Player.Meet(TreeOfSouls, 14);
        tree = StageEventController.instance.GetEvent<TreeOfSoulsEvent>(TreeOfSouls);
        Assert.Equal(("gods 14", false, -1), (walk.Shown, tree.IsRerollable, tree.GetHeroLevel(14)));
        walk.Answer(0);
        Assert.Equal("blessing 141 +1", Changes);
    }

    [Fact]
    public void The_library_has_a_third_answer_for_a_hero_who_has_mastered_every_slot()
    {
        using var walk = Begin(SecretLibrary, static () =>
        {
            foreach (var (slot, group) in RewardController.GetSkillReward(3).Index())
            {
                DataAdventureAPI.SwapSkill(slot, group);
                while (DataAdventureAPI.LevelUpClassSkill(group)) continue;
            }
        });
        Assert.Equal(3, walk.Answers);
        walk.Answer(2);
        Assert.Equal(Texts.Dialogue("library_mastered"), walk.Shown);
    }

    [Fact]
    public void Who_searches_the_library_with_a_full_bag_is_told_why_nothing_is_found()
    {
        List<string> told = [];
        using var walk = Begin(SecretLibrary, static () =>
        {
            foreach (var thing in ConfigController.ConfigConsumableItem.Records)
                WorldInformation.ChangeConsumableItem((UsableConsumableItemType)thing.id, Math.Max(1, (int)thing.maxStack), false);
        });
        FlashNoti.Shown = (text, _) => told.Add(text);
        walk.Answer(1);
        while (!walk.IsOver) walk.Answer(0);
        FlashNoti.Shown = null;
        Assert.Equal([Texts.Dialogue("gift_no_room")], told);
    }

    [Fact]
    public void Thoths_passive_opens_the_library_a_second_time_and_no_more()
    {
        const int wellRead = 142;
        using var walk = Begin(SecretLibrary,
            static () => WorldInformation.instance!.WorldCharacterPassiveManager!.AddPassive(wellRead, EffectSource.CharacterEffect));
        string opening = walk.Shown;
        Learn();
        Assert.Equal((opening, false), (walk.Shown, walk.IsOver));
        Learn();
        Assert.Equal(Texts.Dialogue("library_learned"), walk.Shown);

        void Learn()
        {
            walk.Answer(0);
            walk.Answer(0);
        }
    }

    static Int2 CardOf(CardRarity rarity) => Cards.Find(card => card.rarity == rarity && card is { isSubCard: false, classId: > 0 })!.id;

    static void SetDeck(params Int2[] cards) =>
        DataAPIController.SetData(cards.Select(id => new CardInHandData(id)).ToList(), DataPath.LIST_DECK_DATA_CHARACTER);

    EventWalk Begin(StageEventType type, Action? prepare = null) => new(type, () =>
    {
        prepare?.Invoke();
        _before = EventWalk.Belongings();
    });
}
