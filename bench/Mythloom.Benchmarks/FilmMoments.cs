using System.Globalization;
using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Events;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Summon;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>
/// Films a moment of the game, to judge how it moves. "film hit" shows every third frame; "film hit 1 0.1-0.5 960,200,640,480" every frame of a span of
/// seconds, and only a part of the window (from the left, from the top, width, height); "film hit 1280x720" films a smaller window.
/// </summary>
static class FilmMoments
{
    const int UsualStep = 3, StrawMan = 1, Satyr = 603, Draugr = 606, Polyphemus = 621;

    /// <summary>Each goes to its moment, starts the film, and plays until the moment is over.</summary>
    static readonly Dictionary<string, Action<Film>> Moments = new()
    {
        ["attack"] = film => PlayCard(film, card: 1001),
        ["block-card"] = film => PlayCard(film, card: 1005),
        ["hit"] = film => Hit(film, strength: 5),
        ["shot"] = film => Hit(film, strength: 5, monster: Satyr),
        ["heavy-hit"] = film => Hit(film, strength: 20),
        ["light-hit"] = film => Hit(film, strength: 2),
        ["double-hit"] = film => Hit(film, strength: 5, times: 2),
        ["triple-hit"] = film => Hit(film, strength: 5, times: 3),
        ["four-blows"] = film =>
        {
            Fight(film, Draugr);
            film.Start();
            for (int i = 0; i < 4; i++) Strike(Hero, Monster, 5);
            CombatController.instance.BlockJob(null);
            film.Game.Stage.Run(2.5);
        },
        ["blocked-hit"] = film => Hit(film, strength: 9, block: 20),
        ["broken-block"] = film => Hit(film, strength: 9, block: 4),
        ["kill"] = film => Kill(film, Satyr),
        ["speech"] = Interrupt,
        ["turn"] = film =>
        {
            Fight(film, Satyr);
            film.Start();
            film.Game.Stage.Tap(Battle.endButtonUI);
            film.Game.Stage.Run(5);
        },
        ["across-hand"] = film =>
        {
            Fight(film, Satyr);
            film.Start();
            var cards = Battle.playerDeck.listCard.ConvertAll(static card => card.ScreenPlace);
            foreach (var place in cards.Concat(cards[..^1].AsEnumerable().Reverse()))
                film.Game.Stage.RestOn(place, .08);
            film.Game.Stage.Run(.6);
            film.Game.Stage.RestOn(Stage.PixelSize / 2, .6);
        },
        ["full-souls"] = film =>
        {
            Fight(film, StrawMan);
            Hero.playerComboManager.OnAddCombo(ComboType.GreenCombo, 4);
            CombatController.instance.BlockJob(null);
            film.Game.Stage.Run(1);
            film.Start();
            Hero.playerComboManager.OnAddCombo(ComboType.GreenCombo, 1);
            CombatController.instance.BlockJob(null);
            film.Game.Stage.Run(1);
        },
        ["chest"] = film =>
        {
            Fight(film, Satyr);
            film.Start();
            KillMonster();
            film.Game.Stage.Run(3);
        },
        ["defeat"] = film =>
        {
            Fight(film, Satyr);
            film.Start();
            Strike(Monster, Hero, Hero.unitHealthManager.CurrentHP);
            CombatController.instance.BlockJob(null);
            film.Game.Stage.Run(6);
        },
        ["campfire"] = film =>
        {
            film.Game.BeginAtChoice(offers: (StageEventType.Campfire, 0));
            film.Game.Choose(0);
            film.Game.Stage.Run(5);
            film.Start();
            film.Game.Stage.Run(2);
        },
        ["heroes"] = film =>
        {
            GoHome(film);
            film.Start();
            film.Game.Stage.Tap("Heroes");
            film.Game.Stage.Run(1);
            film.Game.Stage.Tap($"Hero {((HeroCollectionView)ViewController.instance.currentView!).datas[0].record.id}");
            film.Game.Stage.Run(.5);
            film.Game.Stage.Escape(.5);
        },
        ["tickets"] = film =>
        {
            GoHome(film);
            PopupController.instance.ShowPopup(new WatchAdsPopupParam());
            film.Game.Stage.Run(1);
            film.Start();
            film.Game.Stage.Tap("Claim tickets");
            film.Game.Stage.Run(2.5);
        },
        ["home"] = film =>
        {
            GoHome(film);
            film.Start();
            film.Game.Stage.Run(6);
        },
        ["battle-start"] = film =>
        {
            film.Game.BeginAtChoice(offers: (StageEventType.Monster, Satyr));
            film.Start();
            film.Game.Choose(0);
            film.Game.Stage.Run(4.5);
        },
        ["boss-start"] = film =>
        {
            film.Game.BeginAtChoice(offers: (StageEventType.BossMonster, Polyphemus));
            film.Start();
            film.Game.Choose(0);
            film.Game.Stage.Run(7);
        },
        ["victory"] = film =>
        {
            Win(film);
            film.Start();
            film.Game.Stage.TapEach(1.5, "Chest", "Take treasure", "Reward card 1", "Take reward");
            film.Game.Stage.Run(2);
        },
        ["next-battle"] = film =>
        {
            Win(film);
            film.Game.Stage.TapEach(2, "Chest", "Take treasure", "Skip reward");
            film.Game.AwaitChoice();
            film.Start();
            film.Game.Choose(0);
            film.Game.Stage.Run(4);
        },
    };

