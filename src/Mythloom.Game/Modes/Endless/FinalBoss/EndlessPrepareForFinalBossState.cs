using System.Numerics;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The last campfire: the hero rests, or sets a gem into a card.</summary>
public sealed class EndlessPrepareForFinalBossState : EndlessState, ICardModifyGemManager
{
    const int Rest = 0;

    public ICostUIDriven Cost => CurrencyCost.Free;

    public override void OnEnter()
    {
        Ui.UnlockStageEventView(null, Uncovering);
        Ui.HideEndlessMap();
        OnReturn();
    }

    public void OnPerform(int index, Vector2 position)
    {
        if (index != Rest)
        {
            CampfireEvent.OfferGems(this);
            return;
        }
        CampfireEvent.Heal();
        parent.OnFinishPreparingForEndlessBoss();
    }

    public bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
    {
        GemService.SetOwnedGem(gemId, card);
        parent.OnFinishPreparingForEndlessBoss();
        status = CardModifyGemStatus.Success;
        return false;
    }

    public void OnReturn() => Say(FixDialogueLoader.instance.CampfireDialogue);

    public void OnAutoReturn() => Say(FixDialogueLoader.instance.FinishCampfireAttachGem);

    public override void Dispose(bool isAutoDisposed)
    {
        DialogueEventBroadcaster.PerformAction -= OnPerform;
        base.Dispose(isAutoDisposed);
    }

    void Say(DialogueDataSO? dialogue)
    {
        if (parent.IsOver) return;

        DialogueEventBroadcaster.PerformAction += OnPerform;
        EventDialogueProvider.ShowProviderNonSave(dialogue, parent.InThisRun(OnEndDialogue));
    }

    void OnEndDialogue()
    {
        DialogueEventBroadcaster.PerformAction -= OnPerform;
        parent.GoFightFinalBoss();
    }
}
