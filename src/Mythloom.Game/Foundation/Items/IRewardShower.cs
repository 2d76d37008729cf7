namespace Mythloom.Game.Foundation;

/// <summary>Anything that can be shown in a cell of rewards. The screens decide how it looks.</summary>
public interface IRewardShower;

/// <summary>Something from a run's world, which rewards show on a separate page.</summary>
public interface IWorldItemShower : IRewardShower;
