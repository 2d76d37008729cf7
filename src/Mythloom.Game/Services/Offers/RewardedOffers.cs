namespace Mythloom.Game.Services;

/// <summary>What became of an offer.</summary>
public enum AdsResultType { NONE = 0, FAILED = 1, SUCCESS = 2, CLOSE = 3, ADS_UNAVAILABLE = 4, NOT_ENOUGH_RAM = 5 }

/// <summary>What a screen passes with an offer.</summary>
public sealed record DataGetRewardVieo(object? data = null, string placementName = "");

/// <summary>What comes back.</summary>
public sealed record DataResultRewardVieo(object? data);
