using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Save;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Run;

/// <summary>Explains things in a sentence when they first occur on the campaign's first map. Once that map was won, nothing is explained any more.</summary>
public sealed class Map1Tutorial : ICampaignTutorialListener
{
    public const int Map = 1;

    /// <summary>The first stage whose battle explains the draw pile. The battle before it explains the cards.</summary>
    const int PileStage = 2;

    int _stage;

    public Map1Tutorial()
    {
        if (!IsWon) RunScene.Current?.Views.OnSwitchNewView.Add(Introduce);
    }

    static bool IsWon => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, Map).state == MapState.Finshed;

    public void OnEnterStage(int stage) => _stage = stage;

    void Introduce(BaseView view)
    {
        if (view is StageEventView choice) IntroduceChoice(choice);
        else if (view is CombatView battle) battle.StartRoutine(IntroduceBattle(battle));
    }

    static void IntroduceChoice(StageEventView choice)
    {
        if (Lesson.IsDue(DataTutorials.KEY_FIRST_CHOICE))
            new Lesson(DataTutorials.KEY_FIRST_CHOICE).Highlight("first_choice", () => choice.lsContainer[1]).Run();
        else if (Lesson.IsDue(DataTutorials.KEY_FIRST_ELITE) && choice.lsContainer.FirstOrDefault(offer => offer.EventType == StageEventType.EliteMonster) is { } elite)
            new Lesson(DataTutorials.KEY_FIRST_ELITE).Highlight("first_elite", () => elite).Run();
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
        && PopupController.instance.TopPopup is null && Pointer.Touch is null;

    /// <returns>Whether there can be more to explain in this battle.</returns>
    bool TryExplain(CombatView battle, PlayerDeckControllerNew hand)
    {
        if (Lesson.IsDue(DataTutorials.KEY_SOULS))
            return new Lesson(DataTutorials.KEY_SOULS).Highlight("souls_card", () => hand.listCard[0]).Highlight("souls_flame", () => battle.Souls).Run();
        if (Lesson.IsDue(DataTutorials.KEY_FREE_CARD) && hand.listCard.Find(IsFreeCard) is { } free)
            return new Lesson(DataTutorials.KEY_FREE_CARD).Highlight("free_card", () => free).Run();
        if (_stage >= PileStage && Lesson.IsDue(DataTutorials.KEY_FIRST_PILE))
            return new Lesson(DataTutorials.KEY_FIRST_PILE).Highlight("first_pile", () => battle.Pile(DeckIndex.InDrawPipe)).Run();
        return Lesson.IsDue(DataTutorials.KEY_FREE_CARD);
    }

    static bool IsFreeCard(CardContainer card) => ConfigController.ConfigCardData.GetRecordByKeySearch(card.cardData.id)?.cost == 0;
}
