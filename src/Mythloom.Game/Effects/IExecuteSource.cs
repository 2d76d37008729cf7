namespace Mythloom.Game.Effects;

/// <summary>What an effect comes from.</summary>
public interface IExecuteSource;