    static CombatView Battle => (CombatView)Screens.Run.RunScene.Current!.Views.currentView!;

    static PlayerUnit Hero => CombatController.instance.playerUnit;

    static EnemyUnit Monster => CombatController.instance.enemyUnit;

    public static bool Run(string[] choice)
    {
        if (choice is not [var name, .. var details] || !Moments.TryGetValue(name, out var play))
        {
            Console.Error.WriteLine($"Known are {string.Join(", ", Moments.Keys)}.");
            return false;
        }
        string[] size = details.FirstOrDefault(static detail => detail.Contains('x'))?.Split('x') ?? ["1920", "1080"];
        using StartedGame game = new(int.Parse(size[0]), int.Parse(size[1]));
        var (every, from, to) = (UsualStep, 0.0, double.MaxValue);
        SKRectI cut = new(0, 0, (int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        foreach (string detail in details)
        {
            if (detail.Split(',') is [var x, var y, var width, var height])
                cut = SKRectI.Create(int.Parse(x), int.Parse(y), int.Parse(width), int.Parse(height));
            else if (detail.Split('-') is [var first, var last]) (from, to) = (Seconds(first), Seconds(last));
            else if (!detail.Contains('x')) every = int.Parse(detail);
        }
        using Film film = new(game, every, cut, from, to);
        play(film);
        Console.WriteLine(film.Save(name));
        foreach (string complaint in game.Complaints) Console.WriteLine(complaint);
        return true;
    }

    static double Seconds(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Shows the home screen of a player who has many heroes.</summary>
    static void GoHome(Film film)
    {
        film.Game.TakeGrownSave();
        film.Game.EnterHome();
        film.Game.GoHome();
    }

    /// <summary>Begins a battle, with the pointer away from the hand.</summary>
    static void Fight(Film film, int monster)
    {
        film.Game.BeginAtChoice(offers: (StageEventType.Monster, monster));
        film.Game.BeginBattle();
        film.Game.Stage.RestOn(Stage.PixelSize / 2, 1);
    }

    static void PlayCard(Film film, int card)
    {
        Fight(film, StrawMan);
        Hero.AddCardById(new Int2(card, 0), false, null);
        CombatController.instance.BlockJob(null);
        film.Game.Stage.Run(1);
        film.Start();
        film.Game.Stage.Drag(Battle.playerDeck.listCard[^1], Stage.PixelSize * new Vector2(.5f, .6f));
        film.Game.Stage.Run(1.5);
    }

    /// <summary>The monster hits the hero.</summary>
    static void Hit(Film film, float strength, float block = 0, int times = 1, int monster = Draugr)
    {
        Fight(film, monster);
        Hero.armorManager.SetBlock(block);
        CombatController.instance.BlockJob(null);
        film.Game.Stage.Run(1);
        for (int i = 0; i < times; i++) Strike(Monster, Hero, strength);
        CombatController.instance.BlockJob(null);
        film.Start();
        film.Game.Stage.Run(1 + .4 * times);
    }

    static void Kill(Film film, int monster)
    {
        Fight(film, monster);
        KillMonster();
        film.Start();
        film.Game.Stage.Run(2.5);
    }

    /// <summary>A boss speaks in the middle of the battle, as between his shapes.</summary>
    static void Interrupt(Film film)
    {
        Fight(film, Draugr);
        film.Start();
        MultpleLineDialogueReader.Show(new() { DialogueLines = FixDialogueLoader.instance.FirstTimeMeetingBoss!.DialogueLines[..1] }, Draugr, static () => { });
        film.Game.Stage.Run(1);
        for (int i = 0; i < 2; i++)
        {
            film.Game.Stage.Tap("Dialogue");
            film.Game.Stage.Run(.6);
        }
    }

    static void KillMonster()
    {
        Strike(Hero, Monster, Monster.unitHealthManager.CurrentHP);
        CombatController.instance.BlockJob(null);
    }

    /// <summary>Wins a battle, up to the closed chest.</summary>
    static void Win(Film film)
    {
        Fight(film, Satyr);
        KillMonster();
        film.Game.Stage.Run(4);
    }

    static void Strike(UnitIngame owner, UnitIngame target, float strength)
    {
        DamageTable hit = DamageTable.PhysicDamage(strength, owner.self, DamageType.Normal);
        owner.AddJob("cut", new InvokeCallbackExecuter(step => target.OnDamaged(hit, owner.self, step), owner, target, 1), default, Vector2.Zero);
    }
}
