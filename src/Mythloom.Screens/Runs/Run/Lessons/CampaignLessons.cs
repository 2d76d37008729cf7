using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Information;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>
/// Explains things when they first occur in a run of the campaign, on whichever map that is. A view shows one lesson at a time, and only what is on screen is
/// pointed at.
/// </summary>
public sealed class CampaignLessons : ICampaignTutorialListener
{
    /// <summary>Once this map was won, the simplest lessons are not needed any more.</summary>
    const int FirstMap = 1;

    /// <summary>The first stage whose battle explains the piles. The battle before it explains the cards.</summary>
    const int PileStage = 2;

    int _stage;

    public CampaignLessons() => RunScene.Current?.Views.OnSwitchNewView.Add(Introduce);

    static PopupController Popups => PopupController.instance;

    static bool IsBeginner => !DataCampaignModeAPI.IsFinished(FirstMap);

    public void OnEnterStage(int stage) => _stage = stage;

    void Introduce(BaseView view)
    {
        if (view is StageEventView choice) IntroduceChoice(choice);
        else if (view is CombatView battle) battle.StartRoutine(IntroduceBattle(battle));
        else if (view is MerchantShopView shop) IntroduceMerchant(shop);
    }

    static void IntroduceChoice(StageEventView choice)
    {
        var offers = choice.lsContainer.Where(static offer => offer.On).ToList();
        if (IsBeginner && Lesson.IsDue(DataTutorials.KEY_FIRST_CHOICE))
            new Lesson(DataTutorials.KEY_FIRST_CHOICE).Highlight("first_choice", () => offers[offers.Count / 2]).Run();
        else if (IsBeginner && Lesson.IsDue(DataTutorials.KEY_FIRST_ELITE) && offers.Find(static offer => offer.EventType == StageEventType.EliteMonster) is { } elite)
            new Lesson(DataTutorials.KEY_FIRST_ELITE).Highlight("first_elite", () => elite).Run();
        else if (Lesson.IsDue(DataTutorials.KEY_BEADS) && offers.Find(static offer => offer.EventType == StageEventType.Campfire) is { } campfire
            && GemService.CardsForOwnedGems().Count > 0)
            new Lesson(DataTutorials.KEY_BEADS).Highlight("first_bead", () => campfire).Run();
        else if (Lesson.IsDue(DataTutorials.KEY_RANDOM_EVENT) && offers.Find(static offer => offer.IsOmen) is { } omen)
            new Lesson(DataTutorials.KEY_RANDOM_EVENT).Highlight("choice_first", () => omen).ShowText("choice_third", wait: Lesson.Soon).Run();
        else if (Lesson.IsDue(DataTutorials.KEY_RESISTANCES) && offers.Find(static offer => offer.Enemy is { lsResistanceData.Count: > 0 }) is { } resistant)
            IntroduceResistances(resistant);
        else if (Lesson.IsDue(DataTutorials.KEY_ENEMY_CHECK) && offers.Find(static offer => offer.Enemy is not null) is { } enemy)
            new Lesson(DataTutorials.KEY_ENEMY_CHECK).Highlight("enemy_info", () => enemy.InfoButton, enemy.ClickInfo, isMasked: true).Run();
    }

    static void IntroduceResistances(StageEventSelectionUIContainer enemy)
    {
        // This lesson opens a sheet too, so nobody needs to be shown the way to it again.
        TutorialManager.ForceFinishTutorial(DataTutorials.KEY_ENEMY_CHECK);
        var sheet = Popups.GetPopup<PlayerInfomationPopup>(PopupIndex.PlayerInfomationPopup)!;
        new Lesson(DataTutorials.KEY_RESISTANCES)
            .Highlight("resistance_info", () => enemy.InfoButton, enemy.ClickInfo, isMasked: true)
            .Highlight("enemy_resistance", () => sheet.uiElement.ResistancePanel, isMasked: true)
            .Run();
    }

    /// <summary>Cards are explained when the shop opens, and removing them when its other shelf is seen without a lesson.</summary>
    static void IntroduceMerchant(MerchantShopView shop)
    {
        if (MerchantLessonGoods.OfRun() is not { } goods) return;
        shop.ShelfShown = Teach;
        Teach();

        void Teach()
        {
            if (TutorialManager.IsTutorialRunning) return;
            if (Lesson.IsDue(DataTutorials.KEY_BUY_CARD) && shop.IsForSale(goods.CardToBuy)) TeachBuying(shop);
            else if (Lesson.IsDue(DataTutorials.KEY_CONTROL_DECK) && shop.CanRemoveCard) TeachRemoving(shop, goods.CardToRemove);
        }
    }

