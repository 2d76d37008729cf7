namespace Mythloom.Screens.Widgets;

/// <summary>A step of a <see cref="RewardTrack"/>: the required points and the reward in each lane.</summary>
public sealed record TrackStep(int Points, params TrackReward[] Lanes)
{
    /// <summary>Shown instead of the points.</summary>
    public string? Caption { get; init; }

    /// <summary>Title of the section that begins with this step. A horizontal track shows it above the first lane.</summary>
    public string? Heading { get; init; }
}

/// <param name="Item"><see cref="Item.Free"/> leaves a gap in the lane.</param>
public readonly record struct TrackReward(Item Item, bool IsClaimed)
{
    /// <summary>Additional rewards, shown smaller next to the first one. A step with them needs 230 units.</summary>
    public IReadOnlyList<Item>? More { get; init; }

    public bool IsOpen => !IsClaimed && Item != Item.Free;
}
