using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>An object that displays a countdown.</summary>
public interface ITimeObserver
{
    /// <summary>Called with the remaining seconds.</summary>
    void OnUpdate(double seconds);

    void OnComplete();
}

/// <summary>The screen of the mysterious merchant. It is notified of new goods even before it is first opened.</summary>
public interface IMerchantShop : ITimeObserver
{
    void RefreshCacheData(MerchantCacheData cache);

    void Refresh(MysteriousMerchantData stock, MerchantCacheData cache);
}