    static void TeachBuying(MerchantShopView shop)
    {
        var info = Popups.GetPopup<IngameCardInfoPopup>(PopupIndex.IngameCardInfoPopup)!;
        var card = shop.CardForSale(0);
        new Lesson(DataTutorials.KEY_BUY_CARD)
            .Press("buy_shelf", () => shop.btnCardToBuy, () => shop.OpenShelf(RerollType.Card))
            .Highlight("buy_rarity", () => card.uiContainer.RarityArea, isMasked: true)
            .Highlight("buy_type", () => card.uiContainer.TypeArea, isMasked: true, wait: Lesson.Soon)
            .ShowText("buy_advice", wait: Lesson.Soon)
            .Press("buy_card", () => card, () => card.Clicked!(), Lesson.Soon)
            .Press("buy_confirm", () => info.BuyButton, () => info.Buy())
            .Run();
    }

    static void TeachRemoving(MerchantShopView shop, int cardToRemove)
    {
        var bench = RunScene.Current!.Ui.removeCardPopupUIManager;
        MerchantLessonGoods.PayForRemoval();
        new Lesson(DataTutorials.KEY_CONTROL_DECK)
            .ShowText("remove_advice")
            .Press("remove_service", () => shop.btnRemoveCard, OpenList, Lesson.Soon)
            .Press("remove_card", () => bench.List.PreviewAt(0), () => bench.List.Tapped!(0))
            .Press("remove_confirm", () => bench.ConfirmButton, () => bench.OnRemoveCallback(null))
            .Run();

        // The lesson says that curses go first. If the deck has neither a curse nor the chosen card, the first card of the list is used.
        void OpenList()
        {
            shop.btnRemoveCard.Clicked!();
            var cards = bench.List.Cards;
            if ((cards.FirstOrDefault(CardInHandData.IsCursedCard) ?? cards.FirstOrDefault(card => card.id.x == cardToRemove)) is { } held)
                bench.ForceInsertNewCard(held);
        }
    }

    IEnumerator<Wait> IntroduceBattle(CombatView battle)
    {
        var hand = battle.playerDeck;
        while (battle.On)
        {
            yield return Wait.Until(() => IsFree(hand));
            if (!TryExplain(battle, hand)) yield break;
            yield return Wait.Until(static () => !TutorialManager.IsTutorialRunning);
            // One thing in a turn is enough.
            yield return Wait.Until(() => !hand.IsPlayable);
        }
    }

    static bool IsFree(PlayerDeckControllerNew hand) => hand is { IsPlayable: true, IsModifying: false, listCard.Count: > 0 }
        && Popups.TopPopup is null && Pointer.Touch is null;

    /// <returns>Whether there can be more to explain in this battle.</returns>
    bool TryExplain(CombatView battle, PlayerDeckControllerNew hand)
    {
        PileButton draw = battle.Pile(DeckIndex.InDrawPipe), discard = battle.Pile(DeckIndex.InDiscardPipe);
        if (IsBeginner)
        {
            if (Lesson.IsDue(DataTutorials.KEY_SOULS))
                return new Lesson(DataTutorials.KEY_SOULS).Highlight("souls_card", () => hand.listCard[0]).Highlight("souls_flame", () => battle.Souls).Run();
            if (Lesson.IsDue(DataTutorials.KEY_FREE_CARD) && hand.listCard.Find(IsFreeCard) is { } free)
                return new Lesson(DataTutorials.KEY_FREE_CARD).Highlight("free_card", () => free).Run();
            if (_stage >= PileStage && Lesson.IsDue(DataTutorials.KEY_FIRST_PILE))
            {
                new Lesson(DataTutorials.KEY_FIRST_PILE).Highlight("first_pile", () => draw).Run();
                // What happens when the pile runs out is told in another battle.
                return false;
            }
        }
        // The next draw shuffles the played cards.
        if (_stage >= PileStage && Lesson.IsDue(DataTutorials.KEY_PILE) && draw.Cards.Count < GameConfig.INIT_DRAW && discard.Cards.Count > 0)
            return new Lesson(DataTutorials.KEY_PILE).Highlight("pile_draw", () => draw).Highlight("pile_discard", () => discard, wait: Lesson.Soon).Run();
        return IsBeginner && Lesson.IsDue(DataTutorials.KEY_FREE_CARD) || _stage >= PileStage && Lesson.IsDue(DataTutorials.KEY_PILE);
    }

    static bool IsFreeCard(CardContainer card) => ConfigController.ConfigCardData.GetRecordByKeySearch(card.cardData.id)?.cost == 0;
}
