using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Information;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The five tutorials of the campaign's third map. Each is prepared at its stage and starts when its view opens.</summary>
public sealed class Map3Tutorial : ICampaignTutorialListener
{
    public const int Map = 3;

    const int BuyingStage = 3, RemovingStage = 5, ChoosingStage = 8, EnemyStage = 9;

    readonly RunScene? _scene = RunScene.Current;
    readonly MerchantLessonGoods? _goods = MerchantLessonGoods.OfRun();

    /// <summary>The handler for the next view that opens. There is only one at a time.</summary>
    Action<BaseView>? _hook;

    public Map3Tutorial() => _scene?.Views.OnSwitchNewView.Add(view => _hook?.Invoke(view));

    static PopupController Popups => PopupController.instance;

    public void OnEnterStage(int stage)
    {
        if (_scene is null || _goods is null) return;
        switch (stage)
        {
            case BuyingStage when Lesson.IsDue(DataTutorials.KEY_BUY_CARD):
                _goods.Offer();
                Await<MerchantShopView>(MerchantTutorial);
                break;
            case RemovingStage when Lesson.IsDue(DataTutorials.KEY_CONTROL_DECK):
                MerchantLessonGoods.PayForRemoval();
                Await<MerchantShopView>(shop => RemoveCardTutorial(shop, _scene.Ui.removeCardPopupUIManager, _goods.CardToRemove));
                break;
            case ChoosingStage when Lesson.IsDue(DataTutorials.KEY_RANDOM_EVENT):
                Await<StageEventView>(StageEventIntroduction);
                break;
            case EnemyStage when Lesson.IsDue(DataTutorials.KEY_ENEMY_CHECK):
                Await<StageEventView>(IntroduceMonsterTier);
                break;
            case EnemyStage:
                PileTutorial();
                break;
        }
    }

    static void MerchantTutorial(MerchantShopView shop)
    {
        var info = Popups.GetPopup<IngameCardInfoPopup>(PopupIndex.IngameCardInfoPopup)!;
        var card = shop.CardForSale(0);
        shop.OpenShelf(RerollType.Consume);
        new Lesson(DataTutorials.KEY_BUY_CARD)
            .Press("buy_shelf", () => shop.btnCardToBuy, () => shop.OpenShelf(RerollType.Card))
            .Highlight("buy_rarity", () => card.uiContainer.RarityArea, isMasked: true)
            .Highlight("buy_type", () => card.uiContainer.TypeArea, isMasked: true, wait: Lesson.Soon)
            .ShowText("buy_advice", wait: Lesson.Soon)
            .Press("buy_card", () => card, () => card.Clicked!(), Lesson.Soon)
            .Press("buy_confirm", () => info.BuyButton, () => info.Buy(shop.Leave))
            .Run();
    }

    static void RemoveCardTutorial(MerchantShopView shop, RemoveCardPopupUIManager bench, int cardToRemove)
    {
        new Lesson(DataTutorials.KEY_CONTROL_DECK)
            .ShowText("remove_advice")
            .Press("remove_service", () => shop.btnRemoveCard, OpenList, Lesson.Soon)
            .Press("remove_card", () => bench.List.PreviewAt(0), () => bench.List.Tapped!(0))
            .Press("remove_confirm", () => bench.ConfirmButton, () => bench.OnRemoveCallback(shop.Leave))
            .Run();

        // Only cards of the deck can be removed. If the chosen one is missing, the first card of the list is used.
        void OpenList()
        {
            shop.btnRemoveCard.Clicked!();
            if (bench.List.Cards.FirstOrDefault(card => card.id.x == cardToRemove) is { } held) bench.ForceInsertNewCard(held);
        }
    }

    /// <summary>The second step explains battles. A stored offer may have none in the middle; the lesson then waits for the next run.</summary>
    static void StageEventIntroduction(StageEventView choice)
    {
        if (choice.lsContainer[1].EventType != StageEventType.Monster) return;
        new Lesson(DataTutorials.KEY_RANDOM_EVENT)
            .Highlight("choice_first", () => choice.lsContainer[0])
            .Highlight("choice_second", () => choice.lsContainer[1], wait: Lesson.Soon)
            .Highlight("choice_third", () => choice.lsContainer[2], wait: Lesson.Soon)
            .Run();
    }

    void IntroduceMonsterTier(StageEventView choice)
    {
        var first = choice.lsContainer[0];
        var sheet = Popups.GetPopup<PlayerInfomationPopup>(PopupIndex.PlayerInfomationPopup)!;
        new Lesson(DataTutorials.KEY_ENEMY_CHECK) { Left = PileTutorial }
            .Highlight("enemy_elite", () => choice.lsContainer[1])
            .Highlight("enemy_normal", () => first, wait: Lesson.Soon)
            .Highlight("enemy_info", () => first.InfoButton, first.ClickInfo, isMasked: true, Lesson.Soon)
            .Highlight("enemy_resistance", () => sheet.uiElement.ResistancePanel, PileTutorial, isMasked: true)
            .Run();
    }

    void PileTutorial()
    {
        if (Lesson.IsDue(DataTutorials.KEY_PILE)) Await<CombatView>(battle => battle.StartRoutine(ShowPiles(battle)));
    }

    /// <summary>Waits for the player's turn, because the choice of the first hand covers the piles.</summary>
    static IEnumerator<Wait> ShowPiles(CombatView battle)
    {
        yield return Wait.Until(() => battle.playerDeck is { IsPlayable: true, IsModifying: false } && Popups.TopPopup is null && Pointer.Touch is null);
        new Lesson(DataTutorials.KEY_PILE)
            .Highlight("pile_draw", () => battle.Pile(DeckIndex.InDrawPipe))
            .Highlight("pile_discard", () => battle.Pile(DeckIndex.InDiscardPipe), wait: Lesson.Soon)
            .Run();
    }

    void Await<TView>(Action<TView> begin) where TView : BaseView => _hook = view =>
    {
        if (view is not TView awaited) return;
        _hook = null;
        begin(awaited);
    };
}
