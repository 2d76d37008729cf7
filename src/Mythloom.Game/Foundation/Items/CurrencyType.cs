namespace Mythloom.Game.Foundation;

/// <summary>The currencies of an account and of a run. Saves name them by member, tables by number.</summary>
public enum CurrencyType
{
    Gold = 1,
    Diamonds = 2,
    Coin = 3,
    MysteriousCoin = 4,
    PhoenixFeather = 5,
    Energy = 6,
    EnergyStone = 7,
    Mileage = 8,
    CardSpirit = 9,
    ChinaCoin = 102,
    NorseCoin = 106,
    AztecCoin = 107,
    InariCoin = 108,
    PremiumSummonTicket = 300,
    GenericCoin = 301,

    /// <summary>A counter of quest points, not an amount that is owned.</summary>
    DailyQuest = 998,

    /// <summary>A counter of achievement points, not an amount that is owned.</summary>
    AchievementQuest = 999,

    FriggaCoin = 1060,
    RaCoin = 1062,
    XolotlCoin = 1065,
    WukongCoin = 1078,
    NuwaCoin = 1171,
}
