using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.DungeonMap;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Modes;
using static Mythloom.Tests.Screens.InSight;
using Room = Mythloom.Screens.DungeonMap.Room;

namespace Mythloom.Tests.Screens;

/// <summary>Dungeons with their real screens.</summary>
public sealed class DungeonScreenTests
{
    static MapVisualizer? Map => RunScene.Current?.Ui.dungeonMap;

    static Dungeon Dungeon => ((DungeonGameplayMode)BaseGameplayMode.instance!).Dungeon;

    static Room[] Lit => [.. Map!.Rooms.Where(room => room.Light == LanternLight.Lit)];

    [Fact]
    public void A_dungeon_is_won_by_pointer_although_the_player_leaves_in_every_room()
    {
        using StartedGame game = new(1280, 720);
        var way = game.BeginDungeon(map: 3, tier: 2);
        PointerPlayer player = new(game);
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, game.Stage));
        HashSet<string> flaws = [];
        player.Doing = _ => flaws.UnionWith(WholeRunTests.RawWords());
        for (int depth = 0; depth < Dungeon.DepthQuantity; depth++)
        {
            player.PlayUntil(() => Dungeon.currentNodeCoordinate.y == depth);
            game.Stage.Run(1);
            var place = (Dungeon.currentNodeCoordinate, ExecuteEventState.RunningEvent);
            if (depth % 4 == 3)
            {
                game.Restart();
                game.EnterHome();
            }
            else
            {
                BaseGameplayMode.instance!.OnExitToMainMenu();
                game.Stage.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
            }
            game.ResumeDungeon(way);
            Assert.Equal(place, (Dungeon.currentNodeCoordinate, ExecuteEventState.RunningEvent));
        }
        player.PlayUntil(() => Seen<RewardView>().Any());
        game.Stage.Run(1.5);
        game.Stage.Picture("dungeon cleared");
        player.PlayUntil(() => RunScene.Current is null);
        Assert.Equal(2, player.Deeds.TakeLast(3).Count(deed => deed == "Close RewardPopup"));
        Assert.True(DungeonRuns.At(0) is { isCleared: true, attempt.amount: 2 });
        Assert.Empty(flaws);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Only_a_lit_lantern_is_entered_by_a_second_click_and_never_from_the_preview()
    {
        using StartedGame game = new();
        game.BeginDungeon(map: 1, tier: 1);
        var stage = game.Stage;
        stage.Picture("dungeon entrance");
        Assert.Equal(Dungeon.NextRooms, Lit.Select(room => room.RoomData));
        Assert.Equal([0, 1, 2, 3, 4, 11], Map!.Rooms.Where(room => room.Active).Select(room => room.RoomData.coordinate.y).Distinct());

        Click(Map.Rooms.First(room => room.RoomData.coordinate.y == 3), times: 2);
        Assert.DoesNotContain(Seen<Button>(), button => button.Name == "Enter room");
        Click(Lit[0], times: 1);
        stage.Picture("dungeon label");
        Assert.Equal(("Battle", Dungeon.INITIAL_COORDINATE), (Assert.Single(Seen<RoomLabel>()).Title, Dungeon.currentNodeCoordinate));
        stage.Escape(.5);
        Assert.Empty(Seen<RoomLabel>());

        var chosen = Lit[1];
        Click(chosen, times: 2);
        stage.Run(4);
        Assert.Equal((chosen.RoomData.coordinate, false), (Dungeon.currentNodeCoordinate, Map.On));
        new PointerPlayer(game).PlayUntil(() => RunScene.Current!.Ui.HeaderUIManager.buttonContainer.btnPreviewMap is var button && stage.CanPress(button));
        stage.Picture("dungeon battle");
        stage.Tap(RunScene.Current!.Ui.HeaderUIManager.buttonContainer.btnPreviewMap);
        stage.Run(.5);
        Assert.Equal([chosen], Lit);
        Click(Map.Rooms.First(room => room.RoomData.state == Dungeon.Room.State.Next), times: 2);
        stage.Picture("dungeon preview");
        Map.FocusAtDepth(11);
        Click(Map.Rooms.First(room => room.RoomData.EventType == StageEventType.BossMonster), times: 1);
        Assert.Equal(Texts.General("boss_monster_title"), Assert.Single(Seen<RoomLabel>()).Title);
        Map.ShowAllRooms();
        Map.FocusAtDepth(8);
        stage.Run(.1);
        Assert.All(Map.Rooms.Where(room => room.RoomData.coordinate.y == 8), room => Assert.True(stage.CanPress(room)));
        stage.Tap("Close map");
        stage.Run(1);
        Assert.Equal((chosen.RoomData.coordinate, false), (Dungeon.currentNodeCoordinate, Map.On));
        Assert.Empty(game.Complaints);

        void Click(Room room, int times)
        {
            for (int i = 0; i < times; i++)
            {
                stage.Tap(room);
                stage.Run(.3);
            }
        }
    }

    [Fact]
    public void The_arrow_points_to_the_hero_s_depth_but_up_at_the_entrance_and_where_the_map_ends()
    {
        using StartedGame game = new();
        game.BeginDungeon(map: 1, tier: 1);
        game.Stage.Run(2);
        Map!.ShowAllRooms();
        Dungeon.MoveToNewRoom(Dungeon.Rooms.First(static room => room.coordinate.y == 8));
        var arrow = Seen<Icon>(Assert.Single(Seen<ScrollToCurrentDepthButton>())).Single();
        Assert.Equal([90, 90, 0, -90, -90, 0], ((int[])[11, 9, 8, 7, 4, 1]).Select(AngleAt));
        Dungeon.MoveToNewRoom(Dungeon.Rooms.First(static room => room.coordinate.y == Dungeon.DepthQuantity - 1));
        Assert.Equal(0, AngleAt(Dungeon.DepthQuantity - 1));

        float AngleAt(int depth)
        {
            Map!.FocusAtDepth(depth);
            game.Stage.Run(.5);
            return arrow.Angle;
        }
    }

    [Fact]
    public void Revealed_rooms_name_their_monsters_and_show_them_until_the_switch_is_turned_off()
    {
        using StartedGame game = new(2560, 1080);
        game.BeginDungeon(map: 2, tier: 5, walked: 6, sight: 3);
        var stage = game.Stage;
        var battle = Lit.First(room => room.RoomData.EventType == StageEventType.Monster);
        stage.Tap(battle);
        stage.Run(.5);
        stage.Picture("dungeon revealed");
        Assert.Equal(CharacterNameLocalizer.GetCharacterNameLocalized(Room.CharacterOf(battle.RoomData)), Seen<RoomLabel>().Single().Title);
        Assert.Single(Seen<Portrait>(battle));
        stage.Tap(Seen<Room>().First(static room => room.RoomData is { EventType: StageEventType.EliteMonster, isReveal: true }));
        stage.Run(.5);
        Assert.Contains("Elite", Words(Seen<RoomLabel>().Single())[1]);
        stage.Tap("Reveal rooms");
        stage.Tap(battle);
        stage.Run(.5);
        Assert.Equal(CharacterNameLocalizer.GetCharacterNameLocalized(Room.CharacterOf(battle.RoomData)), Seen<RoomLabel>().Single().Title);
        Assert.Empty(Seen<Portrait>(battle));

        stage.Tap("Room guide");
        stage.Run(.5);
        stage.Picture("dungeon guide");
        Assert.Empty(WholeRunTests.RawWords());
        stage.Escape(.5);
        stage.Tap("Quick enter");
        stage.Tap(Lit.First(room => room != battle));
        stage.Run(2);
        Assert.Equal((6, 2), (Dungeon.currentNodeCoordinate.y, DataAPIController.GetData<int>(DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT)));
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(UsableConsumableItemType.SkillTome)]
    [InlineData(UsableConsumableItemType.DarkStar)]
    public void An_item_is_used_over_the_map_which_then_takes_a_choice_again(UsableConsumableItemType item)
    {
        using StartedGame game = new();
        game.BeginDungeon(map: 1, tier: 1, walked: 4);
        WorldInformation.ChangeConsumableItem(item, 1, false);
        WorldInformation.TryActiveItem(item, false);
        game.Stage.Run(1.5);
        game.Stage.Picture($"dungeon {item}");
        Assert.DoesNotContain(Lit, game.Stage.CanPress);
        PointerPlayer player = new(game);
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, game.Stage));
        player.PlayUntil(() => Dungeon.currentNodeCoordinate.y == 4);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_dungeon_whose_boss_has_fallen_can_only_be_won()
    {
        using StartedGame game = new();
        game.BeginDungeon(map: 1, tier: 1, walked: 11);
        PointerPlayer player = new(game);
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, game.Stage));
        player.PlayUntil(() => DungeonRuns.IsWon(DungeonRuns.At(0)!));
        game.Stage.Escape(.5);
        game.Stage.Tap("Give up the run");
        game.Stage.Run(1);
        Assert.DoesNotContain(Texts.General("dungeon_abandon_question"), Words());

        game.Restart();
        game.EnterHome();
        ViewController.instance.OnSwitchView(new DungeonLobbyViewData(0));
        game.Stage.Run(1);
        Assert.DoesNotContain(Seen<Button>(), button => button.Name is "Abandon" or "Close dungeon" or "Reroll dungeon");
        game.Stage.Tap("Enter dungeon");
        game.Stage.RunUntil(() => RunScene.Current is not null && !LoadingController.IsCovered);
        int rooms = 0;
        using var listening = QuestnAchievementController.instance.RegisterEvent(TaskType.PassStageInDungeon, (_, _, _) => rooms++);
        BaseGameplayMode.instance!.OnAbandon();
        player.PlayUntil(() => Seen<RewardView>().Any());
        Assert.Equal(1, rooms);
        game.Stage.Escape(1);
        Assert.IsType<EmptyView>(ViewController.instance.currentView);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Giving_up_asks_while_time_stands_still_and_keeps_the_dungeon()
    {
        using StartedGame game = new();
        game.BeginDungeon(map: 3, tier: 1, walked: 10);
        game.Stage.Picture("dungeon boss");
        foreach (string answer in (string[])["No", "Yes"])
        {
            Assert.NotNull(DungeonRuns.At(0)!.attempt.adventureData);
            game.Stage.Escape(.5);
            game.Stage.Tap("Give up the run");
            game.Stage.Run(1);
            game.Stage.Picture("dungeon give up");
            Assert.Equal(0, Clock.TimeScale);
            game.Stage.Tap(answer);
            game.Stage.Run(.5);
            Assert.Equal(1, Clock.TimeScale);
        }
        game.Stage.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        Assert.True(DungeonRuns.At(0)!.attempt is { amount: 2, adventureData: null, visitedLocations: [] });
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_defeat_in_the_last_attempt_closes_the_dungeon_and_its_result_shows_the_boss_as_it_was_met()
    {
        using StartedGame game = new(1280, 720);
        game.EnterHome();
        var way = DungeonOnScreen.CreateAttempt(map: 1, tier: 8, walked: 11);
        var attempt = DungeonRuns.At(0)!.attempt;
        (attempt.amount, attempt.adventureData!.currentHp) = (0, 1);
        game.ResumeDungeon(way);
        PointerPlayer player = new(game) { IsFighting = false };
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, game.Stage));
        player.PlayUntil(() => player.Deeds.Contains("Keep"));
        var boss = DataAPIController.GetData<DataEnemyInCombat>(DataPath.DATA_ENEMY_IN_COMBAT);
        player.PlayUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        game.Stage.Run(1.5);
        Assert.Contains("Defeat", Words());
        Assert.Null(DungeonRuns.At(0));

        game.Stage.TapEach(1, $"Foe {boss.monsterCharacterId}");
        game.Stage.Picture("dungeon boss sheet");
        Assert.Contains($"{ShownPoints.Of(boss.soulStat[StringUtility.ToKey(StatType.MaxHP)])}", Words());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Every_link_is_drawn_once_and_no_lanterns_touch()
    {
        using Save.SavedGame game = new();
        foreach (int seed in Enumerable.Range(0, 60))
        {
            var dungeon = DungeonShape.Generate(1, seed);
            Map layout = new(dungeon, MapSheet.PaperHeight, MapSheet.MapStyle);
            var drawn = layout.segments.SelectMany(segment => segment.routes).SelectMany(route => route.dungeonRooms.Zip(route.dungeonRooms.Skip(1))).ToList();
            Assert.Equal(dungeon.Rooms.SelectMany(room => room.children.Select(child => (room, child))).ToHashSet(), drawn.ToHashSet());
            Assert.Distinct(drawn);
            var places = dungeon.Rooms.Select(layout.PositionOf).ToList();
            Assert.All(places, place => Assert.Single(places, other => (other - place).Length() < 200));
        }
    }
}
