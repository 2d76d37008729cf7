namespace Mythloom.Game.Save;

/// <summary>A chain of packs that are taken one after another.</summary>
public sealed class ChainDealData : SaveRecord<ChainDealData>
{
    const int Packs = 6;

    /// <summary>What the player picked from each pack taken.</summary>
    public Item[] BuyDic = new Item[Packs];

    /// <summary>The index of the next pack.</summary>
    public int CurrentPack;

    /// <summary>For the chain of the quarry, this is its end.</summary>
    public DateTime StartTime;
}

/// <summary>The logins of an event.</summary>
public sealed class EventDailyLoginData : SaveRecord<EventDailyLoginData>
{
    /// <summary>Number of days counted.</summary>
    public int CurrentLogin = 1;

    public int CurrentClaimed;
    public DateTime LastTime;
}
