using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Run;

/// <summary>Briefly explains what first occurs on the campaign's first two maps. A view shows one lesson at a time.</summary>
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
        else if (view is CombatView battle && IsBeginner) battle.StartRoutine(IntroduceBattle(battle));
    }

    static void IntroduceChoice(StageEventView choice)
    {
        var offers = choice.lsContainer.Where(static offer => offer.On).ToList();
        if (IsBeginner && Lesson.IsDue(DataTutorials.KEY_FIRST_CHOICE))
            new Lesson(DataTutorials.KEY_FIRST_CHOICE).Highlight("first_choice", () => offers[offers.Count / 2]).Run();
        else if (IsBeginner && Lesson.IsDue(DataTutorials.KEY_FIRST_ELITE) && Find(StageEventType.EliteMonster) is { } elite)
            new Lesson(DataTutorials.KEY_FIRST_ELITE).Highlight("first_elite", () => elite).Run();
        else if (Lesson.IsDue(DataTutorials.KEY_BEADS) && GemService.CardsForOwnedGems().Count > 0
            && Find(StageEventType.Campfire, StageEventType.CampfireStory) is { } campfire)
            new Lesson(DataTutorials.KEY_BEADS).Highlight("first_bead", () => campfire).Run();
        else if (Lesson.IsDue(DataTutorials.KEY_RESISTANCES) && offers.Find(static offer => offer.Enemy is { lsResistanceData.Count: > 0 }) is { } resistant)
            new Lesson(DataTutorials.KEY_RESISTANCES).Highlight("resistance_info", () => resistant.InfoButton, resistant.ClickInfo, isMasked: true).Run();

        StageEventSelectionUIContainer? Find(params StageEventType[] types) => offers.Find(offer => types.Contains(offer.EventType));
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
        if (Lesson.IsDue(DataTutorials.KEY_SOULS) && hand.listCard.Find(static card => card.cardData.cardExecutingInfo.combo > 0) is { } giver)
            return new Lesson(DataTutorials.KEY_SOULS).Highlight("souls_card", () => giver).Highlight("souls_flame", () => battle.Souls).Run();
        if (Lesson.IsDue(DataTutorials.KEY_FREE_CARD) && hand.listCard.Find(IsFreeCard) is { } free)
            return new Lesson(DataTutorials.KEY_FREE_CARD).Highlight("free_card", () => free).Run();
        bool isPileDue = _stage >= PileStage && Lesson.IsDue(DataTutorials.KEY_FIRST_PILE);
        if (isPileDue && battle.Pile(DeckIndex.InDrawPipe) is { Cards.Count: > 0 } pile)
            return new Lesson(DataTutorials.KEY_FIRST_PILE).Highlight("first_pile", () => pile, () => OpenIfPressed(pile)).Run();
        return isPileDue || Lesson.IsDue(DataTutorials.KEY_SOULS) || Lesson.IsDue(DataTutorials.KEY_FREE_CARD);
    }

    /// <summary>The overlay receives the click, wherever it was.</summary>
    static void OpenIfPressed(PileButton pile)
    {
        if (pile.Covers(Pointer.Place)) pile.Clicked?.Invoke();
    }

    /// <summary>Not a curse, nor a card that battles create: those never ask for Mana.</summary>
    static bool IsFreeCard(CardContainer card) => card.cardData is { record: { cost: 0, isSubCard: false } row } free && free.GetCost() == 0
        && !row.cardType.Contains(CardType.Cursed) && !free.CardEffects.Contains(CardEffect.Unplayerable);
}
