using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Shows a stack of the collection in detail: the card with gem and amount, and explanations of its keywords.</summary>
public sealed class CardCollectionInfoPopup : IngameCardInfoPopup
{
    readonly Tag _amount = new(size: 34) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Right, Place = new(580, 56) };

    public CardCollectionInfoPopup() =>
        Panel.Add(_amount, new Tag(Texts.General("click_beside_to_close"), 22) { Anchor = Anchor.Bottom, Pivot = Anchor.Top, Place = new(0, -Space.Small) });

    public override void OnSetup(IPopupParam? param)
    {
        var stack = ((CardCollectionInfoPopupParam)param!).Data;
        base.OnSetup(new IngameCardInfoPopupParam(new CardInHandData(stack.id) { gems = stack.gemId > 0 ? [stack.gemId] : [] }));
        (_amount.Text, _amount.On) = ($"x{stack.amount}", stack.amount > 0);
    }
}
