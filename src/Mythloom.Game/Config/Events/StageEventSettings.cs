namespace Mythloom.Game.Config;

/// <summary>The bloody goblet: "sacrifice~currency,base,f1,f2,f3".</summary>
public sealed class BlooddyGodbletConfigData(string text)
{
    public readonly float sacrifice = new Pieces(text, '~').Decimal(0);
    public readonly CurrencyRewardData rewardData = CurrencyRewardData.FromNumbers(new Pieces(text, '~').Text(1));
}

/// <summary>The campfire: "strength~kind".</summary>
public sealed class CampfireEventConfigData(string text)
{
    public readonly float strength = new Pieces(text, '~').Decimal(0);
    public readonly EffectType type = (EffectType)new Pieces(text, '~').Member(1, typeof(EffectType));

    /// <summary>Sets the number in the texts that quote it.</summary>
    [UnusedByGame]
    public void OnSerialized() => LocalizeUtility.UpdateLocalizeValue((int)(strength * 100), "dialogue", "campfire");
}

/// <summary>The trap: "currency,base,f1,f2,f3~punishment~least,greatest". A roll inside the range is punished, any other is paid.</summary>
public sealed class TrapEventConfigData(string text)
{
    public readonly CurrencyRewardData rewardData = CurrencyRewardData.FromNumbers(new Pieces(text, '~').Text(0));
    public readonly float punishment = new Pieces(text, '~').Decimal(1);
    public readonly Int2 punishmentRange = Range(new Pieces(text, '~').Text(2).Split(','));

    /// <summary>Sets the number in the texts that quote it.</summary>
    public void OnSerialized() => LocalizeUtility.UpdateLocalizeValue((int)(punishment * 100), "dialogue", "trap-punishment");

    static Int2 Range(string[] ends) => new(Number(ends[0]), ends.Length > 1 ? Number(ends[1]) : int.MaxValue);

    static int Number(string text) => int.TryParse(text, out int number) ? number : 0;
}

/// <summary>The treasure chest: "maxPoint~currency,base,f1,f2,f3". A roll up to the points wins.</summary>
public sealed class TreasureEventConfigData(string text)
{
    public readonly int maxPoint = new Pieces(text, '~').Whole(0);
    public readonly CurrencyRewardData rewardData = CurrencyRewardData.FromNumbers(new Pieces(text, '~').Text(1));
}
