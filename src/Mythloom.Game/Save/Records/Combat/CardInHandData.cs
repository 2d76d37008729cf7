using System.Globalization;
using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>One card of a deck or pile, as it is saved.</summary>
public sealed class CardInHandData : SaveRecord<CardInHandData>, IEquatable<CardInHandData>, ICardInstance
{
    public const int DYNAMIC_COST_DEFAULT = -1;

    public Int2 id;

    /// <summary>Turns since the card came into play.</summary>
    public int lifeTime;

    /// <summary>The cost it rolled, -1 while it has none.</summary>
    public int dynamicCost = DYNAMIC_COST_DEFAULT;

    /// <summary>The value it rolled, -1 while it has none.</summary>
    public int dynamicValue = -1;

    /// <summary>The card belongs to the deck of the run and was not made in this battle.</summary>
    public bool isOriginal;

    public List<CardBehaviorModifierData> mods;
    public List<int> gems;
    public bool isMirrored;

    /// <summary>Cards of a kind are equal: the same id, origin and gems, whatever happened to them in the battle.</summary>
    public static IEqualityComparer<CardInHandData> EqualityComparer { get; } = EqualityComparer<CardInHandData>.Default;

    public CardInHandData() : this(default(Int2))
    {
    }

    public CardInHandData(Int2 id) : this(id, DYNAMIC_COST_DEFAULT, 0, false, null, null)
    {
    }

    /// <summary>Reads the id from "x,y".</summary>
    public CardInHandData(string idKey) : this(Pair(idKey.Split(',')))
    {
    }

    [JsonConstructor]
    public CardInHandData(Int2 id, int dynamicCost, int lifeTime, bool isOriginal, List<CardBehaviorModifierData>? mods, List<int>? gems)
    {
        this.id = id;
        this.dynamicCost = dynamicCost;
        this.lifeTime = lifeTime;
        this.isOriginal = isOriginal;
        this.mods = mods ?? [];
        this.gems = gems ?? [];
    }

    Int2 ICardInstance.CardID => id;

    IReadOnlyList<int> ICardInstance.Gems => gems;

    /// <summary>Written out, as every checkpoint of a battle copies all cards.</summary>
    public override CardInHandData Clone() =>
        new(id, dynamicCost, lifeTime, isOriginal, mods.ConvertAll(static mod => mod.Clone()), [.. gems]) { dynamicValue = dynamicValue, isMirrored = isMirrored };

    /// <summary>The gem that counts, or 0.</summary>
    public int GetGemID() => gems.Count > 0 ? gems[0] : 0;

    public static bool IsCursedCard(CardInHandData card) => card.id.x is >= 6000 and <= 6999;

    /// <summary>"x_y/age/modifier_stack~.../gem-...", without what the card rolled and where it came from.</summary>
    public string ToCompact() =>
        $"{id.x}_{id.y}/{lifeTime}/{string.Join('~', mods.Select(mod => $"{mod.id}_{mod.currentStack}"))}/{string.Join('-', gems)}";

    public static CardInHandData FromCompact(string text)
    {
        string[] parts = text.Split('/');
        return new(Pair(parts[0].Split('_')))
        {
            lifeTime = Number(parts[1]),
            mods = [.. Pieces(parts[2], '~').Select(piece => Pair(piece.Split('_'))).Select(mod => new CardBehaviorModifierData(mod.x, mod.y))],
            gems = [.. Pieces(parts[3], '-').Select(Number)],
        };
    }

    /// <summary>Asks only whether the other card has each of this card's gems, so that with doubled gems the answer can depend on the side.</summary>
    public bool Equals(CardInHandData? other) =>
        other is not null && id == other.id && isOriginal == other.isOriginal && gems.Count == other.gems.Count && gems.TrueForAll(other.gems.Contains);

    public override bool Equals(object? obj) => Equals(obj as CardInHandData);

    public override int GetHashCode() => HashCode.Combine(id, isOriginal);

    static string[] Pieces(string text, char separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    static Int2 Pair(string[] parts) => new(Number(parts[0]), Number(parts[1]));

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
