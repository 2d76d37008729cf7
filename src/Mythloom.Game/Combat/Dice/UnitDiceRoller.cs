using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A unit rolls dice in a battle.</summary>
public sealed class UnitDiceRoller
{
    public UnitDiceRoller(IUnit unit, DiceRollingType diceRollingType) : this(unit, null, diceRollingType)
    {
    }

    public UnitDiceRoller(IUnit unit, CardBehaviorData? cardData, DiceRollingType diceRollingType) => throw new NotImplementedException();

    /// <summary>Answers every value that fell, in order.</summary>
    public Task<List<Int2>> Start() => throw new NotImplementedException();

    /// <summary>What a die means for a card.</summary>
    public static RollDiceResult GetDiceResults(IUnit unit, CardBehaviorData? cardData, int result) => throw new NotImplementedException();
}
