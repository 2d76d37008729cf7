using Mythloom.Game.App;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Goods;

/// <summary>Cards from which the player takes a certain number. The titles are keys of general texts.</summary>
/// <param name="OnDone">Called with the chosen cards, or with none if the player skipped. It has to add them to the deck.</param>
public sealed record CardOffer(IReadOnlyList<CardInHandData> Cards, Action<List<CardInHandData>> OnDone)
    : ViewParam<CardOffer>(ViewIndex.CardRewardView)
{
    public int Count { get; init; } = 1;

    public string HeaderTitle { get; init; } = "choose_a_card";

    public string SelectTitle { get; init; } = "select";

    public bool IsSkipable { get; init; } = true;

    /// <summary>Null if the player cannot go back.</summary>
    public Action? OnBack { get; init; }

    /// <summary>Closes the view and then continues. A source that closes it itself only continues here.</summary>
    public Action<Action> Leave { get; init; } = static then => IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, then);

    public static CardOffer Of(IReadOnlyList<CardInHandData> cards, ICardRewardManager source) => new(cards, taken => CardRewards.AddChosen(taken, source))
    {
        Count = Math.Min(source.MaxCardSelect, cards.Count),
        HeaderTitle = source.HeaderTitle,
        SelectTitle = source.SelectTitle,
        IsSkipable = source.IsSkipable() || cards.Count == 0,
        OnBack = source is IBackableCardRewardManager backable && backable.IsBackable() ? backable.OnBack : null,
    };
}
