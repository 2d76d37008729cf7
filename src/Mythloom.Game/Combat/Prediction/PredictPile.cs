using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A hand or pile in a forecast. When some of its cards leave, it may not be known which, but only how many.</summary>
sealed class PredictPile(List<CardBehaviorData> cards)
{
    int _others;

    /// <summary>The cards it had at first, except for those that are known to have left. They belong to the real battle and must not be changed.</summary>
    public List<CardBehaviorData> Known { get; } = cards;

    public int Count => Known.Count + _others;

    /// <summary>Cards with keywords that may have been added since then.</summary>
    public List<CardBehaviorData> Possible { get; } = [];

    /// <summary>Whether some of the known cards have left, and it is not known which.</summary>
    public bool IsAnyKnownMissing { get; private set; }

    /// <summary>Whether exactly the known cards are there.</summary>
    public bool IsCertain => _others == 0 && !IsAnyKnownMissing;

    /// <summary>The number of cards of a type that are certainly there.</summary>
    public int CountOf(CardType type) => CountOf(type == CardType.All ? null : card => DrawDataManager.IsOfType(card, type));

    /// <param name="isMeant">Null for all cards.</param>
    public int CountOf(Func<CardBehaviorData, bool>? isMeant) => isMeant is null ? Count : Math.Max(Known.Count(isMeant) + Math.Min(_others, 0), 0);

    /// <summary>Adds cards that are not known or, below 0, removes some.</summary>
    public void AddOthers(int count)
    {
        _others += count;
        IsAnyKnownMissing |= count < 0;
        if (Count == 0) Clear();
    }

    /// <summary>Adds a copy of each card.</summary>
    public void Duplicate()
    {
        Known.AddRange(Known.ConvertAll(static card => card.Clone()));
        _others *= 2;
    }

    public void Clear()
    {
        Known.Clear();
        Possible.Clear();
        (_others, IsAnyKnownMissing) = (0, false);
    }

    /// <summary>Empties the pile into another.</summary>
    public void MoveTo(PredictPile other)
    {
        other.Known.AddRange(Known);
        other.Possible.AddRange(Possible);
        other._others += _others;
        Clear();
    }
}
