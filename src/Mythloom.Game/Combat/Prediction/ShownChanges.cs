namespace Mythloom.Game.Combat;

/// <summary>By how many points a forecast changes the displayed numbers of both units. See <see cref="ShownPoints"/>.</summary>
public struct ShownChanges
{
    /// <summary>Negative when Health is gained.</summary>
    public float ownerLoss, targetLoss;

    /// <summary>Negative when Block is lost.</summary>
    public float ownerBlock;

    /// <summary>Block that the opponent loses.</summary>
    public float targetBlockLoss;
}
