using System.Globalization;
using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>One card of a deck or pile, as it is saved.</summary>
public sealed class CardInHandData : SaveRecord<CardInHandData>, IEquatable<CardInHandData>, ICardInstance
{
    public const int DYNAMIC_COST_DEFAULT = -1;

    public Int2 id;

    /// <summary>Number of turns since the card came into play.</summary>
    public int lifeTime;

    /// <summary>The cost that was rolled for the card; -1 for none.</summary>
    public int dynamicCost = DYNAMIC_COST_DEFAULT;

    /// <summary>The value that was rolled for the card; -1 for none.</summary>
    public int dynamicValue = -1;

    /// <summary>Whether the card belongs to the deck of the run, and was not created in this battle.</summary>
    public bool isOriginal;

    public List<CardBehaviorModifierData> mods;
    public List<int> gems;
    public bool isMirrored;

    /// <summary>Compares only id, origin and gems, not what happened to the cards in the battle.</summary>
    [UnusedByGame]
    public static IEqualityComparer<CardInHandData> EqualityComparer { get; } = EqualityComparer<CardInHandData>.Default;

    public CardInHandData() : this(default(Int2)) { }

    public CardInHandData(Int2 id) : this(id, DYNAMIC_COST_DEFAULT, 0, false, null, null) { }

    /// <summary>Reads the id from "x,y".</summary>
    public CardInHandData(string idKey) : this(Pair(idKey.Split(','))) { }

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

    /// <summary>Written by hand for speed, because every checkpoint of a battle copies all cards.</summary>
    public override CardInHandData Clone() =>
        new(id, dynamicCost, lifeTime, isOriginal, mods.ConvertAll(static mod => mod.Clone()), [.. gems])
        {
            dynamicValue = dynamicValue, isMirrored = isMirrored,
        };

    /// <summary>The gem in effect, or 0.</summary>
    public int GetGemID() => gems.Count > 0 ? gems[0] : 0;

    public static bool IsCursedCard(CardInHandData card) => ConfigCardData.IsCurse(card.id.x);

    /// <summary>"x_y/age/modifier_stack~.../gem-...", without the rolled values and the origin.</summary>
    public string ToCompact() =>
        $"{id.x}_{id.y}/{lifeTime}/{string.Join('~', mods.Select(mod => $"{mod.id}_{mod.currentStack}"))}/{string.Join('-', gems)}";

    [UnusedByGame]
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

    /// <summary>Checks only whether the other card has each of this card's gems. With duplicate gems, the result can depend on which card is asked.</summary>
    public bool Equals(CardInHandData? other) =>
        other is not null && id == other.id && isOriginal == other.isOriginal && gems.Count == other.gems.Count && gems.TrueForAll(other.gems.Contains);

    public override bool Equals(object? obj) => Equals(obj as CardInHandData);

    public override int GetHashCode() => HashCode.Combine(id, isOriginal);

    static string[] Pieces(string text, char separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);

    static Int2 Pair(string[] parts) => new(Number(parts[0]), Number(parts[1]));

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
