using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Asks how many curses the deck holds, while the deck is locked. The right number offers rare cards; a wrong one forces a curse.</summary>
public sealed class CursedCommotionEvent : Encounter, IDeckLocker, ICardRewardManager
{
    const int Right = 0, Wrong = -1, Offered = 3, Spread = 3;

    const string Question = "Question", Win = "Win";

    bool _isLocking;

    public override StageEventType Type => StageEventType.CursedCommotion;

    static int CurseCount => DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard);

    public override void UnregisterEvent()
    {
        base.UnregisterEvent();
        SetLock(false);
    }

    public override void OnPerform(int index, Vector2 pos)
    {
        var rewards = RewardController.instance!;
        Store(record => record.luckyGodBlessingData = index == Right
            ? rewards.GetCardRewardsByCardRarity(Offered, [CardRarity.Epic, CardRarity.Legendary])
            : rewards.GetCardRewardsByCardCondition(Offered, static card => CardInHandData.IsCursedCard(new CardInHandData(card.id))));
        GoOn(index == Right ? Win : "Lose");
    }

    public void OnTryToOpen() => FlashNoti.OnShow("cannot_use_at_this_time");

    public bool IsSkipable() => Saved.currentDialogue == Win;

    public void OnSelected() => End();

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        int count = CurseCount;
        List<int> others = [.. Enumerable.Range(count - Spread, 2 * Spread + 1).Where(number => number >= 0 && number != count)];
        record.arrayEventData = [count, .. others.GetRandomElements(Offered - 1)];
        record.arrayEventData.Shuffle();
    }

    protected override void GoOn(string place)
    {
        SetLock(place == Opening || place == Question);
        if (place == Question) Ask();
        else Say(place, place == Opening ? Ask : () => Ui.ShowCardReward(Saved.luckyGodBlessingData.ConvertAll(card => new CardInHandData(card)), this));
    }

    void Ask()
    {
        int count = CurseCount;
        CustomEventDialogueProvider question = new(Dialogue(Question), null, isSavedData: true);
        question.SetChoices([.. Saved.arrayEventData.Select(number => new RawStringChoice($"{number}", number == count ? Right : Wrong))]);
        RegisterEvent();
        DialogueEventBroadcaster.ShowDialogue(question);
    }

    void SetLock(bool isLocked)
    {
        if (isLocked || _isLocking) Ui.LockDeck(isLocked ? this : null);
        _isLocking = isLocked;
    }
}
