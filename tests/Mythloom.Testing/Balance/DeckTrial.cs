using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Balance;

/// <summary>Single battles of a new hero with any deck of a class, against monsters of the first maps.</summary>
public sealed class DeckTrial(int root) : IDisposable
{
    /// <summary>After a defeat, each point of the enemy's remaining Health counts as this much lost Health.</summary>
    const float Unfinished = .5f;

    const float HurtShare = .5f;

    static readonly int[] Monsters = [602, 605, 611, 612];

    readonly Arena _arena = new(ClassGoal.HeroOf(root), root, isSaved: false);

    public int Turns { get; private set; }

    /// <summary>Turns that began with enough to pay for every card in hand, so that there was little to decide.</summary>
    public int PaidTurns { get; private set; }

    /// <summary>What happened in the last battle, a line for each turn.</summary>
    public List<string> Story { get; } = [];

    /// <summary>Returns the Health that the battle cost.</summary>
    public float Fight(List<Int2> deck, int seed)
    {
        Arena.RestartChance(seed);
        _arena.Begin(Monsters[seed % Monsters.Length], seed, deck);
        var row = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(root)!;
        _arena.GiveClassPassive(row.idMainPassive);
        _arena.GiveClassPassive(row.idSubPassive);
        ((UnseenHand)_arena.Battle.Shown.Hand).Pick = SensiblePlayer.Pick;
        var (hero, enemy) = (_arena.Hero.unitHealthManager, _arena.Monster.unitHealthManager);
        // Half of the battles against each monster, because some cards help only a hurt hero.
        if (seed / Monsters.Length % 2 == 1) hero.SetHPByPercent(HurtShare, default);
        SensiblePlayer player = new();
        Story.Clear();
        BeginTurn();
        while (_arena.IsWon is null)
        {
            int place = player.Choose();
            string card = place < 0 ? "" : $"{_arena.Hero.GetHand()![place].id.x}";
            if (place >= 0 && _arena.Play(place))
            {
                Story[^1] += $" {card}";
                continue;
            }
            _arena.EndTurn();
            if (_arena.IsWon is null) BeginTurn();
        }
        return hero.MaxHp - Math.Max(hero.CurrentHP, 0) + (_arena.IsWon.Value ? 0 : enemy.CurrentHP * Unfinished);
    }

    public void Dispose() => _arena.Dispose();

    void BeginTurn()
    {
        var hero = _arena.Hero;
        var hand = hero.GetHand()!;
        Turns++;
        if (hand.GroupBy(card => card.CostType).All(cards => cards.Sum(card => Math.Max(card.GetCost(), 0)) <= hero.GetEnergy(cards.Key))) PaidTurns++;
        Story.Add($"hero {hero.unitHealthManager.CurrentHP:0}, enemy {_arena.Monster.unitHealthManager.CurrentHP:0}, "
            + $"hand {string.Join(' ', hand.Select(card => card.id.x))}, played");
    }
}
