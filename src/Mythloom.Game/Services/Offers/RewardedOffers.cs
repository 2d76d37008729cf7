namespace Mythloom.Game.Services;

/// <summary>The result of an offer.</summary>
public enum AdsResultType { NONE = 0, FAILED = 1, SUCCESS = 2, CLOSE = 3, ADS_UNAVAILABLE = 4, NOT_ENOUGH_RAM = 5 }

/// <summary>Data that a screen passes with a request.</summary>
public sealed record DataGetRewardVieo(object? data = null, string placementName = "");

/// <summary>The data passed back with the result.</summary>
public sealed record DataResultRewardVieo(object? data);
