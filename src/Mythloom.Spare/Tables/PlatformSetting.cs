namespace Mythloom.Spare;

/// <summary>What a build tool needs to know about each platform; the running game reads none of it.</summary>
public sealed record PlatformSetting(string[] DefaultSymbol, PlatformParameter[] Platforms);

public enum Platform { StoreA = 0, StoreB = 1, Mobile = 2 }

/// <param name="autoConfig">The folder of the tables that go into the build.</param>
public sealed record PlatformParameter(Platform platform, string[] defineSymbols, List<GameSceneSO> scenes, string autoConfig);

/// <summary>One scene of a build.</summary>
public sealed record GameSceneSO(string scenePath, string shortDescription);
