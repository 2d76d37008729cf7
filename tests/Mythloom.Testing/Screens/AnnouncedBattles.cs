using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

/// <summary>
/// Battles with their whole screen, in which everything that is announced is compared with what then happens: any hero with a mixed deck against any monster,
/// with the curses and levels of the late modes in every other battle.
/// </summary>
public sealed class AnnouncedBattles : IDisposable
{
    const int FirstForm = 500, MostTurns = 8, HighestLevel = 29;

    readonly SeenBattle _battle;
    readonly string _name;
    readonly List<(bool IsHero, DamageTable Hit)> _hits = [];
    int _missed;

    AnnouncedBattles(int seed)
    {
        SavedGame.LoadTables();
        SeededRandom chance = new(seed);
        T Any<T>(IReadOnlyList<T> choice) => choice[chance.Next(choice.Count)];

        int hero = Any(ConfigController.ConfigCharacter.Records.Where(hero => !hero.isNPC && hero.id < FirstForm).ToList()).id;
        var (first, second) = (Any(ConfigController.ConfigInitCardDeck.Records), Any(ConfigController.ConfigInitCardDeck.Records));
        int monster = Any(ConfigController.ConfigMonsterData.Records).id;
        _name = $"Seed {seed}, hero {hero}, classes {first.id} and {second.id}, monster {monster}";
        if (seed % 2 == 0)
        {
            BattleHost.Mode = new LateMode(chance.Next(1, HighestLevel), [Any(ConfigController.ConfigMapCurse.Records).id, Any(ConfigController.ConfigMapCurse.Records).id]);
        }
        _battle = new(hero, first.RootId);
        Arena.RestartChance(seed);
        _battle.Arena.Begin(monster, seed, [.. Arena.MixedDeck(first.RootId, seed), .. Arena.MixedDeck(second.RootId, seed).TakeLast(6)]);
        _battle.Arena.Hero.feedbackManager = new Witness(_battle.Arena.Hero.feedbackManager, this, isHero: true);
        _battle.Arena.Monster.feedbackManager = new Witness(_battle.Arena.Monster.feedbackManager, this, isHero: false);
        _battle.Arena.GiveClassPassive(first.idMainPassive);
        _battle.Arena.GiveClassPassive(second.idSubPassive);
    }

    /// <summary>What was compared, and how much of it chance or a choice left open.</summary>
    public record struct Tally(int Battles, int Cards, int Turns, int Open, int Changes, int Hollow)
    {
        public override readonly string ToString() =>
            $"{Battles} battles, {Cards} cards, {Turns} turns, {Open} open; {Changes} cards changed an announced number, {Hollow} of them without a reason";
    }

    CombatView View => _battle.View;

    bool IsOver => _battle.Arena.IsWon is not null;

    Bars Shown => new(Points(View.PlayerPanel.healthBar.Text), BlockOf(View.PlayerPanel), Points(View.EnemyPanel.healthBar.Text), BlockOf(View.EnemyPanel));

    /// <summary>Fights so many battles and returns a description of each difference.</summary>
    public static (Tally Tally, List<string> Faults) Fight(int battles, int firstSeed = 1)
    {
        Tally tally = default;
        List<string> faults = [];
        for (int seed = firstSeed; seed < firstSeed + battles; seed++)
        {
            using AnnouncedBattles battle = new(seed);
            try
            {
                battle.Fight(ref tally, fault => faults.Add($"{battle._name}, {fault}"));
            }
            catch (TimeoutException) when (battle.IsAsked)
            {
                // Choosing cards is not part of this.
            }
            catch (TimeoutException)
            {
                faults.Add($"{battle._name}: stands still");
            }
            tally.Battles++;
        }
        return (tally, faults);
    }

    public void Dispose()
    {
        _battle.Dispose();
        BattleHost.Mode = BattleHost.NoMode;
    }

