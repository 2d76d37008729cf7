using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Console;
using Mythloom.Spare;
using Newtonsoft.Json;

namespace Mythloom.Tests.Screens;

public sealed class ConsoleTests : IDisposable
{
    readonly StartedGame _game = new();

    static string Save => JsonConvert.SerializeObject(DataAPIController.DataClone);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_console_opens_only_behind_its_code_and_takes_typed_lines()
    {
        _game.EnterHome();
        Assert.False(DebugConsole.TryArm(""));
        DebugConsole.IsOpen = true;
        Assert.False(DebugConsole.IsOpen);
        using (new LocalSettings(new() { consoleCode = "open123456" }))
        {
            Assert.False(DebugConsole.TryArm("OPEN"));
            Assert.True(DebugConsole.TryArm("OPEN 123 456"));
        }
        DebugConsole.IsOpen = true;
        int gold = Owned(Item.Currency(CurrencyType.Gold, 0));
        Enter("help inventory");
        _game.Stage.Type("inventory.add-cu");
        _game.Stage.Press(Key.Tab);
        Enter(" Gold 70");
        _game.Stage.Press(Key.Up);
        Enter("");
        Enter("add-character seventeen");
        _game.Stage.Picture("console");
        Assert.Equal(gold + 140, Owned(Item.Currency(CurrencyType.Gold, 0)));
        _game.Stage.Escape(.5);
        Assert.False(DebugConsole.IsOpen);
        Assert.Null(PopupController.instance.TopPopup);
        Assert.Empty(_game.Complaints);

        void Enter(string text)
        {
            _game.Stage.Type(text);
            _game.Stage.Press(Key.Enter);
            _game.Stage.Step(2);
        }
    }

