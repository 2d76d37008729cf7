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
/// Battles with their whole screen, in which everything that is announced is compared with what then happens: any hero with a mixed deck, a skill, blessings
/// and relics against any monster, with the curses and levels of the late modes in every other battle, a second form in every third, as many blessings and
/// relics as a long run gives in every fourth, and a boss of the endless mode with its curses in every fifth.
/// </summary>
public sealed class AnnouncedBattles : IDisposable
{
    const int FirstForm = 500, SecondForm = 71, FirstEndlessMap = 11;
    const int MostTurns = 8, MostCards = 25, HighestLevel = 29, CardsOfOtherClass = 6, Gifts = 2, GiftsOfLongRun = 12;

    readonly SeenBattle _battle;
    readonly string _name;
    readonly List<(bool IsHero, DamageTable Hit)> _hits = [];

    /// <summary>The turn that the hero has ended, if his Block will be gone when his next one starts.</summary>
    int _turnOfBlock = int.MaxValue;

    /// <summary>How many cards missed, of the hero and of the enemy.</summary>
    int _missedOfHero, _missedOfEnemy;

    AnnouncedBattles(int seed)
    {
        SavedGame.LoadTables();
        SeededRandom chance = new(seed);
        T Any<T>(IReadOnlyList<T> choice) => choice[chance.Next(choice.Count)];

        int hero = Any(ConfigController.ConfigCharacter.Records.Where(hero => !hero.isNPC && hero.id < FirstForm).ToList()).id;
        var (first, second) = (Any(ConfigController.ConfigInitCardDeck.Records), Any(ConfigController.ConfigInitCardDeck.Records));
        int monster = Any(ConfigController.ConfigMonsterData.Records).id;
        var curses = ConfigController.ConfigMapCurse.Records;
        if (seed % 2 == 0) BattleHost.Mode = new LateMode(chance.Next(1, HighestLevel), [Any(curses).id, Any(curses).id]);
        if (seed % 5 == 0)
        {
            var difficulty = Any(ConfigController.ConfigEndlessDifficultyLevel.Records);
            var bosses = ConfigController.ConfigMonsterCollection.Records.Where(static region => region.id >= FirstEndlessMap)
                .SelectMany(static region => region.bossCollection).Select(static boss => boss.id).Distinct();
            monster = Any([.. bosses, .. difficulty.mapBossPhases]);
            BattleHost.Mode = new LateMode(difficulty.recommendedEnhance[0], difficulty.mapCursed);
        }
        _name = $"Seed {seed}, hero {hero}, classes {first.id} and {second.id}, monster {monster}";
        _battle = new(hero, first.RootId);
        var skills = ConfigController.ConfigAdditionalSkill.Records
            .Where(static skill => skill is { skillType: SkillType.Active, requiredDiscardNumber: 0 }).ToList();
        int skill = Any(skills).id;
        _name += $", skill {skill}";
        _battle.Arena.Skills = [skill];
        Arena.RestartChance(seed);
        bool hasSecondForm = seed % 3 == 0;
        List<Int2> deck = [.. Arena.MixedDeck(first.RootId, seed), .. Arena.MixedDeck(second.RootId, seed).TakeLast(CardsOfOtherClass)];
        _battle.Arena.Begin(monster, seed, deck, hasSecondForm ? SecondForm : -1);
        PlayForetellCard.Panel = static foretell => foretell.Finish(foretell.CheckResult(CardType.Attack).IsCorrect);
        // It saves him from death once.
        if (hasSecondForm) _battle.Arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        _battle.Arena.Hero.feedbackManager = new Witness(_battle.Arena.Hero.feedbackManager, this, isHero: true);
        _battle.Arena.Monster.feedbackManager = new Witness(_battle.Arena.Monster.feedbackManager, this, isHero: false);
        _battle.Arena.GiveClassPassive(first.idMainPassive);
        _battle.Arena.GiveClassPassive(second.idSubPassive);
        var blessings = ConfigController.ConfigCharacterPassive.Records
            .Where(static passive => passive.id < FirstForm * 10 && passive.activeEffectData.Count > 0).ToList();
        var relics = ConfigController.ConfigWorldItem.Records.Where(static relic => relic.effect.Count > 0).ToList();
        for (int i = 0; i < (seed % 4 == 0 ? GiftsOfLongRun : Gifts); i++)
        {
            var (blessing, relic) = (Any(blessings), Any(relics));
            _name += $", blessing {blessing.id}, {relic.key}";
            _battle.Arena.Give(blessing.activeEffectData);
            _battle.Arena.Give(relic.effect);
        }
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

    void Fight(ref Tally tally, Action<string> tell)
    {
        for (int turn = 1; turn <= MostTurns && !IsOver; turn++)
        {
            UseSkill();
            if (!IsOver) CompareBlows($"turn {turn}, skill", tell);
            // There and back, if he has one.
            if (!IsOver && turn % 3 == 0 && _battle.Arena.Hero is { currentForm: > 0 } hero && hero.SwapFormSkin(out _))
            {
                Await(_battle.Arena.WaitForPlayer);
                if (!IsOver) CompareBlows($"turn {turn}, other form", tell);
            }
            for (int played = 0; played < MostCards && NextCard() is { } card; played++)
            {
                var (before, strength) = (Announced(View.EnemyPanel), TurnStrength());
                string what = $"turn {turn}, card {card.cardData.id.x}:";
                Play(card, ref tally).ForEach(fault => tell($"{what} {fault}"));
                tally.Cards++;
                if (IsOver) break;
                var (after, strengthAfter) = CompareBlows(what, tell);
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

    /// <summary>Whatever the player has done, the announced turn follows.</summary>
    (Badges Announced, Vector4 Strength) CompareBlows(string what, Action<string> tell)
    {
        _battle.Player.Run(1.5);
        var (announced, strength) = (Announced(View.EnemyPanel), TurnStrength());
        if (announced.Attack != ShownPoints.Strength(strength.X)) tell($"{what} leaves {announced} of the last forecast in place of {strength}");
        return (announced, strength);
    }

    void UseSkill()
    {
        if (View.Skills[0] is not { IsUsable: true } skill) return;
        skill.OnActive();
        Await(_battle.Arena.WaitForPlayer);
    }

    CardContainer? NextCard()
    {
        if (IsOver) return null;
        // The forecasts are made when everything rests.
        _battle.Player.Run(1.5);
        int index = SimplePlayer.Choose(_battle.Arena.Hero, _battle.Arena.Monster);
        var card = index < 0 ? null : _battle.Arena.Hero.GetHand()![index];
        return View.playerDeck.listCard.Find(shown => ReferenceEquals(shown.cardData, card) && card.record!.requiredDiscardTime == 0);
    }

    List<string> Play(CardContainer card, ref Tally tally)
    {
        // As when the pointer comes to it.
        card.Simulation();
        var foretold = card.PredictData!;
        // Others can let attacks act or become one, which are dodged then.
        bool isAttack = card.cardData.CardType.Contains(CardType.Attack);
        int runs = card.cardData.cardExecutingInfo.executeTime;
        var before = Shown;
        _battle.Battle.PreviewPredictData(foretold);
        int previewed = Shown.Enemy;
        _battle.Player.Step();
        int turnAfterwards = Announced(View.PlayerPanel).Health;
        var enemyAfterwards = Announced(View.EnemyPanel);
        _battle.Battle.PreviewPredictData(null);
        Forget();
        View.playerDeck.ExecuteCurrentCardIndex(card.HandIndex);
        _battle.Player.Run(1);
        Await(_battle.Arena.WaitForPlayer);
        if (foretold.isOpen)
        {
            tally.Open++;
            return [];
        }
        if (_battle.Arena.IsWon is { } isWon)
            return Differences(("the fall of the loser", (isWon ? foretold.isTargetDead : foretold.isOwnerDead) ? 1 : 0, 1),
                ("what a deadly card leaves", isWon ? previewed : Math.Max(before.Hero - foretold.shown.ownerLoss, 0), 0));
        var after = Shown;
        _battle.Player.Run(1.5);
        bool isTurnOpen = foretold.turnAfterwards is { isOpen: true };
        var enemy = isTurnOpen ? enemyAfterwards : Announced(View.EnemyPanel);
        return Differences(
            ("what the turn then costs", turnAfterwards, isTurnOpen ? turnAfterwards : Announced(View.PlayerPanel).Health),
            ("the enemy's next attack", enemyAfterwards.Attack, enemy.Attack),
            ("its piercing attack", enemyAfterwards.Pierce, enemy.Pierce),
            ("what its turn does to its Health", enemyAfterwards.Health, enemy.Health),
            ("its next Block", enemyAfterwards.Block, enemy.Block),
            ("a miss", foretold.isMissed ? 1 : 0, _missedOfHero > 0 && (foretold.isMissed || isAttack && _hits.Count == 0 && _missedOfHero >= runs) ? 1 : 0),
            ("the strength of the hits", ShownPoints.Strength(foretold.damageToEnemy), Strength(DamageType.Normal, isHero: false)),
            ("the enemy's Health", previewed, after.Enemy),
            ("the hero's Health", foretold.shown.ownerLoss, before.Hero - after.Hero),
            ("the hero's Block", foretold.shown.ownerBlock, after.HeroBlock - before.HeroBlock));
    }

    List<string> EndTurn(ref Tally tally)
    {
        bool isOpen = false;
        PredictionManager.instance.EnemySimulation(_battle.Arena.Monster.CurrentCardBehaviorData, _battle.Arena.Monster.NextActions,
            (enemy, start) => isOpen = enemy.isOpen || start.isOpen, TargetType.Enemy);
        var (enemy, hero, before) = (Announced(View.EnemyPanel), Announced(View.PlayerPanel), Shown);
        var next = _battle.Arena.Monster.CurrentCardBehaviorData;
        bool isCrossed = next.Exists(static card => card is { IsPlayable: true, IsMissing: true });
        bool isAnyPlayable = next.Exists(static card => card.IsPlayable);
        var sign = InSight.Seen<DeathSign>(View.PlayerPanel).FirstOrDefault();
        bool isDoomed = sign is { IsEnd: true }, isFormDoomed = sign is { IsEnd: false }, isEnemyDoomed = InSight.Seen<DeathSign>(View.EnemyPanel).Any();
        int striped = (int)ShownPoints.Of(View.PlayerPanel.healthBar.Share * View.PlayerPanel.healthBar.maxValue);
        bool hasForm = !_battle.Arena.Hero.IsOutOfCombat();
        Forget();
        _turnOfBlock = _battle.Arena.Hero.armorManager.IsKept ? int.MaxValue : _battle.Battle.CurrentTurn;
        float health = _battle.Arena.Monster.unitHealthManager.CurrentHP;
        Await(_battle.Arena.EndTurn);
        _battle.Player.Run(1);
        if (isOpen)
        {
            tally.Open++;
            return [];
        }
        if (_battle.Arena.IsWon is { } isWon)
            return Differences(("the hero's end", isDoomed ? 1 : 0, isWon ? 0 : 1), ("the enemy's end", isEnemyDoomed ? 1 : 0, isWon ? 1 : 0),
                ("what a deadly turn leaves", isWon ? 0 : Math.Max(before.Hero + hero.Health, 0), 0));
        var after = Shown;
        bool isTurnLost = isAnyPlayable && _battle.Arena.Monster.CardActivedInTurn == 0;
        health -= _battle.Arena.Monster.unitHealthManager.CurrentHP;
        var faults = Differences(("the sum over the hero", hero.Health, after.Hero - before.Hero), ("the hero's end", isDoomed ? 1 : 0, 0),
            ("the enemy's end", isEnemyDoomed ? 1 : 0, 0),
            ("the loss of his second form", isFormDoomed ? 1 : 0, hasForm && _battle.Arena.Hero.IsOutOfCombat() ? 1 : 0),
            ("his bar without stripes", striped, Math.Min(before.Hero, after.Hero)));
        // The turn was announced as a whole, but a second form that saves the hero ends it, and an invincible hero feels none of the rest.
        if (hasForm && _battle.Arena.Hero.IsOutOfCombat() || _battle.Arena.Hero.GetStackBuff(BuffBehavior.INVINCIBLE_KEY) > 0) return faults;
        float changed = -MathF.Sign(health) * ShownPoints.Strength(MathF.Abs(health));
        // The difference of two amounts of Health is not exact enough to tell how a strength half way between two numbers is rounded.
        if (MathF.Abs(enemy.Health - changed) == 1 && MathF.Abs(MathF.Abs(health) % 1 - .5f) < .001f) changed = enemy.Health;
        faults.AddRange(Differences(
            ("the enemy's blows", enemy.Attack, Strength(DamageType.Normal, isHero: true)),
            ("its piercing blows", enemy.Pierce, Strength(DamageType.Pierce, isHero: true)),
            // Of a card that runs twice, one run can be dodged.
            ("a crossed card", isCrossed ? 1 : 0, _missedOfEnemy > 0 && (isCrossed || _hits.Count == 0) || isTurnLost ? 1 : 0),
            ("the enemy's Health", enemy.Health, changed)));
        return faults;
    }

    static List<string> Differences(params ReadOnlySpan<(string What, float Said, float Happened)> numbers)
    {
        List<string> found = [];
        foreach (var (what, said, happened) in numbers)
            if (said != happened) found.Add($"{what} was announced as {said} and came as {happened}");
        return found;
    }

    /// <summary>Also answers what the player is asked. Some turns have much to show.</summary>
    void Await(Action turn)
    {
        try
        {
            turn();
        }
        catch (TimeoutException) when (!View.playerDeck.IsModifying)
        {
            _battle.Player.Run(30);
            _battle.Arena.WaitForPlayer();
        }
        for (int answers = 0; answers < MostCards && View.playerDeck.IsModifying; answers++)
        {
            SeenBattle.Answer(View.playerDeck, _battle.Player);
            _battle.Arena.WaitForPlayer();
        }
    }

    /// <summary>Whether the hero's next turn has started. What hits him now was announced as ignoring Block.</summary>
    bool IsBlockGone => _battle.Battle is { TurnOwner: TargetType.Self, CurrentTurn: var turn } && turn > _turnOfBlock;

    /// <summary>How strong all hits on the enemy were, or those on the hero that the enemy dealt.</summary>
    float Strength(DamageType type, bool isHero) =>
        ShownPoints.Strength(_hits.Where(hit => hit.IsHero == isHero && (!isHero || hit.Hit.owner == TargetType.Enemy) && hit.Hit.damageType == type)
            .Sum(hit => hit.Hit.strength + hit.Hit.spared));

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
        _missedOfHero = _missedOfEnemy = 0;
    }

    static Badges Announced(UnitUIManager panel)
    {
        int[] numbers = [.. panel.predictContainer.Children.Select(badge => panel.predictContainer.On && badge.On ? int.Parse(InSight.Words(badge)[0]) : 0)];
        return new(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    static int BlockOf(UnitUIManager panel) => panel.shieldContainer.On ? Points(panel.shieldContainer.Text) : 0;

    /// <summary>The first number, which has a colour in a preview.</summary>
    static int Points(string text) => int.Parse(text.Split('/')[0].Split('>')[^1]);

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
            notes._hits.Add((isHero, isHero && notes.IsBlockGone ? damage with { damageType = DamageType.Pierce } : damage));
            shown.OnGetHit(damage);
        }

        public void OnHealing(float amount) => shown.OnHealing(amount);

        public void OverHealing(float amount) => shown.OverHealing(amount);

        public void OnHealthSet(float health) => shown.OnHealthSet(health);

        public void OnImmune() => shown.OnImmune();

        public void Dodge()
        {
            Miss(ofHero: !isHero);
            shown.Dodge();
        }

        public void Missed()
        {
            Miss(ofHero: isHero);
            shown.Missed();
        }

        public void OnDead() => shown.OnDead();

        void Miss(bool ofHero)
        {
            if (ofHero) notes._missedOfHero++;
            else notes._missedOfEnemy++;
        }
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
