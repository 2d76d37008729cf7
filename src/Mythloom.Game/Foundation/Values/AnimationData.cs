namespace Mythloom.Game.Foundation;

/// <summary>How a skin looks: a puppet, its dyes, and its idle pose. Without a puppet the skin has no figure.</summary>
public readonly record struct AnimationData(string? idle, string? skin, Puppet? assetData);
