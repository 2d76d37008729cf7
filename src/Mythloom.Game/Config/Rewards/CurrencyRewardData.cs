namespace Mythloom.Game.Config;

/// <summary>A reward in a currency: its amount and chance.</summary>
public sealed class CurrencyRewardData
{
    public CurrencyType currencyType;
    public SimpleFormularData data = new();

    /// <summary>The chance, from 0 to 1.</summary>
    public float weight;

    public CurrencyRewardData() { }

    public CurrencyRewardData(CurrencyType currencyType, int baseReward, List<float> factors, float weight = 1)
    {
        this.currencyType = currencyType;
        data = new(baseReward, factors);
        this.weight = weight;
    }

    [UnusedByGame]
    public CurrencyType CurrencyType => currencyType;

    public int BaseReward => data.init;

    public List<float> Factors => data.factor;

    [UnusedByGame]
    public float Weight => weight;

    /// <summary>Reads "currency~base~f1,f2~chance"; the chance may be missing.</summary>
    public static CurrencyRewardData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((CurrencyType)parts.Member(0, typeof(CurrencyType)), parts.Whole(1), parts.Decimals(2), parts.Decimal(3, 1));
    }

    /// <summary>Reads "currency,base,f1,f2,f3", the short form inside the settings of stage events.</summary>
    public static CurrencyRewardData FromNumbers(string text)
    {
        Pieces parts = new(text, ',');
        return new((CurrencyType)parts.Member(0, typeof(CurrencyType)), parts.Whole(1), [parts.Whole(2), parts.Whole(3), parts.Whole(4)]);
    }
}

public class JsonConverterListCurrencyRewardData() : EntriesConverter<CurrencyRewardData>(CurrencyRewardData.FromString);

/// <summary>One reward that always pays: a chance in the cell doesn't count.</summary>
public class JsonConverterCurrencyRewardData() : EntryConverter<CurrencyRewardData>(text =>
{
    var reward = CurrencyRewardData.FromString(text);
    reward.weight = 1;
    return reward;
});
