using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Tests.Config;
using static Mythloom.Game.Save.DataTutorials;

namespace Mythloom.Tests.Screens;

public sealed class NewcomerTests : IDisposable
{
    static readonly string[] Lessons =
    [
        KEY_FIRST_TUT, KEY_TUT_GO_TO_CAMPAIGN, KEY_ENHANCE_TUT, KEY_TUT_CLASS, KEY_BUY_CARD, KEY_CONTROL_DECK, KEY_RANDOM_EVENT, KEY_ENEMY_CHECK, KEY_PILE,
        KEY_TUT_GO_TO_CHALLENGE, KEY_TUT_GO_TO_MIRAGE, "quarry_bell", KEY_FREE_HOURS, KEY_TUT_GO_TO_ENDLESS,
    ];

    public void Dispose() => AnalyticsEventManager.Service = null;

    /// <summary>
    /// Campaign battles are won at once, shards are given, map 2 is left out, a link opens the quarry's floor 10 and the console the late modes; the
    /// rest is by pointer.
    /// </summary>
    [Fact]
    public void A_restless_player_sees_every_step_of_the_lessons_once_and_then_every_mode_shop_banner_pass_and_event()
    {
        using var on = Tutorials.SwitchOn(Lessons);
        using StartedGame game = new();
        Pupil pupil = new(game, isRestless: true);
        PointerPlayer player = new(game);
        FakeServices analytics = new();
        AnalyticsEventManager.Service = analytics;
        player.Habits.Add(_ => TutorialManager.IsTutorialRunning && player.Do("Lesson", () => pupil.Follow()));
        player.Habits.Add(_ => IsOwnTurnInCampaign
            && player.Do("Win", () => CombatController.instance.ForcePhaseEnded(CombatController.instance.playerUnit)));

        player.PlayUntil(() => PointerPlayer.IsAtResult);
        player.PlayUntil(() => PointerPlayer.Run != null);
        Assert.Equal((1, 18), (PointerPlayer.Run!.currentMapID, DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID)));
        Assert.False(DataAPIController.IsHasData<AdventureData>(DataPath.DATA_ADVENTURE_TUTORIALS));
        player.PlayToTheEnd();

        player.Map = 2;
        player.PlayUntil(() => TutorialManager.CheckFinishedState(KEY_ENHANCE_TUT));
        var raised = Assert.Single(OwnedHeroes.All.Values, hero => hero.level == 2);
        DataInventoryAPI.AddItem(Item.Shard(raised.id, 900));
        game.Stage.Run(1);
        for (int level = 2; level < 6; level++) game.Stage.TapEach(.4, "GrowHero");
        pupil.Follow();
        var advised = ConfigController.ConfigCharacter.GetRecordByKeySearch(raised.id)!.recommendClass;
        Assert.Equal([advised[0], advised[1], -1], OwnedHeroes.Find(raised.id)!.currentEquipedClass);

        game.Stage.Run(1);
        game.Command("unlock-map 3");
        game.BeginRun(map: 3, raised.id);
        player.PlayUntil(() => TutorialManager.CheckFinishedState(KEY_PILE));
        player.PlayToTheEnd();

        foreach (string mode in (string[])[Texts.General("challenge_mode"), "Mirage"])
        {
            game.GoHome();
            game.Stage.TapEach(4, "Play", mode);
            pupil.Follow();
        }
        game.GoHome();
        game.Command("unlock-map 5");
        while (QuarryEventAPI.CurrentFloor < 10) QuarryEventAPI.NextFloor();
        GotoViewUltility.Follow(NorseEventAPI.Running(EventType.MiniGame)!.BattlePassMainQuest[0].ConfigEvent.gotoViewData!);
        pupil.Follow();

        game.GoHome();
        game.Stage.TapEach(4, "Play", "Endless");
        pupil.Follow();
        game.Stage.Run(1);
        game.Stage.TapEach(1, "Difficulty 1", "Choose", $"Hero {raised.id}", "Start", "Right");
        game.Stage.AwaitIsland();
        pupil.Follow();
        game.Stage.RunUntil(static () => WorldInformation.instance!.CurrentWorldMap!.path.Count == 1);
        game.LeaveRun();
        game.GoHome();

        game.Command($"character.high-score {raised.id} 240", "add-character 500", "inventory.add-currency Mileage 10");
        game.GoHome();
        Sightseer sightseer = new(game);
        sightseer.EnterOtherModes(raised.id);
        Assert.Empty(sightseer.OpenEveryPage());

        var rows = ConfigController.ConfigTutorial.Records;
        Assert.Equal(Lessons.SelectMany(name => rows.Single(row => row.name == name).stepKeys), pupil.Steps.Where(key => key != "fightAlone"));
        Assert.All(pupil.Steps, key => Assert.NotNull(ConfigController.ConfigTutorialConversation.GetRecordByStepKey(key)));
        Assert.Superset(new HashSet<string>
        {
            "first_tutorial_finishEnemy", "finish_first_tutorial", "tutorial_goto_map1_home_hero", "tutorial_enhance_enhance_raise",
            "first_tutorial_pile_tutorial", "tutorial_goto_challenge_challenge_reward", "tutorial_goto_mirage_mirage_formula",
            "tutorial_goto_endless_island_travel",
        }, analytics.Events.ToHashSet());
        Assert.Empty(game.Complaints);
    }

    static bool IsOwnTurnInCampaign => GameManager.CurrentGameMode == GameMode.Campaign
        && RunScene.Current?.Views.currentView is CombatView { playerDeck.IsPlayable: true };
}
