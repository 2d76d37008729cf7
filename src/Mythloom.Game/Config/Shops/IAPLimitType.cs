namespace Mythloom.Game.Config;

/// <summary>For how long the stock of an offer lasts.</summary>
public enum IAPLimitType
{
    NONE = 0,
    ACCOUNT = 1,
    DAILY = 2,
    WEEKLY = 3,
    LIMITED_EVENT = 4,
    MINI_GAME_LIMITED_EVENT = 5,
}
