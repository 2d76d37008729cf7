using Mythloom.Game.Combat;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

/// <summary>Dice in a battle, and the two effects that roll them again.</summary>
public sealed class DiceTests : IDisposable
{
    const int RewrittenDestiny = 49;

    readonly Arena _arena = new();
    readonly IDiceTable _before = IDiceTable.Current;

    public DiceTests() => _arena.Begin();

    public void Dispose()
    {
        IDiceTable.Current = _before;
        _arena.Dispose();
    }

    [Fact]
    public async Task Ones_fall_again_until_none_is_left()
    {
        _arena.Hero.passiveManager.InitBuff(RewrittenDestiny, 1, EffectSource.General);
        List<List<Int2>> rolls = [];
        for (int i = 0; i < 100; i++) rolls.Add(await new UnitDiceRoller(_arena.Hero, DiceRollingType.D6_2).Start());
        Assert.All(rolls, roll =>
        {
            Assert.All(roll[..^1], dice => Assert.True(dice.x == 1 || dice.y == 1));
            Assert.True(roll[^1].x is > 1 and <= 6 && roll[^1].y is > 1 and <= 6);
        });
        Assert.Contains(rolls, roll => roll.Count > 1);
    }

    [Fact]
    public async Task The_player_asks_for_better_dice_while_fate_lasts()
    {
        _arena.Hero.passiveManager.InitBuff(BuffBehavior.FATE_SHIFT, 20, EffectSource.General);
        Greedy table = new();
        IDiceTable.Current = table;
        var roll = await new UnitDiceRoller(_arena.Hero, DiceRollingType.D6).Start();
        Assert.Equal(new Int2(6, -1), roll[^1]);
        Assert.Equal(roll.Select(dice => dice.x).Order().Distinct(), roll.Select(dice => dice.x));
        Assert.Equal(20 - (roll.Count - 1), _arena.Hero.GetStackBuff(BuffBehavior.FATE_SHIFT_KEY));
        Assert.Equal(_arena.Hero.GetStackBuff(BuffBehavior.FATE_SHIFT_KEY), table.StacksLeft);
    }

    [Fact]
    public async Task Dice_that_have_fallen_are_shown_as_they_fell()
    {
        Watcher table = new();
        IDiceTable.Current = table;
        await RollDiceProvider.RollSingle(RollDiceResult.Success, [1, 1, 4]);
        Assert.Equal([1, 1, 4], table.Seen);
    }

    /// <summary>Always asks for another roll.</summary>
    sealed class Greedy : IDiceTable
    {
        public int StacksLeft { get; private set; }

        public Task Roll(IDiceRoller roller, DiceRollingType type)
        {
            var dice = roller.GetResult();
            while (roller.IsAbleToReroll(dice)) dice = roller.Reroll(dice).NewResult;
            StacksLeft = roller.CurrentStack();
            roller.Confirm();
            return Task.CompletedTask;
        }
    }

    sealed class Watcher : IDiceTable
    {
        public List<int> Seen { get; } = [];

        public Task Roll(IDiceRoller roller, DiceRollingType type)
        {
            ReRollDecision next = new(true, roller.GetResult());
            for (; next.KeepRolling; next = roller.DecideIfTheResultValid(next.NewResult)) Seen.Add(next.NewResult.x);
            return Task.CompletedTask;
        }
    }
}
