using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Information;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Run;

/// <summary>The five tutorials of the campaign's third map. Each is prepared when its stage begins, and starts when its view is shown.</summary>
public sealed class Map3Tutorial : ICampaignTutorialListener
{
    public const int Map = 3;

    const int BuyingStage = 3, RemovingStage = 5, ChoosingStage = 8, EnemyStage = 9;

    readonly int _cardToBuy, _cardToRemove;

    /// <summary>Set if the merchant's tutorials have no cards for the main class.</summary>
    readonly bool _skipTutorial;

    /// <summary>Called with each view that is shown. There is only one hook at a time.</summary>
    Action<BaseView>? _hook;

    public Map3Tutorial(CampaignGameplayMode mode)
    {
        CampaignGameplay = mode;
        if (MerchantLessonGoods.OfRun() is { } goods) (_cardToBuy, _cardToRemove) = goods;
        else _skipTutorial = true;
        (mode.Provider.IngameViewUIManager as RunViews)?.OnSwitchNewView.Add(view => _hook?.Invoke(view));
    }

    CampaignGameplayMode CampaignGameplay { get; }

    static PopupController Popups => PopupController.instance;

    public void OnEnterStage(int stage)
    {
        if (_skipTutorial) return;
        switch (stage)
        {
            case BuyingStage when Lesson.IsDue(DataTutorials.KEY_BUY_CARD):
                MerchantLessonGoods.Offer(_cardToBuy);
                Await<MerchantShopView>(MerchantTutorial);
                break;
            case RemovingStage when Lesson.IsDue(DataTutorials.KEY_CONTROL_DECK):
                MerchantLessonGoods.PayForRemoval();
                Await<MerchantShopView>(RemoveCardTutorial);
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

    void MerchantTutorial(MerchantShopView shop)
    {
        // Her coins come once in a run. When it is resumed, they may be spent already.
        if (!shop.CanBuyFirst(_cardToBuy)) return;
        var info = Popups.GetPopup<IngameCardInfoPopup>(PopupIndex.IngameCardInfoPopup)!;
        var card = shop.CardForSale(0);
        shop.OpenShelf(RerollType.Consume);
        new Lesson(DataTutorials.KEY_BUY_CARD)
            .Press("buy_shelf", () => shop.btnCardToBuy, () => shop.OpenShelf(RerollType.Card))
            .Highlight("buy_rarity", () => card.uiContainer.RarityArea, isMasked: true)
            .Highlight("buy_type", () => card.uiContainer.TypeArea, isMasked: true)
            .ShowText("buy_advice")
            .Press("buy_card", () => card, () => card.Clicked!())
            .Press("buy_confirm", () => info.BuyButton, () => info.Buy(shop.Leave))
            .Run();
    }

    void RemoveCardTutorial(MerchantShopView shop)
    {
        if (!shop.CanRemoveCard) return;
        var bench = ((RunUI)CampaignGameplay.Provider.IngameUIController).removeCardPopupUIManager;
        new Lesson(DataTutorials.KEY_CONTROL_DECK)
            .ShowText("remove_advice")
            .Press("remove_service", () => shop.btnRemoveCard, OpenList)
            .Press("remove_card", () => bench.List.PreviewAt(0), () => bench.List.Tapped!(0))
            .Press("remove_confirm", () => bench.ConfirmButton, () => bench.OnRemoveCallback(shop.Leave))
            .Run();

        // Only cards of the deck can be removed. If it lacks the chosen one, the first card of the list is used.
        void OpenList()
        {
            shop.btnRemoveCard.Clicked!();
            if (bench.List.Cards.FirstOrDefault(card => card.id.x == _cardToRemove) is { } held) bench.ForceInsertNewCard(held);
        }
    }

    /// <summary>On this stage, the map offers an omen, a battle and another omen.</summary>
    static void StageEventIntroduction(StageEventView choice) =>
        new Lesson(DataTutorials.KEY_RANDOM_EVENT)
            .Highlight("choice_first", () => choice.lsContainer[0])
            .Highlight("choice_second", () => choice.lsContainer[1])
            .Highlight("choice_third", () => choice.lsContainer[2])
            .Run();

    /// <summary>On this stage, the map offers an enemy, an elite and another enemy.</summary>
    void IntroduceMonsterTier(StageEventView choice)
    {
        var (normal, elite) = (choice.lsContainer[0], choice.lsContainer[1]);
        var sheet = Popups.GetPopup<PlayerInfomationPopup>(PopupIndex.PlayerInfomationPopup)!;
        new Lesson(DataTutorials.KEY_ENEMY_CHECK)
            .Highlight("enemy_elite", () => elite)
            .Highlight("enemy_normal", () => normal)
            .Highlight("enemy_info", () => normal.InfoButton, normal.ClickInfo, isMasked: true)
            .Highlight("enemy_resistance", () => sheet.uiElement.ResistancePanel, PileTutorial, isMasked: true)
            .Run();
    }

    /// <summary>Stays in place, so that a battle which is over too soon does not end it.</summary>
    void PileTutorial() => _hook = static view =>
    {
        if (view is CombatView battle && Lesson.IsDue(DataTutorials.KEY_PILE)) battle.StartRoutine(ShowPiles(battle));
    };

    /// <summary>Waits for the player's turn, because the choice of the first hand covers the piles.</summary>
    static IEnumerator<Wait> ShowPiles(CombatView battle)
    {
        yield return Wait.Until(() => battle.playerDeck is { IsPlayable: true, IsModifying: false } && Popups.TopPopup is null && Pointer.Touch is null);
        new Lesson(DataTutorials.KEY_PILE)
            .Highlight("pile_draw", () => battle.Pile(DeckIndex.InDrawPipe))
            .Highlight("pile_discard", () => battle.Pile(DeckIndex.InDiscardPipe))
            .Run();
    }

    void Await<TView>(Action<TView> begin) where TView : BaseView => _hook = view =>
    {
        if (view is not TView awaited) return;
        _hook = null;
        begin(awaited);
    };
}
