namespace Mythloom.Game.Foundation;

/// <summary>Anything that can lie in a cell of rewards. What it looks like there is for the screens to say.</summary>
public interface IRewardShower;

/// <summary>A thing of the world of a run, which rewards show on a page of its own.</summary>
public interface IWorldItemShower : IRewardShower;
