namespace Mythloom.Game.Combat;

/// <summary>Shows dice that were already rolled, for a card that played automatically.</summary>
public static class RollDiceProvider
{
    /// <summary>Completes when the player has seen them.</summary>
    public static Task RollSingle(RollDiceResult result, int[] dice) => IDiceTable.Current.Roll(new Roller(result, dice), DiceRollingType.D6);

    /// <summary>Replays the given dice in order.</summary>
    public sealed class Roller(RollDiceResult result, int[] dice) : IDiceRoller
    {
        int _index;

        public bool IsCompleted { get; private set; }

        public RollDiceResult RollDiceResult => result;

        public Int2 GetResult() => new(dice[_index++], -1);

        public ReRollDecision DecideIfTheResultValid(Int2 result) =>
            _index < dice.Length ? new(true, GetResult(), "rewritten_destiny") : new(false, result);

        public ReRollDecision Reroll(Int2 latestResult) => new(false, latestResult);

        public bool IsAbleToReroll(Int2 currentRs) => false;

        public List<DiceEffect>? GetEffectTags() => null;

        public int CurrentStack() => -1;

        public Artwork? IconReRollSprite() => null;

        public void Confirm() => IsCompleted = true;
    }
}
