namespace Mythloom.Screens.Widgets;

/// <summary>A bead of a <see cref="RewardTrack"/>: the points that reach it and its reward in each lane.</summary>
public sealed record TrackStep(int Points, params TrackReward[] Lanes)
{
    /// <summary>Stands on the bead in place of the points.</summary>
    public string? Caption { get; init; }

    /// <summary>Names the part of the track that begins with this bead. A track that runs right shows it above the first lane.</summary>
    public string? Heading { get; init; }
}

/// <param name="Item"><see cref="Item.Free"/> leaves a gap in the lane.</param>
public readonly record struct TrackReward(Item Item, bool IsClaimed)
{
    /// <summary>What is paid with it. It is shown smaller beside it, for which a step needs 230 units.</summary>
    public IReadOnlyList<Item>? More { get; init; }

    public bool IsOpen => !IsClaimed && Item != Item.Free;
}
