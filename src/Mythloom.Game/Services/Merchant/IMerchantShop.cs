using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Somebody who shows a countdown.</summary>
public interface ITimeObserver
{
    /// <summary>With the seconds left.</summary>
    void OnUpdate(double seconds);

    void OnComplete();
}

/// <summary>The screen of the mysterious merchant. It can hear of goods before it is ever opened.</summary>
public interface IMerchantShop : ITimeObserver
{
    void RefreshCacheData(MerchantCacheData cache);

    void Refresh(MysteriousMerchantData stock, MerchantCacheData cache);
}
