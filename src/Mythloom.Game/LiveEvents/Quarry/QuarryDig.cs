using Mythloom.Game.Config;

namespace Mythloom.Game.LiveEvents;

/// <summary>One use of a tool, paid and saved already.</summary>
/// <param name="Target">The block that was tapped.</param>
/// <param name="Blocks">Those that were hit or scanned.</param>
public sealed record QuarryDig(QuarryTool Tool, int Target, IReadOnlyList<int> Blocks);

/// <summary>What the marker has found on its block, granted and saved already.</summary>
/// <param name="State">Of the block before the arrival; none if nothing waited there.</param>
public sealed record QuarryFind(QuarryState State, IReadOnlyList<Item> Items);
