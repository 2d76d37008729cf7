using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Copies one card of the deck, once or three times. The record's die holds the number of copies.</summary>
public sealed class MirrorOfEchoesEvent : Encounter, ICardPreviewSelectedDelegate
{
    const int OneCopy = 1, ThreeCopies = 2;

    public override StageEventType Type => StageEventType.MirrorOfEchoes;

    static bool IsPicking => !IsRunOver && Saved.currentDialogue == KEY_SKIP_DIALOGUE;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index is not (OneCopy or ThreeCopies))
        {
            DialogueEventBroadcaster.ForceEndDialogue();
            return;
        }
        Store(record => record.rollingValue = index == OneCopy ? 1 : 3);
        CloseDialogueAndGoOn(KEY_SKIP_DIALOGUE);
    }

    public void OnSelect(CardInHandData card) => Ui.ConfirmCard(card, InThisRun(() => Copy(card)));

    protected override void GoOn(string place)
    {
        if (DataAdventureAPI.Deck().Count == 0) Say("Empty");
        else if (place == KEY_SKIP_DIALOGUE) Ui.ShowDeck(this, InThisRun(OnHideCardPopup));
        else Say(place);
    }

    void OnHideCardPopup()
    {
        if (IsPicking) GoOn(Opening);
    }

    void Copy(CardInHandData card)
    {
        if (!IsPicking) return;
        var copies = Enumerable.Range(0, Saved.rollingValue).Select(_ => card.Clone()).ToList();
        foreach (var copy in copies) copy.isMirrored = true;
        ForgetProgress();
        Ui.HideDeck();
        QuestnAchievementController.instance.AddNonDC(TaskType.CopyCardUsingMirrorOfEchoes, copies.Count);
        WorldActionSteps.AddCards(copies, InThisRun(End));
    }
}
