using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Screens.Tooltips;
using Mythloom.Tests.Look;
using Mythloom.Tests.RandomPlay;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

public sealed class LanguageChangeTests : IDisposable
{
    readonly MadeUpLanguage _language = new();
    readonly StartedGame _game = new();
    readonly Dictionary<string, List<string>> _english = [];

    public void Dispose()
    {
        _game.Dispose();
        _language.Dispose();
    }

    [Fact]
    public void Every_menu_follows_the_players_language_at_once()
    {
        Look("Title");
        _game.Begin(SessionStart.Veteran, new(1));
        _game.SkipAnnouncements();
        Look("Home");
        Gate[] gates =
        [
            MenuWalk.SettingsGate, Gates.Modes, Gates.Campaign, Gates.Heroes, Gates.Hero, Gates.Cards, Gates.Storage, Gates.Shop, Gates.Merchant,
            Gates.Summon, Gates.Gifts, Gates.DailyQuests, Gates.Achievements, Gates.Event, Gates.Endless, Gates.Challenge, Gates.Mirage, Gates.Expedition,
            Gates.Dungeon,
        ];
        foreach (var gate in gates)
        {
            gate.TryEnter();
            _game.Stage.Run(1.5);
            Look(Sight.Screen);
            _game.Stage.ClosePopups();
            ViewController.instance.OnSwitchView(ViewIndex.HomeView);
            _game.Stage.Run(1);
        }
        Assert.True(_english.Count > gates.Length, string.Join(", ", _english.Keys));
        AssertAllFollowed();
    }

    [Fact]
    public void A_run_follows_it_too_also_in_the_middle_of_a_battle()
    {
        _game.Begin(SessionStart.Campaign, new(1));
        PointerPlayer player = new(_game);
        player.PlayUntil(() =>
        {
            if (RunScene.Current is { IsSettled: true } && !LoadingController.IsCovered && !_english.ContainsKey(Sight.Screen)) Look(Sight.Screen);
            return PointerPlayer.IsAtResult || _english.Count == 8;
        });
        Assert.Contains($"{ViewIndex.CombatView}", _english.Keys);
        AssertAllFollowed();
    }

    [Fact]
    public void What_a_bead_and_a_skill_do_for_the_hero_of_a_run_follows_it()
    {
        const int fireBead = 8, skillWithShare = 70291;
        _game.BeginAtChoice();
        AdditionSkillElementUI offer = new(static _ => { }, static () => { });
        offer.Show(ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(skillWithShare)!, "take", 0);
        LinkKeywordTooltipTrigger bead = new();
        bead.InitData(TooltipData.GemTooltipData(fireBead));
        Stage.Root.Add(offer, bead);
        Assert.Empty(MadeUpLanguage.FindEnglish());
    }

    [Fact]
    public void The_header_of_an_endless_run_follows_it_too()
    {
        _game.EnterHome();
        EndlessPointerPlayer player = new(_game);
        player.Begin(1);
        player.Hands.PlayUntil(static () => Sight.View == ViewIndex.StageEventSelectingView);
        Assert.Empty(MadeUpLanguage.FindEnglish());
    }

    void Look(string screen) => _english[screen] = MadeUpLanguage.FindEnglish();

    void AssertAllFollowed() => Assert.Empty(_english.SelectMany(screen => screen.Value.Select(words => $"{screen.Key}: {words}")));
}
