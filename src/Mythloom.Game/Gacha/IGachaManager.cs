namespace Mythloom.Game.Gacha;

/// <summary>The source of the results, which offers further pulls in the result view.</summary>
public interface IGachaManager
{
    GachaManager GachaManager { get; }

    /// <summary>True if no further pulls are offered.</summary>
    bool IsLimitPull { get; }

    [UnusedByGame]
    string GetBannerKey { get; }

    /// <summary>The size of the multi-pull.</summary>
    int MaxPullLeft { get; }

    /// <summary>The price of one pull or of the multi-pull. Not called while <see cref="IsLimitPull"/> is true.</summary>
    SummonPrice PriceOf(bool isMany);

    void OnBackFromGachaResult();

    void OnGacha1Time();

    void OnGacha10Time();

    bool IsEnoughToSummonx1();

    bool IsEnoughToSummonx10();
}
