using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Combat;

/// <summary>The rules change units at once, while the display follows entry by entry. Both must lead to the same result.</summary>
public class WatchedBattleTests
{
    [Fact]
    public void What_the_player_sees_is_how_things_stand()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        SeededRandom random = new(17);
        var cards = ConfigController.ConfigCardData.Records.FindAll(card => card.id.x < ConfigCardData.FirstCurse);
        UnseenHand hand = new();
        Panel hero = new(), monster = new();
        Icons heroIcons = new(), monsterIcons = new();
        using Arena arena =
            new(watched: () => (new() { Hand = hand, PlayerPanel = hero, EnemyPanel = monster, PlayerEffects = heroIcons, EnemyEffects = monsterIcons },
            () => hand.IsPlayable));
        foreach (int foe in new[] { 601, 602, 603, 604, 605, 606, 607, 608, 611, 612, 613, 614 })
        {
            arena.Begin(foe, seed: foe, deck: [.. Enumerable.Range(0, 16).Select(_ => cards[random.Next(cards.Count)].id)]);
            for (int turn = 0; turn < 20 && arena.IsWon is null; turn++)
            {
                for (int i = 0; i < arena.Hero.CardNumber && arena.IsWon is null;)
                {
                    string card = arena.Hero.drawManager.HandAt(i)!.id.ToString();
                    if (!hand.TryPlay(i))
                    {
                        i++;
                        continue;
                    }
                    i = 0;
                    arena.Player.RunUntil(() => arena.IsWon is not null || hand.IsPlayable);
                    Compare($"{foe}, turn {turn}, {card}");
                }
                arena.EndTurn();
                Compare($"{foe}, turn {turn}, its end");
            }
        }
        Assert.Empty(arena.Errors);

        void Compare(string when)
        {
            if (arena.IsWon is not null) return;
            Assert.Equal($"{when}: {Stands(arena.Hero)}, mana {arena.Hero.GetEnergy(CardCostType.Mana)}", $"{when}: {hero}, mana {hero.Mana}");
            Assert.Equal($"{when}: {Stands(arena.Monster)}", $"{when}: {monster}");
            Assert.Equal($"{when}: {Held(arena.Hero)}", $"{when}: {heroIcons}");
            Assert.Equal($"{when}: {Held(arena.Monster)}", $"{when}: {monsterIcons}");
        }
    }

    [Theory]
    [InlineData(4, DamageType.Normal, "fully blocked, hit on block: 6 left")]
    [InlineData(10, DamageType.Normal, "fully blocked, hit on block: 0 left")]
    [InlineData(15, DamageType.Normal, "wounded, hit on block: 0 left")]
    [InlineData(4, DamageType.Pierce, "wounded")]
    public void A_blocked_hit_is_told_from_a_wound(float strength, DamageType type, string shown)
    {
        UnseenHand hand = new();
        List<string> seen = [];
        using Arena arena = new(watched: () =>
            (new() { Hand = hand, PlayerPanel = new BlockNotes(seen), PlayerFeedback = new HitNotes(seen) }, () => hand.IsPlayable));
        arena.Begin();
        arena.Hero.armorManager.SetBlock(10);
        arena.Hero.OnDamaged(new(strength, TargetType.Enemy, DamageElemental.NotFound, type), TargetType.Enemy, default);
        arena.Hero.armorManager.SetBlock(3);
        arena.Hero.PostExecute();
        arena.Player.Run(1);
        Assert.Equal($"block set to 10, {shown}, block set to 3", string.Join(", ", seen.SkipWhile(static note => note != "block set to 10")));
    }

    static string Stands(UnitIngame unit) =>
        $"{unit.unitHealthManager.CurrentHP:F1} of {unit.unitHealthManager.MaxHp:F1}, block {unit.armorManager.CurrentBlock:F1}";

    static string Held(UnitIngame unit)
    {
        var (passives, buffs) = unit.passiveManager.GetCurrent();
        return string.Join(", ", passives.Values.Concat<IEffect>(buffs.Values).Select(effect => $"{effect.EffectID} {effect.CurrentStack}").Order());
    }

    /// <summary>Stores the displayed values.</summary>
    sealed class Panel : UnseenUnitPanel
    {
        float _health, _most, _block;

        public int Mana { get; private set; }

        public override void Init(float hp, float maxHp, int earth, int maxEarth)
        {
            _health = hp;
            _most = maxHp;
            _block = 0;
        }

        public override void Init(EnemyUnit enemy)
        {
            _health = enemy.unitHealthManager.CurrentHP;
            _most = enemy.unitHealthManager.MaxHp;
            _block = enemy.armorManager.CurrentBlock;
        }

        public override void ChangeCurrentHP(float change) => _health = Math.Min(_health + change, _most);

        public override void SetCurrentHP(float hp) => _health = hp;

        public override void SetMaxHP(float maxHp, float currentHp) => (_most, _health) = (maxHp, currentHp);

        public override void OnSetShield(float shield, bool isHit) => _block = shield;

        public override void SetMana(int mana) => Mana = mana;

        public override void ChangeMana(int change) => Mana += change;

        public override string ToString() => $"{_health:F1} of {_most:F1}, block {_block:F1}";
    }

    sealed class BlockNotes(List<string> notes) : UnseenUnitPanel
    {
        public override void OnSetShield(float shield, bool isHit) => notes.Add(isHit ? $"hit on block: {shield} left" : $"block set to {shield}");
    }

    sealed class HitNotes(List<string> notes) : UnseenUnitFeedback
    {
        public override void OnGetHit(DamageTable damage) => notes.Add(damage.IsFullyBlocked ? "fully blocked" : "wounded");
    }

    /// <summary>Stores the displayed icons.</summary>
    sealed class Icons : UnseenEffectIconContainer
    {
        readonly Dictionary<string, int> _stacks = [];

        public override void Init(TargetType side) => _stacks.Clear();

        public override void Add(IEffect effect) => _stacks[effect.EffectID] = effect.CurrentStack;

        public override void UpdateStack(IEffect effect, int stack) => _stacks[effect.EffectID] = stack;

        public override void Remove(string key) => _stacks.Remove(key);

        public override string ToString() => string.Join(", ", _stacks.Select(icon => $"{icon.Key} {icon.Value}").Order());
    }
}
