using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Island;
using Mythloom.Screens.Run;
using Mythloom.Tests.Events;
using Mythloom.Tests.Modes;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>Special events and the quest board, by pointer.</summary>
public sealed class StoryScreenTests : IDisposable
{
    const string Quest = "Defeat Lyngbakr for the smith.";

    readonly StartedGame _game = new(1280, 720);
    readonly EndlessPointerPlayer _player;

    public StoryScreenTests()
    {
        _game.EnterHome();
        _player = new(_game);
    }

    static bool IsAtOffer => RunScene.Current is { IsSettled: true, Views.currentView: StageEventView };

    Headless Stage => _game.Stage;

    public void Dispose()
    {
        string[] complaints = [.. _game.Complaints.Select(complaint => $"{complaint}")];
        _game.Dispose();
        Assert.Empty(complaints);
    }

    [Fact]
    public void A_quest_shows_on_the_board_and_the_island_and_pays_when_it_is_done()
    {
        Meet(SpecialEvent.EVENT_BLACKSMITH_REQUEST_KEY);
        Stage.Answer(1);
        Stage.Run(1.5);
        Stage.Picture("story-relic");
        _player.Hands.PlayUntil(() => IsAtOffer);
        OpenBoard();
        Stage.Picture("story-board");
        Assert.Contains($"{Quest} Stages left: 20", Words());
        Stage.Tap("board_road");
        Assert.DoesNotContain(Words(PopupController.instance.TopPopup), words => words.StartsWith(Quest));
        Stage.Tap("board_road");
        Stage.Escape();
        Stage.Tap("Map");
        Stage.Run(2);
        Stage.Picture("story-island");
        Assert.Contains(Seen<WorldMapQuest>(), sign => sign.Name == "Quest smith_blade");
        Stage.Escape();

        QuestnAchievementController.instance.Add(TaskType.DefectEnemyID, 1, true, 734);
        _player.Hands.PlayUntil(() => Words().Contains("Take what he makes of the blade."));
        Stage.Answer(1);
        Stage.Run(1.5);
        Stage.Picture("story-gems");
        _player.Hands.PlayUntil(() => IsAtOffer);
        Assert.True(WorldInformation.GetGemCount() >= 2);
        Assert.DoesNotContain("i_brothers_blade", WorldInformation.instance!.GetAllWorldItemKey());
        OpenBoard();
        Stage.Picture("story-board-empty");
        Assert.Contains(Texts.General("board_road_empty"), Words());
    }

    [Fact]
    public void Gems_are_seen_to_leave_the_bag_and_the_deck()
    {
        Meet(SpecialEvent.EVENT_BLACKSMITH_REQUEST_KEY, () =>
        {
            DataAdventureAPI.AddConsumableItem(PlayerConsumableItem.AttachmentGem(1, 1), DataPath.ATTACHMENT_GEM);
            DataAdventureAPI.AttachingGem(2, DataAdventureAPI.Deck()[0]);
        });
        Stage.Answer(2);
        Stage.Run(1);
        Stage.Picture("story-gem-card");
        Assert.Null(DialogueEventBroadcaster.AdvanceDialogue);
        Assert.Null(Named<Button>("Answer 1"));
        Stage.Run(2.2);
        Stage.Picture("story-gem-loose");
        _player.Hands.PlayUntil(() => IsAtOffer);
        Assert.Equal(0, WorldInformation.GetGemCount());
    }

    [Fact]
    public void The_false_merchant_sells_a_stone()
    {
        Meet(SpecialEvent.EVENT_FAKE_MERCHANT_KEY, () => DataAPIController.SetData(100, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin));
        Stage.Answer(1);
        Stage.Run(2);
        Stage.Tap(Texts.General("shelf_cards"));
        Stage.Picture("story-shop");
        _player.Hands.PlayUntil(() => IsAtOffer);
        Assert.Single(DataAdventureAPI.Deck(), card => card.id == ConfigCardData.PetrifiedID);
        Assert.Equal("er_fake_merchant_caught", Assert.Single(StoryPlay.Record.currentPool).key);
    }

    [Fact]
    public void The_robbers_name_their_price_and_are_beaten()
    {
        Meet(SpecialEvent.EVENT_ROBBERY_KEY, () => DataAPIController.SetData(100, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold));
        Stage.Picture("story-narrator");
        _player.Hands.PlayUntil(() => Words().Contains("Pay 33 Gold."));
        Stage.Run(.5);
        Stage.Picture("story-answers");
        Stage.Answer(3);
        _player.Hands.PlayUntil(() => _player.Hands.Deeds is [.., "Card"]);
        Stage.Picture("story-battle");
        _player.Hands.PlayUntil(() => IsAtOffer);
        Assert.Equal(5, WorldInformation.GetStackUsableItem(UsableConsumableItemType.GoldenFur, false));
        Assert.Equal(1, EndlessPointerPlayer.LocalStage);
    }

    /// <summary>The battle has its copy of the hero's health already.</summary>
    [Fact]
    public void Items_wait_while_the_words_before_a_battle_are_read()
    {
        const string tea = "Fight him, and make tea.";
        Meet("er_kettle");
        _player.Hands.PlayUntil(() => Words().Contains(tea));
        Stage.Run(.5);
        Stage.Tap(Seen<Button>().First(static button => button.Name.StartsWith("Answer") && Words(button).Contains(tea)));
        Stage.Run(2);
        Assert.True(RunScene.Current!.Dialogue.IsShower);
        Assert.False(ConsumableItemContainer.IsAllowToUse(UsableConsumableItemType.HealingSalve));
        _player.Hands.PlayUntil(() => _player.Hands.Deeds is [.., "Card"]);
        Assert.True(ConsumableItemContainer.IsAllowToUse(UsableConsumableItemType.HealingSalve));
    }

    [Fact]
    public void The_board_of_a_campaign_run_lists_the_quests_of_its_map()
    {
        Itinerary campaign = new();
        campaign.CreateRun(map: 2, hero: 17);
        campaign.Start();
        _player.Hands.PlayUntil(() => IsAtOffer);
        OpenBoard();
        Stage.Picture("story-board-campaign");
        var words = Words(PopupController.instance.TopPopup);
        Assert.NotEmpty(CampaignQuestController.instance.Quests);
        Assert.All(CampaignQuestController.instance.Quests, quest => Assert.Contains($"{quest}", words));
        Assert.Contains(Texts.General("board_road_empty"), words);
    }

    void Meet(string key, Action? prepare = null)
    {
        _player.Begin(difficulty: 1, prepare: () =>
        {
            StoryPlay.PutFirst(key);
            prepare?.Invoke();
        });
        _player.Hands.PlayUntil(() => DialogueEventBroadcaster.provider is SpecialEventDialogueSystem);
        Stage.Run(2);
    }

    void OpenBoard()
    {
        IngameUIController.instance.SetExpandButton(true);
        Stage.Run(.5);
        Stage.Tap("Run quests");
        Stage.Run(1);
    }
}
