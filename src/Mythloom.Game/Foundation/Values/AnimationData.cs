namespace Mythloom.Game.Foundation;

/// <summary>How a skin looks and stands: a puppet, its dyes, and what it does at rest. Without a puppet the skin has no figure.</summary>
public readonly record struct AnimationData(string? idle, string? skin, Puppet? assetData);
