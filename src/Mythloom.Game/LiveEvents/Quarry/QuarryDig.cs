using Mythloom.Game.Config;

namespace Mythloom.Game.LiveEvents;

/// <summary>The result of using a tool, which is already paid and saved.</summary>
/// <param name="Target">The block that was tapped.</param>
/// <param name="Blocks">Those that were hit or scanned.</param>
public sealed record QuarryDig(QuarryTool Tool, int Target, IReadOnlyList<int> Blocks);

/// <summary>What the player found where the marker arrived. It is already given and saved.</summary>
/// <param name="State">Of the block before the arrival; none if nothing waited there.</param>
public sealed record QuarryFind(QuarryState State, IReadOnlyList<Item> Items);
