using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>Explains the keywords and the gem of a card on hover.</summary>
public sealed class CardTooltipTrigger : LinkKeywordTooltipTrigger
{
    readonly CardContainerUI card;

    public CardTooltipTrigger(CardContainerUI card)
    {
        this.card = card;
        // Other cards, with which it is compared, lie close to it.
        seeksQuietPlace = mayLeaveTarget = true;
    }

    /// <summary>False if the card's gem is explained beside it.</summary>
    public bool ExplainsGem { get; set; } = true;

    public static List<TooltipData> WordsOf(CardContainerUI card, bool explainsGem = true)
    {
        var named = card.GetDescriptionKeywordData();
        if (explainsGem && card.data?.GetGemID() is > 0 and var gem) named.Add(TooltipData.GemTooltipData(gem));
        return named;
    }

    public override void OnPointerEnter(PointerTouch touch) => Explain();

    public void Explain()
    {
        if (card.data is not { } shown) return;
        // On the side away from the screen's centre, where the cards to compare are.
        StandBeside(isLeft: ScreenPlace.X < Stage.PixelSize.X / 2 - 1);
        Set(WordsOf(card, ExplainsGem), shown.id);
    }
}