    [Fact]
    public void A_few_commands_lead_to_the_late_game()
    {
        _game.EnterHome();
        _game.Command("unlock-map 2", "unlock-map 3", "unlock-endless", "character.level 17 16", "inventory.add-all-class 5", "challenge.unlock-all");
        Assert.True(DataAPIController.GetData<bool>(DataPath.IS_UNLOCKED_ENDLESS_MODE));
        Assert.Equal((false, 16), DataInventoryAPI.IsHeroReachMaxLevel(17));
        Assert.True(Owned(Item.ClassShard(304, 0)) >= 1000);
        foreach (var (stage, slots) in new[] { (240, 3), (419, 5), (1000, 6), (300, 6) })
        {
            _game.Command($"character.high-score 17 {stage}");
            Assert.Equal(slots, DataAPIController.GetData<int>(DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT));
        }
        _game.Command("inventory.add-item ConsumableItem -1 2", "inventory.add-item 10 100400 3", "enhance-max-all", "unlock.dungeon");
        Assert.Equal(2, Owned(Item.Consumable(2, 0)));
        Assert.True(DataInventoryAPI.IsHeroReachMaxLevel(19).IsReached);
        _game.Restart();
        _game.EnterHome();
        Assert.True(DataInventoryAPI.IsHeroReachMaxLevel(19).IsReached);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void What_the_tables_lack_or_the_moment_forbids_is_refused_with_one_line()
    {
        _game.EnterHome();
        string[] lines =
        [
            "character.level 4711 3", "character.level 17 0", "character.level 601 3", "add-character 4711", "inventory.add-item Hero 4711 1",
            "inventory.add-item Currency 1 -5", "add-range-item Shard 17 21 5", "inventory.add-class 7 5", "unlock-map 99", "add-skill 0 101",
            "execute 1,2,1", "add-mana 3", "game.test", "run.add-currency Gold 5", "world.remove-duplicate-deck", "resolution.set-res 0 0",
            "AddCardCollection 9876 0 1", "AddCardCollection 1004 98 1", "AddCardCollection 1004 0 -5", "add-all-card -3", "add-skin 9876",
            "inventory.add-item Currency 9876 1", "inventory.add-item CardCollection 100498 1", "inventory.add-item HeroShardSummon 9876 1",
            "inventory.add-item CardPackCurrency 9876 1", "inventory.add-item DungeonKey 9876 1", "inventory.add-item ConsumableItem -1 -1",
            "character.high-score 9876 100", "gacha-sim 2 1 9876", "pack-sim 1 -1", "dungeon.run.new 1 9876 0", "show_debug_ads",
        ];
        AssertRefused(lines);
    }

    [Fact]
    public void Commands_and_cheats_reach_into_a_battle()
    {
        _game.BeginAtChoice();
        var view = _game.BeginBattle();
        int cards = view.playerDeck.listCard.Count;
        AssertRefused("add-card-by-id 9876 0 0", "add-card 1004 0 98 InHand 1", "world.add-item 6~9876~1");
        AssertRefused("world.add-world-item nothing 1", "world.swap-form 9876");
        _game.Command("execute 1,4,2,draw", "add-card-by-id 1004 0 0");
        _game.Stage.Run(2);
        Assert.Equal(cards + 3, view.playerDeck.listCard.Count);

        int deck = DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER).Count;
        _game.Command("cheat 9 HiddenAchievement 0", "cheat 14 HiddenAchievement 0");
        Assert.Equal(deck + 10, DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER).Count);
        _game.Stage.RunUntil(() => Cheat.instance.cardPlayCout == 3);
        Assert.True(GameManager.isDummyModeOn);
        _game.Restart();
        Assert.False(GameManager.isDummyModeOn);
    }

    [Fact]
    public void Cheats_and_trials_that_no_screen_calls_do_what_they_say()
    {
        _game.EnterHome();
        int gold = Owned(Item.Currency(CurrencyType.Gold, 0));
        _game.Command("cheat 4 ChallengeAchievement 500", "cheat 15 HiddenAchievement 0", "quest.cheat 4003 3", "quest.cheat 4022 0", "show-graph true");
        Assert.Equal(gold + 500, Owned(Item.Currency(CurrencyType.Gold, 0)));
        Assert.True(DataInventoryAPI.IsHeroReachMaxLevel(18).IsReached);
        Assert.Equal(3, DataAPIController.GetValueCollection(Game.Quests.Task.GetTaskCollectionDataKey(TaskType.WinEndlessLoop)));
        var heroes = DataAPIController.GetData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS).Values;
        Assert.Equal([true, false],
            heroes.Take(2).Select(hero => ConfigController.ConfigInitCardDeck.Records.All(row => hero.listUnlockedClasses.Contains(row.id))));

        Mythloom.Spare.Testing.ShowReward();
        var (script, panel) = (Stage.Root.Add(new TestScript()), CheatUIMobile.instance);
        _game.Stage.Run(1);
        Assert.Equal((PopupIndex.RewardPopup, 5000, false), (PopupController.instance.TopPopup!.index, script.dic.Count, panel.On));
    }

    [Fact]
    public void The_console_tells_the_answer_of_the_quiz_and_a_switched_off_cheat_leaves_the_mode()
    {
        _game.BeginAtChoice();
        DataAPIController.SetData(new BlessingOfKnowledgeData { idAnswer = [3, 1, 0, 2] }, DataPath.DATA_BLESSING_OF_KNOWLEDGE);
        using LogLines log = new();
        _game.Command("world.blessing-of-knowledge-answer", "log-world-quest");
        Assert.Contains(log.Lines, line => line.Text == "2");
        GameManager.CheatOff();
        Assert.Equal(GameMode.None, GameManager.CurrentGameMode);
    }

    static void AssertRefused(params string[] lines) => Assert.All(lines, line =>
    {
        string before = Save;
        Assert.Matches(@"^\S+ failed: .+$", DebugConsole.Commands.Run(line));
        Assert.True(before == Save, "The save has changed.");
    });

    static int Owned(Item item) => Item.GetItemAmount(item);
}
