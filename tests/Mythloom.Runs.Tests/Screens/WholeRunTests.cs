using System.Runtime.CompilerServices;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Run;
using Newtonsoft.Json;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The campaign with its real screens, from the title to the result.</summary>
public sealed class WholeRunTests
{
    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(1920, 1080, 6)]
    [InlineData(2560, 1080, 2)]
    public void A_strong_hero_wins_map_after_map_and_every_word_on_the_way_is_whole(int width, int height, int seed)
    {
        using StartedGame game = new(width, height, seed);
        PointerPlayer player = new(game, seed);
        player.GrowHeroes();
        HashSet<string> flaws = [];
        player.Doing = _ => flaws.UnionWith(RawWords());
        foreach (int map in (int[])[1, 2, 3])
        {
            Assert.Equal(MapState.Unlocked, MapOf(map).state);
            player.Map = map;
            player.PlayToTheEnd();
            Assert.Equal(MapState.Finshed, MapOf(map).state);
            Assert.Null(PointerPlayer.Run);
        }
        Assert.Empty(flaws);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_run_that_was_closed_just_after_the_boss_comes_back_uncovered_to_his_last_words()
    {
        using StartedGame game = new();
        game.EnterHome();
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 17, mapId = 1 });
        DataAPIController.SetData(9, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        DataAPIController.SetData(GameplayState.StageEvent, DataPath.CURRENT_ADVENTURE_STATE);
        DataAPIController.SetData(StageEventState.ExecutingStage, DataPath.STAGE_EVENT_CURRENT_STATE);
        GameManager.StartCampaignMode();
        game.Stage.RunUntil(() => RunScene.Current is { Dialogue.IsShower: true, IsSettled: true });
        new PointerPlayer(game).PlayUntil(() => PointerPlayer.IsAtResult);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_music_follows_the_player_from_the_title_to_the_boss_and_home_again()
    {
        using StartedGame game = new(seed: 3);
        PointerPlayer player = new(game, 3);
        player.GrowHeroes();
        List<string?> heard = [];
        player.Doing = _ => Listen();
        // Not every way leads past a campfire or a merchant.
        for (int run = 0; run < 6 && !heard.Contains("ember"); run++)
        {
            heard.Clear();
            player.PlayToTheEnd();
            Listen();
            Assert.Matches("^home road( ((noon_)?battle|ember) road)+ boss( road)? victory home$", string.Join(' ', heard));
        }
        Assert.Contains("ember", heard);

        void Listen()
        {
            string? piece = AudioController.instance.Music?.Clip?.Name;
            if (heard.LastOrDefault() != piece) heard.Add(piece);
        }
    }

    [Fact]
    public void A_hero_who_never_fights_back_loses_and_may_try_again()
    {
        using StartedGame game = new();
        PointerPlayer player = new(game) { IsFighting = false };
        player.PlayUntil(() => PointerPlayer.IsAtResult);
        game.Stage.Run(4);
        Assert.Contains("Defeat", Words());
        player.PlayToTheEnd();
        Assert.Equal((MapState.Unlocked, MapState.Locked, 0), (MapOf(1).state, MapOf(2).state, MapOf(1).progress));

        player.PlayUntil(() => player.Deeds[^1] == "Keep");
        Assert.Equal(1, Stand().Stage);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Nothing_holds_on_to_the_scene_of_a_finished_run_when_the_next_is_played()
    {
        using StartedGame game = new();
        PointerPlayer player = new(game);
        player.GrowHeroes();
        player.PlayUntil(() => player.Deeds[^1] == "Card");
        var parts = PartsOfTheRun();
        player.PlayToTheEnd();
        player.PlayUntil(() => player.Deeds[^1] == "Card");
        AssertGone(parts);
    }

    [Fact]
    public void The_popups_that_were_opened_in_a_run_keep_nothing_of_it()
    {
        using StartedGame game = new();
        BeginAtChoice(game);
        PointerPlayer player = new(game, 2) { Favourite = StageEventType.Merchant };
        player.GrowHeroes();
        player.PlayUntil(() => Named<Button>("Leave shop") is { } leave && game.Stage.CanPress(leave));
        game.Stage.TapEach(1, "Cards", "Card for sale 0");
        Assert.Equal(PopupIndex.IngameCardInfoPopup, PopupController.instance.GetTopPopupIndex());
        var parts = PartsOfTheRun();
        game.LeaveRun();
        game.BeginRun();
        AssertGone(parts);
    }

    [Fact]
    public void What_was_looked_at_in_a_battle_keeps_nothing_of_it_and_can_change_its_language_at_home()
    {
        using StartedGame game = new();
        EnterBattle(game);
        var parts = PartsOfTheRun();
        Assert.Superset(new HashSet<PopupIndex> { PopupIndex.IngameCardInfoPopup, PopupIndex.PlayerInfomationPopup, PopupIndex.QuestBoard },
            OpenEverything(game));
        game.LeaveRun();
        game.GoHome();
        foreach (string language in (string[])["de", "en"])
        {
            Texts.Language = language;
            game.Stage.Run(.5);
        }
        Assert.Empty(game.Complaints);
        game.BeginRun();
        AssertGone(parts);
    }

    [Theory]
    [InlineData(true, 1, 5)]
    [InlineData(false, 3, 6)]
    public void A_run_that_is_left_before_each_kind_of_deed_on_every_stage_goes_on_there(bool isWindowClosed, int map, int seed)
    {
        using StartedGame game = new(seed: seed);
        PointerPlayer player = new(game, seed) { Map = map };
        player.GrowHeroes();
        for (int earlier = 1; earlier < map; earlier++) DataCampaignModeAPI.OnFinishMap(earlier, 17);
        HashSet<(int Stage, string Deed)> left = [];
        while (true)
        {
            player.PlayUntil(() => PointerPlayer.IsAtResult || IsAtNewPlace());
            if (PointerPlayer.IsAtResult) break;
            var before = Stand();
            if (isWindowClosed) game.Restart();
            else game.LeaveRun();
            player.PlayUntil(() => RunScene.Current is not null && !LoadingController.IsCovered);
            // An event whose last line was confirmed is finished after the restart.
            if (before.Offer == "[]") Assert.InRange(PointerPlayer.Run is null ? before.Stage : Stand().Stage, before.Stage, before.Stage + 1);
            else Assert.Equal(before, Stand());
        }
        player.PlayToTheEnd();
        Assert.Equal(MapState.Finshed, MapOf(map).state);
        Assert.Equal(Enumerable.Range(1, map == 1 ? 9 : 12), left.Select(place => place.Stage).Distinct().Where(stage => stage <= (map == 1 ? 9 : 12)));
        Assert.Empty(game.Complaints);

        bool IsAtNewPlace() => RunScene.Current is not null && !LoadingController.IsCovered && PointerPlayer.Run is not null && player.Deeds[^1] != "Yes"
            && left.Add((Stand().Stage, player.Deeds[^1].TrimEnd("0123456789".ToCharArray())));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 3)]
    public void Whatever_a_fidgeting_player_presses_the_run_can_be_played_to_its_end(int map, int seed)
    {
        using StartedGame game = new(seed: seed);
        PointerPlayer player = new(game, seed) { Map = map };
        player.GrowHeroes();
        for (int earlier = 1; earlier < map; earlier++) DataCampaignModeAPI.OnFinishMap(earlier, 17);
        player.PlayUntil(() => RunScene.Current is not null);
        for (int rounds = 0; RunScene.Current is not null && !PointerPlayer.IsAtResult; rounds++)
        {
            Assert.True(rounds < 1000, "The run goes on for ever.");
            for (int i = 0; i < 4; i++) player.Fidget();
            int until = player.Deeds.Count + 3;
            player.PlayUntil(() => player.Deeds.Count >= until || PointerPlayer.IsAtResult);
        }
        player.PlayUntil(() => RunScene.Current is null);
        Assert.Null(PointerPlayer.Run);
        Assert.Empty(game.Complaints);
    }

    /// <summary>A separate method, because what the call returns would stay alive as long as the test, if it is built for Debug.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void BeginAtChoice(StartedGame game) => game.BeginAtChoice();

    /// <inheritdoc cref="BeginAtChoice"/>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void EnterBattle(StartedGame game)
    {
        game.BeginAtChoice();
        game.BeginBattle();
    }

    /// <summary>A separate method, because local variables of the test would keep the objects alive.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference[] PartsOfTheRun() =>
    [
        new(RunScene.Current), new(RunScene.Current!.Boards), new(RunScene.Current.Ui), new(RunScene.Current.Dialogue), new(RunScene.Current.Views.currentView),
        new(CombatController.instance), new(BaseGameplayMode.instance),
    ];

    static void AssertGone(WeakReference[] parts)
    {
        // Pictures that are still being painted on other threads may hold their screens a little longer.
        SpinWait.SpinUntil(() =>
        {
            GC.Collect();
            return !parts.Any(static part => part.IsAlive);
        }, TimeSpan.FromSeconds(30));
        Assert.Empty(parts.Select(part => part.Target?.GetType().Name).OfType<string>());
    }

    /// <summary>Presses each button of a battle and of the popups that it opens, and reads a card of the hand at the end. Returns these popups.</summary>
    static HashSet<PopupIndex> OpenEverything(StartedGame game)
    {
        HashSet<PopupIndex> opened = [];
        HashSet<string> pressed = [];
        while (true)
        {
            game.Stage.Run(1);
            var popup = PopupController.instance.GetTopPopupIndex();
            opened.Add(popup);
            // The settings lead out of the run.
            var next = popup == PopupIndex.SettingPopup ? null
                : Seen<Button>().FirstOrDefault(button => game.Stage.CanPress(button) && pressed.Add($"{popup} {button.GetType().Name} {button.Name}"));
            if (next is not null) game.Stage.Tap(next);
            else if (popup == PopupIndex.None && Seen<CardContainer>().FirstOrDefault(game.Stage.CanPress) is { } card)
            {
                // Last, because the popup replaces what it has shown before.
                game.Stage.Tap(card);
                game.Stage.Run(1);
                Assert.Equal(PopupIndex.IngameCardInfoPopup, PopupController.instance.GetTopPopupIndex());
                return opened;
            }
            else game.Stage.Press(Key.Escape);
        }
    }

    static CampaignMapData MapOf(int map) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map);

    static (int Stage, string Offer, float Health, int Coins, int Cards) Stand() => (
        DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA),
        JsonConvert.SerializeObject(DataAPIController.GetData<List<CurrentStageEventSelectionData>>(DataPath.LIST_CURRENT_STAGE_EVENT_TO_SELECT)),
        DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER), ShoppingTrip.Coins, ShoppingTrip.RunDeck.Count);

    /// <summary>Visible text keys and unfilled placeholders.</summary>
    internal static IEnumerable<string> RawWords() =>
        Words().Select(text => System.Text.RegularExpressions.Regex.Replace(text, "<[^>]*>", "")).Where(text => text.Contains('_') || text.Contains('{'));
}