    bool IsAsked => View.playerDeck.IsModifying || View.Foretell.On;

    void Fight(ref Tally tally, Action<string> tell)
    {
        for (int turn = 1; turn <= MostTurns && !IsOver; turn++)
        {
            while (NextCard() is { } card)
            {
                var (before, strength) = (Announced(View.EnemyPanel), TurnStrength());
                string what = $"turn {turn}, card {card.cardData.id.x}:";
                Play(card, ref tally).ForEach(fault => tell($"{what} {fault}"));
                tally.Cards++;
                if (IsOver) break;
                _battle.Player.Run(1.5);
                var (after, strengthAfter) = (Announced(View.EnemyPanel), TurnStrength());
                if (before == after) continue;
                tally.Changes++;
                if (Vector4.Distance(strength, strengthAfter) > .001f) continue;
                tally.Hollow++;
                tell($"{what} changes {before} into {after}");
            }
            if (IsOver) break;
            EndTurn(ref tally).ForEach(fault => tell($"turn {turn}: {fault}"));
            tally.Turns++;
        }
    }

    CardContainer? NextCard()
    {
        if (IsOver) return null;
        // The forecasts are made when everything rests.
        _battle.Player.Run(1.5);
        int index = SimplePlayer.Choose(_battle.Arena.Hero, _battle.Arena.Monster);
        var card = index < 0 ? null : _battle.Arena.Hero.GetHand()![index];
        return View.playerDeck.listCard.Find(shown => shown.cardData == card && card!.record!.requiredDiscardTime == 0);
    }

    List<string> Play(CardContainer card, ref Tally tally)
    {
        // As when the pointer comes to it.
        card.Simulation();
        var foretold = card.PredictData!;
        var before = Shown;
        Forget();
        View.playerDeck.ExecuteCurrentCardIndex(card.HandIndex);
        _battle.Player.Run(1);
        _battle.Arena.WaitForPlayer();
        if (foretold.isOpen)
        {
            tally.Open++;
            return [];
        }
        if (IsOver) return foretold.isTargetDead || foretold.isOwnerDead ? [] : ["nobody was said to fall"];
        var after = Shown;
        return Differences(
            ("the enemy's Health", foretold.shown.targetLoss, before.Enemy - after.Enemy),
            ("the hero's Health", foretold.shown.ownerLoss, before.Hero - after.Hero),
            ("the hero's Block", foretold.shown.ownerBlock, after.HeroBlock - before.HeroBlock));
    }

    List<string> EndTurn(ref Tally tally)
    {
        bool isOpen = false;
        PredictionManager.instance.EnemySimulation(_battle.Arena.Monster.CurrentCardBehaviorData, _battle.Arena.Monster.NextActions,
            (enemy, start) => isOpen = enemy.isOpen || start.isOpen, TargetType.Enemy);
        var (enemy, hero, before) = (Announced(View.EnemyPanel), Announced(View.PlayerPanel), Shown);
        bool isDoomed = InSight.Seen<DeathSign>(View.PlayerPanel).Any();
        Forget();
        float health = _battle.Arena.Monster.unitHealthManager.CurrentHP;
        _battle.Arena.EndTurn();
        _battle.Player.Run(1);
        if (isOpen)
        {
            tally.Open++;
            return [];
        }
        if (_battle.Arena.IsWon is { } isWon) return isDoomed == !isWon ? [] : [$"the skull is {(isDoomed ? "" : "not ")}there"];
        var after = Shown;
        health -= _battle.Arena.Monster.unitHealthManager.CurrentHP;
        return Differences(
            ("the sum over the hero", hero.Health, after.Hero - before.Hero), ("the skull", isDoomed ? 1 : 0, 0),
            ("the enemy's blows", enemy.Attack, Strength(DamageType.Normal)), ("his piercing blows", enemy.Pierce, Strength(DamageType.Pierce)),
            ("the enemy's Health", enemy.Health, -MathF.Sign(health) * ShownPoints.Strength(MathF.Abs(health))));
    }

