using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

public sealed class DialogueTests
{
    static CampaignGameplayMode Mode => (CampaignGameplayMode)BaseGameplayMode.instance!;

    static string? Place => DataAPIController.GetData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER).currentDialogue;

    static int[] Skills => [.. DataAPIController.GetData<ClassData[]>(DataPath.CLASS_DATA_CHARACTER).Take(3).Select(slot => slot.id)];

    [Theory]
    [InlineData(1920, 1080, "eye")]
    [InlineData(1280, 720, "gate")]
    [InlineData(2560, 1080, "root")]
    public void Lines_are_hurried_and_passed_by_pressing_and_an_answer_counts_once(int width, int height, string boss)
    {
        using var game = Begin(width, height);
        var stage = game.Stage;
        var ends = 0;
        var anywhere = new Vector2(width / 8f, height / 4f);
        EventDialogueProvider.ShowProviderNonSave(ResourceLoader.instance.GetFixedDialogue<DialogueDataSO>(boss + "_opens"), () => ends++);
        stage.Step();
        var line = InSight.Named<Label>("Line")!;
        stage.Tap(anywhere);
        Assert.True(line.VisibleLetters < line.Length, "The press that brings a line hurries it as well.");
        stage.Run(.3);
        stage.Tap(anywhere);
        Assert.True(line.VisibleLetters >= line.Length);
        stage.Run(.5);
        stage.Picture($"dialogue-narrator-{width}");

        // Presses between two speakers do not skip a line.
        for (int i = 0; i < 4; i++) stage.Tap(anywhere);
        stage.Run(1.5);
        Assert.Equal(Texts.Dialogue(boss + "_stirs"), InSight.Named<Label>("Line")!.Text);
        stage.Picture($"dialogue-hidden-{width}");
        stage.Tap(InSight.Named<Label>("Line")!.Parent!);
        stage.Run(2);
        stage.Tap(anywhere);
        stage.Hover("Answer 1");
        stage.Picture($"dialogue-speaker-{width}");
        stage.Tap("Answer 1");
        stage.Tap("Answer 1");
        stage.Run(1);
        Assert.Equal((1, false), (ends, DialogueEventBroadcaster.IsActive()));

        EventDialogueProvider.ShowProviderNonSave(ResourceLoader.instance.GetFixedDialogue<DialogueDataSO>(boss + "_sleeps"), () => ends++);
        stage.Run(2);
        stage.Picture($"dialogue-hero-{width}");
        stage.Tap(anywhere);
        Mode.OnExitToMainMenu();
        stage.RunUntil(() => RunScene.Current is null);
        Assert.Equal((1, false), (ends, DialogueEventBroadcaster.IsActive()));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_tapestries_of_the_last_scene_stay_while_others_speak_and_come_before_them()
    {
        using var game = Begin();
        EventDialogueProvider.ShowProviderNonSave(ResourceLoader.instance.GetFixedDialogue<DialogueDataSO>("heads_sleep"), static () => { });
        List<(bool AreSeen, int Figures)> lines = [];
        for (int line = 0; line < 6; line++)
        {
            game.Stage.Run(3);
            var seen = InSight.Seen<Figure>(InSight.Named<Button>("Dialogue")).ToList();
            lines.Add((seen.Exists(static figure => figure.Puppet!.Id == "scene_loom"), seen.Count));
            game.Stage.Tap(new Vector2(200, 100));
        }
        Assert.Equal([(false, 2), (false, 2), (true, 2), (true, 2), (true, 2), (true, 4)], lines);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Dice_are_stopped_rolled_again_for_a_token_and_taken()
    {
        using var game = Begin();
        var stage = game.Stage;
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.FateToken, 1, false);
        Mode.stageManager.OnEnterNewEvent(StageEventType.Treasure, 0);
        DataAPIController.SetData(4, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        stage.Run(2);
        stage.Picture("event-treasure");
        stage.Answer(1);
        stage.Run(.4);
        stage.Picture("dice-tumbling");
        stage.Tap("Dialogue");
        stage.Run(.6);
        stage.Tap("Dialogue");
        stage.Run(.5);
        Assert.Equal(("4", "dice"), (InSight.Named<Label>("Pips")?.Text, Place));
        Assert.Superset(new HashSet<string> { Texts.Dialogue("treasure_opens"), Texts.Dialogue("treasure_stakes", 4) }, InSight.Words().ToHashSet());
        stage.Picture("dice-lying");
        stage.Tap("Reroll");
        stage.Run(1.6);
        Assert.Contains(Texts.Dialogue("treasure_jams"), InSight.Words());
        Assert.Null(InSight.Named<Button>("Reroll"));
        Assert.Equal(0, WorldInformation.GetStackUsableItem(UsableConsumableItemType.FateToken, false));
        stage.Tap("Confirm");
        stage.Tap("Confirm");
        Assert.Equal("Lose", Place);
        stage.ReadToTheEnd();
        Assert.Equal(2, Mode.CurrentStage);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Dice_that_lie_say_what_they_bring_now_after_something_was_used_from_the_bag()
    {
        using var game = Begin();
        for (int i = 0; i < 3; i++) DataAdventureAPI.AddCardToAdventureDeck(new(ConfigCardData.BleedID));
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HolyWater, 1, false);
        Mode.stageManager.OnEnterNewEvent(StageEventType.CleansingFountain, 0);
        DataAPIController.SetData(new Int2(1, 2), DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        game.Stage.Answer(1);
        game.Stage.Run(3);
        Assert.Contains(Texts.Dialogue("roll_removes_curses", 3), InSight.Words());
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.FateToken, 1, false);
        game.Stage.TapEach(2, "Bag", "Cell Holy Water", "Use", "Listed card 0", "Confirm work");
        Assert.Contains(Texts.Dialogue("roll_removes_curses", 2), InSight.Words());
        Assert.NotNull(InSight.Named<Button>("Reroll"));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Who_takes_the_last_salve_that_fits_is_not_told_that_there_is_no_room_for_it()
    {
        const UsableConsumableItemType salve = UsableConsumableItemType.HealingSalve;
        using var game = Begin();
        int most = WorldInformation.GetMaxUsableItemStack(salve);
        WorldInformation.ChangeConsumableItem(salve, most - 1, false);
        Mode.stageManager.OnEnterNewEvent(StageEventType.Treasure, 0);
        game.Stage.Answer(2);
        Assert.Equal((most, true), (WorldInformation.GetStackUsableItem(salve, false), InSight.Named<Button>("Answer 2") is not null));
        Assert.DoesNotContain(InSight.Words(), static words => words.Contains(Texts.General("stack_is_full")));
    }

    [Fact]
    public void Nothing_is_used_from_a_bag_that_was_opened_just_before_a_list_of_cards()
    {
        using var game = Begin();
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.DarkStar, 1, false);
        Mode.stageManager.OnEnterNewEvent(StageEventType.SacredExchange, 0);
        game.Stage.Answer(1);
        game.Stage.TapEach(2, "Bag", "Cell Dark Star", "Use");
        Assert.True(InSight.Named<Button>("Cell Dark Star")?.Alpha < 1, "It looks as if it could be used.");
        game.Stage.Escape();
        Assert.Contains(Texts.General("trade_card_hint"), InSight.Words());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_campfire_lists_no_card_without_a_bead_and_then_asks_again_in_plain_words()
    {
        using var game = Begin();
        Mode.stageManager.OnEnterNewEvent(StageEventType.CampfireStory, 0);
        game.Stage.Answer(2);
        game.Stage.Run(1);
        Assert.Contains(Texts.General("no_card_takes_gem"), InSight.Words());
        game.Stage.Tap("Leave list");
        game.Stage.RunUntil(static () => InSight.Named<Button>("Answer 1") is not null);
        Assert.Contains(Texts.Dialogue("campfire"), InSight.Words());
        game.Stage.Answer(1);
        game.Stage.ReadToTheEnd();
        Assert.Equal(2, Mode.CurrentStage);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_narrator_speaks_after_a_boss_or_a_merchant_who_leave_no_object_on_the_stage()
    {
        using var game = Begin();
        foreach (var type in (StageEventType[])[StageEventType.BossMonster, StageEventType.Merchant])
        {
            DataAPIController.SetData(type, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
            EventDialogueProvider.ShowProviderNonSave(ResourceLoader.instance.GetFixedDialogue<DialogueDataSO>("heads_sleep"), static () => { });
            game.Stage.Run(1);
            game.Stage.ReadToTheEnd();
        }
        Assert.Empty(game.Complaints);
    }

    /// <param name="presses">A number is an answer, "home" goes to the menus and back, "-" is a press anywhere. Everything else is the name of a node.</param>
    [Theory]
    [InlineData("rest", StageEventType.Campfire, "2, Leave list, 1")]
    [InlineData("bead", StageEventType.Campfire, "2, Listed card 0, Gem 1, Confirm work, -, home")]
    [InlineData("gold", StageEventType.Treasure, "1, home, Confirm, home")]
    [InlineData("salve", StageEventType.Treasure, "2, -")]
    [InlineData("curse", StageEventType.Trap, "1, -")]
    [InlineData("bet", StageEventType.Gambler, "1, home, 1, Confirm")]
    [InlineData("reach", StageEventType.CleansingFountain, "2")]
    [InlineData("wash", StageEventType.CleansingFountain, "1, Confirm")]
    [InlineData("search", StageEventType.SecretLibrary, "2, 1, Confirm, -")]
    [InlineData("card", StageEventType.LuckyGodBlessing, "1, home, Reward card 0, Take reward")]
    public void An_event_is_played_by_pointer_to_the_next_choice(string way, StageEventType type, string presses)
    {
        using var game = Begin();
        var stage = game.Stage;
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 46);
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        Mode.stageManager.OnEnterNewEvent(type, 0);
        DataAPIController.SetData(2, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        foreach (string press in presses.Split(", "))
        {
            if (int.TryParse(press, out int answer)) stage.Answer(answer);
            else if (press == "home") GoHomeAndReturn(stage);
            else stage.Tap(press == "-" ? new Vector2(200, 100) : (Spot)press);
            stage.Run(2.5);
        }
        if (InSight.Named<Label>("Line") is { } line) stage.Hover(line.Parent!);
        stage.Run(1);
        stage.Picture($"event-{way}");
        stage.ReadToTheEnd();
        stage.RunUntil(() => RunScene.Current!.Views.currentViewIndex == ViewIndex.StageEventSelectingView);
        Assert.Equal(2, Mode.CurrentStage);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void In_the_library_a_skill_is_raised_or_takes_the_place_of_another()
    {
        using var game = Begin();
        var stage = game.Stage;
        foreach (var (slot, skill) in new[] { 101, 111, 122 }.Index()) DataAdventureAPI.SwapSkill(slot, skill);
        Visit();
        stage.Tap("Skill 1");
        stage.Run(.5);
        stage.Picture("skill-choice");
        Texts.Language = "de";
        Texts.Language = Texts.English;
        ((IShowsBelongings)RunScene.Current!.Views.currentView!).Refresh();
        stage.Run(1);
        Assert.NotNull(InSight.Named<Button>("Take skill"));
        stage.Tap("Skill 2");
        stage.Run(.5);
        Assert.False(InSight.Named<Button>("Take skill")!.Interactable, "A mastered skill can be raised.");
        TakeSkill(1);
        stage.ReadToTheEnd();
        Assert.Equal([101, 112, 122], Skills);

        Visit();
        TakeSkill(3);
        stage.Escape(.6);
        TakeSkill(3);
        stage.Picture("skill-forget");
        TakeSkill(2);
        stage.Escape(.6);
        TakeSkill(1);
        stage.TapEach(.6, "ConfirmForget");
        stage.ReadToTheEnd();
        Assert.Equal([141, 112, 122], Skills);

        Visit();
        stage.Tap("Reroll");
        Assert.False(InSight.Named<Button>("Reroll")!.Interactable);
        int before = Mode.CurrentStage;
        stage.Tap("Skip");
        stage.Run(1);
        Assert.Equal(before + 1, Mode.CurrentStage);
        Assert.Empty(game.Complaints);

        void Visit()
        {
            stage.Run(1);
            RunScene.Current!.Views.OnSwitchView(ViewIndex.EmptyView);
            Mode.stageManager.OnEnterNewEvent(StageEventType.SecretLibrary, 0);
            DataAPIController.SetData(new List<int> { 111, 121, 141 }, DataPath.LIST_CURRENT_SKILL_POOL);
            stage.Answer(1);
            stage.Run(1.2);
        }

        void TakeSkill(int row)
        {
            stage.Tap($"Skill {row}");
            stage.Run(.3);
            stage.Tap("Take skill");
            stage.Run(1);
        }
    }

    static void GoHomeAndReturn(Headless stage)
    {
        Mode.OnExitToMainMenu();
        stage.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        GameManager.StartCampaignMode();
        stage.RunUntil(() => !LoadingController.IsCovered);
    }

    /// <summary>Starts on the first stage, with the map's dialogue finished and no events offered.</summary>
    static StartedGame Begin(int width = 1920, int height = 1080)
    {
        StartedGame game = new(width, height);
        game.EnterHome();
        game.BeginRun(map: 2, hero: 18);
        RunScene.Current!.Views.OnSwitchView(ViewIndex.EmptyView);
        game.Stage.Run(1);
        return game;
    }
}
