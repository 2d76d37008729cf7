namespace Mythloom.Game.Combat;

/// <summary>By how many points a forecast changes the displayed numbers of both units. See <see cref="ShownPoints"/>.</summary>
public struct ShownChanges
{
    /// <summary>Health that the opponent loses to hits, and by other means.</summary>
    public float hitLoss, pureLoss;

    /// <summary>Block that the opponent loses.</summary>
    public float blockLoss;

    /// <summary>Negative when Health is gained.</summary>
    public float ownerLoss;

    /// <summary>Negative when Block is lost.</summary>
    public float ownerBlock;

    /// <summary>Everything that hits take from the opponent.</summary>
    public readonly float Damage => hitLoss + blockLoss;
}
