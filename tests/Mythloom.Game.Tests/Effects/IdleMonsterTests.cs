using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Effects;

/// <summary>An enemy may lose a turn by its own passives or by the order of its cards, but not two in a row.</summary>
public class IdleMonsterTests
{
    const int StrawMan = 1, Needle = 1, Isis = 19, HitsOfATurn = 2, Turns = 16;

    [Fact]
    public void No_monster_does_nothing_for_two_turns()
    {
        SavedGame.LoadTables();
        var monsters = ConfigController.ConfigMonsterData.Records.Where(row => row.id != StrawMan).Select(row => row.id);
        Assert.Empty(monsters.Select(FindTwoIdleTurns).OfType<string>());
    }

    /// <summary>The hero hits twice a turn, which takes the monster's Health in <see cref="Turns"/> turns.</summary>
    static string? FindTwoIdleTurns(int monster)
    {
        int statRow = ConfigController.ConfigMonsterData.GetRecordByKeySearch(monster)!.idStatData;
        float health = ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(statRow)!.statData.Single(stat => stat.statType == StatType.MaxHP).statBase;
        // A Needle deals half of the hero's Might.
        using Arena arena = new(Isis, mainClass: 0, isSaved: false)
        {
            Stats = new() { [StatType.MaxHP] = 1_000_000, [StatType.PhysicalPower] = 2 * health / HitsOfATurn / Turns },
        };
        arena.Begin(monster, deck: [.. Enumerable.Repeat(new Int2(Needle, 0), 20)]);
        Misses misses = new();
        arena.Monster.feedbackManager = misses;
        for (int turn = 1, idle = 0; turn <= 2 * Turns; turn++)
        {
            for (int hit = 0; hit < HitsOfATurn && arena.IsWon is null; hit++) arena.Play(0);
            if (arena.IsWon is not null) break;
            float left = arena.Monster.GetCurrentHPPercent(), before = Played();
            arena.EndTurn();
            idle = Played() > before ? 0 : idle + 1;
            if (idle == 2) return $"{monster} in turn {turn}, with {left:0} % of its Health";
        }
        return null;

        float Played() => arena.Monster.GetCounter(CounterType.Combat, UnitCounterType.CardPlayed, 0) - misses.Count;
    }

    sealed class Misses : UnseenUnitFeedback
    {
        public int Count { get; private set; }

        public override void Missed() => Count++;
    }
}
