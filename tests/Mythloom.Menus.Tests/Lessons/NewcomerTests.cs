using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;
using Mythloom.Tests.Config;
using static Mythloom.Game.Save.DataTutorials;

namespace Mythloom.Tests.Screens;

public sealed class NewcomerTests : IDisposable
{
    static readonly string[] Lessons =
    [
        KEY_FIRST_TUT, KEY_TUT_GO_TO_CAMPAIGN, KEY_ENHANCE_TUT, KEY_TUT_CLASS, KEY_BUY_CARD, KEY_CONTROL_DECK, KEY_RANDOM_EVENT, KEY_ENEMY_CHECK, KEY_PILE,
    ];

    public void Dispose() => AnalyticsEventManager.Service = null;

    /// <summary>The campaign's battles are won at once, shards are given and the second map is left out; all else is done by pointer.</summary>
    [Fact]
    public void A_restless_player_sees_every_step_once_from_the_title_to_the_third_map()
    {
        using var on = Tutorials.SwitchOn(Lessons);
        using StartedGame game = new();
        Pupil pupil = new(game, isRestless: true);
        PointerPlayer player = new(game);
        FakeServices analytics = new();
        AnalyticsEventManager.Service = analytics;
        player.Habits.Add(_ => TutorialManager.IsTutorialRunning && player.Do("Lesson", () => pupil.Follow()));
        player.Habits.Add(_ => IsOwnTurnInCampaign && player.Do("Win", () => CombatController.instance.ForcePhaseEnded(CombatController.instance.playerUnit)));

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

        var rows = ConfigController.ConfigTutorial.Records;
        Assert.Equal(Lessons.SelectMany(name => rows.Single(row => row.name == name).stepKeys), pupil.Steps.Where(key => key != "fightAlone"));
        Assert.All(pupil.Steps, key => Assert.NotNull(ConfigController.ConfigTutorialConversation.GetRecordByStepKey(key)));
        Assert.Superset(new HashSet<string>
        {
            "first_tutorial_finishEnemy", "finish_first_tutorial", "tutorial_goto_map1_home_hero", "tutorial_enhance_enhance_raise",
            "first_tutorial_pile_tutorial",
        }, analytics.Events.ToHashSet());
        Assert.Empty(game.Complaints);
    }

    static bool IsOwnTurnInCampaign => GameManager.CurrentGameMode == GameMode.Campaign
        && RunScene.Current?.Views.currentView is CombatView { playerDeck.IsPlayable: true };
}
