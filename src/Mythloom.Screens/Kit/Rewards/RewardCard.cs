using Mythloom.Game.App;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Rewards;

/// <summary>A stack of cards won as a reward. A click opens its details.</summary>
sealed class RewardCard : CardContainerUI
{
    public RewardCard(float scale)
    {
        Scale = new(scale);
        Add(new CardTooltipTrigger(this));
    }

    public void Show(CardCollectionData stack)
    {
        Init(stack, isShowGem: false);
        Clicked = () => PopupController.instance.ShowPopup(new CardCollectionInfoPopupParam(stack));
    }
}
