using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Hand;

namespace Mythloom.Screens.Run;

// Treasures, cards and gems that the player receives or gives away.
sealed partial class RunPresenter
{
    /// <summary>Seconds for which a new card is shown before it flies into the deck.</summary>
    const double ReadingSeconds = .7;

    TreasureChest? _chest;

    public void ShowChest(TreasureContainer chest)
    {
        _chest?.Destroy();
        Views.Insert(_chest = new TreasureChest(chest), 0);
    }

    public void HideChest()
    {
        _chest?.Destroy();
        if (Views.currentViewIndex == ViewIndex.OpenTreasureView) Views.OnSwitchView(ViewIndex.EmptyView);
    }

    public void OpenTreasure(List<OpenRewardData> rewards, ITreasureContainer container, bool isShowAnim)
    {
        // The view shows an open chest in the same position.
        _chest?.Destroy();
        Views.OnSwitchView(new OpenTreasureParam(rewards, container, isShowAnim));
    }

    public void ChooseCard(IReadOnlyList<Int2> cards, Action<Int2?> onChosen, Action? onBack) => Views.OnSwitchView(
        new CardOffer([.. cards.Select(id => new CardInHandData(id))], taken => onChosen(taken is [var card] ? card.id : null)) { OnBack = onBack });

    public void PickCards(IReadOnlyList<CardInHandData> cards, int most, Action<IReadOnlyList<CardInHandData>> onPicked) =>
        scene.Ui.ShowInsertCard(new(most, picked =>
        {
            scene.Ui.HideInsertCard();
            onPicked(picked);
        }), [.. cards]);

    public void FlyCard(CardInHandData card, Action? onArrived = null) =>
        scene.Ui.FlyCard(card, Layers.WorldToPixels(CardTrailControl.ScatteredStart()), ReadingSeconds, onArrived);

    public void FlyCardFrom(Vector2 position, CardInHandData card) => scene.Ui.FlyCard(card, position);

    public void ShowRewards(IReadOnlyList<Item> items, Action? onClose) => IServicePresenter.Current.ShowRewards(items, [], onClose);

    public void ShowTreasures(IReadOnlyList<Item> items, IReadOnlyList<OpenRewardData> treasures, Action onClose) =>
        PopupController.instance.ShowPopup(new RewardPopupParam(new List<IRewardShower>([.. items, .. treasures]), onClose));

    public void ShowGemsTaken(IReadOnlyList<CardInHandData> cards, IReadOnlyList<int> gems, Action onDone) =>
        scene.Ui.CardLayer.Add(new GemsTaken()).Play(cards, gems, onDone);

    public void ShowFound(IReadOnlyList<WorldItemStack> items, Action? onClose)
    {
        if (items.Count == 0)
        {
            onClose?.Invoke();
            return;
        }
        RewardPopupParam found = new(items, onClose);
        if (items.All(item => item.data.isBurden)) found.SetHeaderText(Texts.General("burden"));
        PopupController.instance.ShowPopup(found);
    }
}
