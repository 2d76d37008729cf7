using Mythloom.Game.Config;

namespace Mythloom.Game.LiveEvents;

/// <summary>The result of using a tool, which is already paid and saved.</summary>
/// <param name="Target">The block that was tapped.</param>
/// <param name="Blocks">The blocks that were hit or scanned.</param>
public sealed record QuarryDig(QuarryTool Tool, int Target, IReadOnlyList<int> Blocks);

/// <summary>What the player found where the marker arrived. It is already given and saved.</summary>
/// <param name="State">The block's content before the move; none if there was nothing to take.</param>
public sealed record QuarryFind(QuarryState State, IReadOnlyList<Item> Items);