    static List<string> Differences(params ReadOnlySpan<(string What, float Said, float Happened)> numbers)
    {
        List<string> found = [];
        foreach (var (what, said, happened) in numbers)
            if (said != happened) found.Add($"{what} was announced as {said} and came as {happened}");
        return found;
    }

    /// <summary>How strong the enemy's blows at the hero were together.</summary>
    float Strength(DamageType type) =>
        ShownPoints.Strength(_hits.Where(hit => hit.IsHero && hit.Hit.owner == TargetType.Enemy && hit.Hit.damageType == type).Sum(hit => hit.Hit.strength + hit.Hit.spared));

    /// <summary>The exact strength of what the enemy announces.</summary>
    Vector4 TurnStrength()
    {
        Vector4 strength = default;
        PredictionManager.instance.EnemySimulation(_battle.Arena.Monster.CurrentCardBehaviorData, _battle.Arena.Monster.NextActions,
            (enemy, _) => strength = new(enemy.damageToEnemy, enemy.damagePureToEnemy, enemy.damageToOwner, enemy.shieldToOwner), TargetType.Enemy);
        return strength;
    }

    void Forget()
    {
        _hits.Clear();
        _missed = 0;
    }

    static Badges Announced(UnitUIManager panel)
    {
        int[] numbers = [.. panel.predictContainer.Children.Select(badge => panel.predictContainer.On && badge.On ? int.Parse(InSight.Words(badge)[0]) : 0)];
        return new(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    static int BlockOf(UnitUIManager panel) => panel.shieldContainer.On ? Points(panel.shieldContainer.Text) : 0;

    static int Points(string text) => int.Parse(text.Split('/')[0]);

    readonly record struct Bars(int Hero, int HeroBlock, int Enemy, int EnemyBlock);

    readonly record struct Badges(int Attack, int Pierce, int Health, int Block);

    /// <summary>Notes what really happens to a unit.</summary>
    sealed class Witness(IUnitFeedback shown, AnnouncedBattles notes, bool isHero) : IUnitFeedback
    {
        public Vector2 CenterPos => shown.CenterPos;

        public void SetActive(bool isActive) => shown.SetActive(isActive);

        public void SetPosition() => shown.SetPosition();

        public void SetupGraphics(int skinId) => shown.SetupGraphics(skinId);

        public void ShowSpecialForm(bool isShown) => shown.ShowSpecialForm(isShown);

        public void OnGetHit(DamageTable damage)
        {
            notes._hits.Add((isHero, damage));
            shown.OnGetHit(damage);
        }

        public void OnHealing(float amount) => shown.OnHealing(amount);

        public void OverHealing(float amount) => shown.OverHealing(amount);

        public void OnHealthSet(float health) => shown.OnHealthSet(health);

        public void OnImmune() => shown.OnImmune();

        public void Dodge() => shown.Dodge();

        public void Missed()
        {
            notes._missed++;
            shown.Missed();
        }

        public void OnDead() => shown.OnDead();
    }

    sealed class LateMode(int level, IReadOnlyList<int> curses) : IBattleMode
    {
        public int DiffLevel => level;

        public int MonsterEnhanceLevel => 1;

        public string GetCombatBackgroundMusicId() => "";

        public int GetPlayerLevel() => level;

        public int GetPlayerLevelEnhance() => level;

        public int GetLoopLevel() => 0;

        public int GetLocalStage(int stage) => stage;

        public bool IsFinalMap() => false;

        public ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row, EnemyTier tier) => row;

        public IReadOnlyList<int> GetDiffCurseIndices() => curses;

        public IReadOnlyList<int> GetFinalBossCurseIndices() => [];

        public IReadOnlyList<int> GetMapCurseIndices() => [];

        public void SaveCurrentGameState() => DataAPIController.SaveTempData();
    }
}
