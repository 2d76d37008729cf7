using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class EventChoiceScreenTests : IDisposable
{
    readonly ShoppingTrip _trip = new();

    public EventChoiceScreenTests() => _trip.LetThemTalk();

    public void Dispose() => _trip.Dispose();

    [Fact]
    public void The_hint_locks_two_answers_and_the_right_one_shows_the_known_skills()
    {
        _trip.Enter(StageEventType.BlessingOfKnowledge, 0);
        ReadUntil("Answer 1");
        _trip.Tap("Answer 1");
        ReadUntil("Hint");
        _trip.Tap("Hint");
        _trip.Stage.Picture("choice-quiz");
        int[] answers = DataAPIController.GetData<BlessingOfKnowledgeData>(DataPath.DATA_BLESSING_OF_KNOWLEDGE).idAnswer;
        Assert.Equal(answers.Select(id => id >= 0), answers.Select((_, i) => _trip.Stage.CanPress(Named<Button>($"Answer {i + 1}")!)));
        Assert.Null(Named<Button>("Hint"));
        _trip.Tap($"Answer {Array.IndexOf(answers, 0) + 1}");
        _trip.Stage.Picture("choice-lesson");
        Assert.NotNull(Named<Node>("Known skills"));
    }

    [Fact]
    public void A_locked_blessing_is_refused_and_a_new_one_replaces_a_held_one_in_its_slot()
    {
        foreach (int held in new[] { 181, 221, 241, 251 }) DataAdventureAPI.TryAddGodPassive(held);
        _trip.Enter(StageEventType.TreeOfSouls, 0);
        ReadUntil("Answer 1");
        _trip.Tap("Answer 1", "Blessing 181", "Blessing 192");
        Assert.Null(Named<Button>("Take blessing"));
        string refusal = Texts.Adventure("have_not_unlock_passive");
        Assert.Contains(refusal, Words());
        _trip.Tap("Blessing 191");
        Assert.DoesNotContain(refusal, Words());
        _trip.Stage.Picture("choice-blessing");
        _trip.Tap("Take blessing");
        _trip.Stage.Picture("choice-replace");
        _trip.Tap("Held blessing 221", "ConfirmForget");
        Assert.Equal([181, 191, 241, 251], GodPassives.Held);
    }

    [Fact]
    public void In_form_mode_a_hero_is_chosen_and_no_passive()
    {
        FormChoice choice = new();
        IngameViewUIManager.instance.OnSwitchView(
            new SelectGodPassiveParam([14, 34, 71, 78], choice, "choose_shapeshift_form", "General"));
        _trip.Stage.Run(1);
        _trip.Tap("Blessing 141");
        _trip.Stage.Picture("choice-form");
        Assert.Equal((null, null), (Named<Button>("Take blessing"), Named<Button>("Form 78")));
        _trip.Tap("Form 34");
        Assert.Equal(["hero 34", "finished"], choice.Heard);
        Assert.Empty(GodPassives.Held);
    }

    [Fact]
    public void The_smith_offers_what_he_has_not_used_up_and_leaving_ends_the_visit()
    {
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 2);
        _trip.Enter(StageEventType.BlackSmith, 0);
        var services = DataAPIController.GetData<List<BlackSmithData>>(DataPath.BLACK_SMITH_EVENT_DATA);
        services[0].remainUseTime = 1;
        DataAPIController.SetData(services, DataPath.BLACK_SMITH_EVENT_DATA);
        ReadUntil("Smith service Attach");
        _trip.Stage.Run(1);
        _trip.Stage.Picture("choice-smith");
        // No card has a bead yet.
        _trip.Tap("Smith service Remove");
        Assert.Contains(Texts.General("no_card_has_gem"), Words());
        _trip.Tap("Leave list", "Smith service Attach", "Listed card 0", "Card info");
        Assert.Equal(PopupIndex.CardInfoPopup, PopupController.instance.GetTopPopupIndex());
        _trip.Stage.Escape();
        _trip.Tap("Gem 1", "Confirm work", "Go on");
        Assert.False(_trip.Stage.CanPress(Named<Button>("Smith service Attach")!));
        Assert.Single(DataAdventureAPI.Deck(), card => card.GetGemID() == 1);

        // The bead comes out whole.
        Chance.Seed(Enumerable.Range(1, 99).First(static seed =>
        {
            Chance.Seed(seed);
            return Chance.Value > GameConfig.instance.RemoveGemBaseChance;
        }));
        _trip.Tap("Smith service Remove", "Listed card 0", "Confirm work");
        _trip.Stage.RunUntil(static () => PopupController.instance.GetTopPopupIndex() == PopupIndex.ConsumableRewardPopup);
        _trip.Stage.Run(1);
        _trip.Stage.Picture("smith-bead-out");
        Assert.DoesNotContain(Seen<CardContainerUI>(RunScene.Current!.Ui.CardModifyGem).Select(static card => card.Scale.X), static scale => scale > 1);
        _trip.Stage.Escape();
        _trip.Tap("Leave list", "Leave smith");
        Assert.Equal(StageEventType.None, DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER));
    }

    [Fact]
    public void The_smith_still_lists_the_other_cards_after_the_last_bead_and_says_that_it_was_the_last()
    {
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        _trip.Enter(StageEventType.BlackSmith, 0);
        ReadUntil("Smith service Attach");
        _trip.Stage.Run(1);
        _trip.Tap("Smith service Attach", "Listed card 0", "Gem 1", "Confirm work", "Go on");
        _trip.Tap("Listed card 0");
        _trip.Stage.TapEach(.4, "Gem 1");
        Assert.Contains(Texts.Adventure("out_of_gem"), Words());
        Assert.False(Named<Button>("Confirm work")!.Interactable);
    }

    [Fact]
    public void A_tutorial_puts_a_card_first_in_the_removal_list_and_hears_of_its_removal()
    {
        _trip.Enter(StageEventType.WishingWell, 0);
        ReadUntil("Answer 1");
        _trip.Tap("Answer 1");
        var popup = RunScene.Current!.Ui.removeCardPopupUIManager;
        DataAdventureAPI.AddCardToAdventureDeck(new(ConfigCardData.BleedID));
        popup.ForceInsertNewCard(new(ConfigCardData.BleedID));
        _trip.Stage.Run(1);
        _trip.Tap("Listed card 0");
        int curses = 0;
        popup.OnRemoveCallback(() => curses = DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard));
        _trip.Stage.Run(2);
        Assert.Equal(2, curses);
    }

    [Fact]
    public void A_skill_that_a_tome_teaches_during_a_lesson_is_raised_and_not_learnt_twice()
    {
        const int group = 161; // Burn, which a tooltip explains
        _trip.Enter(StageEventType.BlessingOfKnowledgeStory, 0);
        DataAPIController.SetData<List<int>>([group], DataPath.DATA_BLESSING_OF_KNOWLEDGE_SKILL_REWARD);
        ReadUntil("Answer 1");
        _trip.Tap("Answer 1");
        Use(UsableConsumableItemType.SkillTome);
        // The skill offered by the tome is random.
        DataAdventureAPI.SwapSkill(1, group);
        _trip.Tap(Seen<Button>().Single(button => button.Name == "Skip" && _trip.Stage.CanPress(button)));
        _trip.Tap("Skill 1");
        _trip.Stage.Picture("choice-skill");
        var (tooltip, take) = (Named<Node>("Tooltip")!, Named<Button>("Take skill")!);
        Assert.True(tooltip.ScreenCorners.BottomLeft.X > take.ScreenCorners.TopRight.X || tooltip.ScreenCorners.TopRight.X < take.ScreenCorners.BottomLeft.X);
        _trip.Tap("Take skill");
        Assert.Equal(2, Assert.Single(SkillOffer.KnownSkills, skill => skill.skillGroupID == group).level);
    }

    [Fact]
    public void Skills_and_beads_on_offer_say_what_their_shares_come_to()
    {
        const int damage = 111, block = 121, healing = 141, blockBead = 5;
        using SmallTables tables = new();
        Offer(damage, block, healing);
        foreach (var stat in (StatType[])[StatType.PhysicalPower, StatType.AmplifyBlock, StatType.AmplifyHealing])
            DataAPIController.SetData(1000f, DataPath.CHARACTER_SOUL_STAT, stat);
        Use(UsableConsumableItemType.SkillTome);
        _trip.Stage.Picture("choice-numbers");
        Assert.DoesNotContain(Words(), static text => text.Contains('%'));
        _trip.Stage.Hover(Named<Button>("Skill 3")!);
        _trip.Stage.Run(1);
        _trip.Stage.Picture("choice-source");
        Assert.Contains(Words(Named<Node>("Tooltip")!), static text => text.Contains("80% of 1000"));
        Assert.Contains("300", TooltipData.GemTooltipData(blockBead).ContentText);
        Assert.Contains("30%", Assert.Single(TooltipData.GemTooltipData(blockBead).Sources).ContentText);
    }

    [Fact]
    public void A_mastered_skill_is_offered_as_such_and_cannot_be_taken()
    {
        using SmallTables tables = new();
        int group = RewardController.GetSkillReward(1)[0];
        Offer(group);
        DataAdventureAPI.SwapSkill(0, group);
        while (DataAdventureAPI.LevelUpClassSkill(group)) continue;
        Use(UsableConsumableItemType.SkillTome);
        Assert.Contains(Words(), static text => text.EndsWith(Texts.General("max_level")));
        _trip.Tap("Skill 1");
        _trip.Stage.Picture("choice-mastered");
        Assert.Contains(Texts.General("max_level"), Words());
        Assert.False(_trip.Stage.CanPress(Named<Button>("Take skill")!));
    }

    [Fact]
    public void A_traded_card_leaves_also_when_a_needle_has_set_a_bead_into_it_meanwhile()
    {
        DataAPIController.SetData(new List<CardInHandData> { new(new Int2(1001, 0)) }, DataPath.LIST_DECK_DATA_CHARACTER);
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        _trip.Enter(StageEventType.SacredExchange, 0);
        ReadUntil("Answer 1");
        _trip.Tap("Answer 1", "Listed card 0", "Confirm work");
        Use(UsableConsumableItemType.GemSetter);
        _trip.Tap("Listed card 0", "Gem 1", "Confirm work", "Go on");
        ReadUntil("Choose offer");
        Assert.NotEqual(1001, Assert.Single(DataAdventureAPI.Deck()).id.x);
    }

    [Fact]
    public void The_forge_shows_its_risk_and_the_tries_that_are_left()
    {
        _trip.Enter(StageEventType.AbandonedForge, 0);
        DataAPIController.SetData(true, DataPath.IS_REROLLED_DICE_STAGE_EVENT_DATA_PLAYER);
        ReadUntil("Answer 2");
        _trip.Tap("Answer 2");
        ReadUntil("Listed card 0");
        _trip.Stage.Run(1);
        _trip.Tap("Listed card 0", "Gem 1", "Confirm work", "Go on");
        Assert.Contains(Words(), text => text.Contains("Tries left: 2. Each has a 40% chance"));
    }

    [Fact]
    public void The_forge_opens_even_if_it_has_no_card_for_a_bead_and_says_why_the_list_is_empty()
    {
        DataAPIController.SetData(new List<CardInHandData> { new(new Int2(1001, 0)) }, DataPath.LIST_DECK_DATA_CHARACTER);
        DataAdventureAPI.AttachingGem(1, DataAdventureAPI.Deck()[0]);
        _trip.Enter(StageEventType.AbandonedForge, 0);
        ReadUntil("Answer 2");
        _trip.Tap("Answer 2");
        ReadUntil("Leave list");
        _trip.Stage.Picture("forge-no-card");
        Assert.Contains(Texts.General("every_card_has_gem"), Words());
        _trip.Tap("Leave list");
        _trip.Stage.Run(3);
        Assert.Equal(StageEventType.None, DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER));
    }

    static void Offer(params int[] skills) => ConfigController.ConfigAdditionalSkillRewardPool =
        SmallTables.Of<ConfigAdditionalSkillRewardPool, ConfigAdditionalSkillRewardPoolRecord>(
            new ConfigAdditionalSkillRewardPoolRecord { pool = [.. skills] });

    void Use(UsableConsumableItemType item)
    {
        WorldInformation.ChangeConsumableItem(item, 1, false);
        _trip.Tap("Bag", $"Cell {InventoryItemUIData.NameOf(item)}", "Use");
    }

    void ReadUntil(string button) => new PointerPlayer(_trip.Game).PlayUntil(() => Named<Button>(button) is { } found && _trip.Stage.CanPress(found));

    sealed class FormChoice : IGodBlessHandler
    {
        public List<string> Heard { get; } = [];

        public bool IsSelectForm => true;

        public bool IsRerollable => false;

        public int GetHeroLevel(int idCharacter) => -1;

        public void OnSelectedPassive(int idCharacter) => Heard.Add($"hero {idCharacter}");

        public void OnFinishedSelect() => Heard.Add("finished");

        public void OnSkip() => Heard.Add("skipped");

        public List<int> OnReroll() => [];
    }
}
