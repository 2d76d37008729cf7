using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>Explains what the rules of a card name, and its gem, while the pointer rests on it.</summary>
public sealed class CardTooltipTrigger(CardContainerUI card) : LinkKeywordTooltipTrigger
{
    public override void OnPointerEnter(PointerTouch touch)
    {
        if (card.data is not { } shown) return;
        var named = card.GetDescriptionKeywordData();
        if (shown.GetGemID() is > 0 and var gem) named.Add(TooltipData.GemTooltipData(gem));
        // Away from the middle, where the cards lie that this one is compared with.
        StandBeside(isLeft: ScreenPlace.X < Stage.PixelSize.X / 2 - 1);
        Set(named, shown.id);
    }
}
