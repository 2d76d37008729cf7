namespace Mythloom.Game.Gacha;

/// <summary>What the result view asks of whoever pulled.</summary>
public interface IGachaManager
{
    GachaManager GachaManager { get; }

    /// <summary>No further pulls are offered.</summary>
    bool IsLimitPull { get; }

    string GetBannerKey { get; }

    /// <summary>The size of the multi-pull.</summary>
    int MaxPullLeft { get; }

    /// <summary>Of one pull or of the multi-pull. Not asked while <see cref="IsLimitPull"/> holds.</summary>
    SummonPrice PriceOf(bool isMany);

    void OnBackFromGachaResult();

    void OnGacha1Time();

    void OnGacha10Time();

    bool IsEnoughToSummonx1();

    bool IsEnoughToSummonx10();
}
