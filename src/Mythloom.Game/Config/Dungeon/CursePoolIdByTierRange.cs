namespace Mythloom.Game.Config;

/// <summary>The curses of a map from a tier on.</summary>
public readonly struct CursePoolIdByTierRange(int startingTier, int cursePoolId)
{
    public readonly int startingTier = startingTier;
    [Refers(typeof(ConfigDungeonCursePool))] public readonly int cursePoolId = cursePoolId;

    /// <summary>Reads "tier~pool".</summary>
    public static CursePoolIdByTierRange FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), parts.Whole(1));
    }
}

public class JsonConverterListCursePoolIdByTierRange() : EntriesConverter<CursePoolIdByTierRange>(CursePoolIdByTierRange.FromString, allowsGaps: false);
