namespace Mythloom.Game.Save;

/// <summary>A chain of packs that are taken one after another.</summary>
public sealed class ChainDealData : SaveRecord<ChainDealData>
{
    const int Packs = 6;

    /// <summary>What the player picked from each pack taken.</summary>
    public Item[] BuyDic = new Item[Packs];

    /// <summary>The next pack.</summary>
    public int CurrentPack;

    /// <summary>For the quarry's chain, the end.</summary>
    public DateTime StartTime;
}

/// <summary>The logins of an event.</summary>
public sealed class EventDailyLoginData : SaveRecord<EventDailyLoginData>
{
    /// <summary>Days counted.</summary>
    public int CurrentLogin = 1;

    public int CurrentClaimed;
    public DateTime LastTime;
}
