namespace Mythloom.Game.Effects;

/// <summary>The rule that makes a card in hand cost more than its own price.</summary>
public enum MinimumCost
{
    None = 0,

    /// <summary>Copies of a free card were played this turn.</summary>
    FreeCopies = 1,

    /// <summary>Many cards were played this turn.</summary>
    LongTurn = 2,
}
