using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Goods;

/// <summary>Cards from which the player takes a certain number. The titles are keys of general texts.</summary>
/// <param name="OnDone">Called with the chosen cards, or with none if the player skipped. It has to add them to the deck.</param>
sealed record CardOffer(IReadOnlyList<CardInHandData> Cards, Action<List<CardInHandData>> OnDone)
{
    public int Count { get; init; } = 1;

    public string HeaderTitle { get; init; } = "choose_a_card";

    public string SelectTitle { get; init; } = "select";

    public bool IsSkipable { get; init; } = true;

    /// <summary>Null if the player cannot go back.</summary>
    public Action? OnBack { get; init; }

    /// <param name="cards">Card ids, or cards as stored in the save.</param>
    public static CardOffer Of(object cards, ICardRewardManager source)
    {
        List<CardInHandData> offered = cards is IEnumerable<Int2> ids ? [.. ids.Select(id => new CardInHandData(id))] : [.. (IEnumerable<CardInHandData>)cards];
        return new(offered, taken => CardRewards.AddChosen(taken, source))
        {
            Count = Math.Min(source.MaxCardSelect, offered.Count),
            HeaderTitle = source.HeaderTitle,
            SelectTitle = source.SelectTitle,
            IsSkipable = source.IsSkipable() || offered.Count == 0,
            OnBack = source is IBackableCardRewardManager backable && backable.IsBackable() ? backable.OnBack : null,
        };
    }
}
