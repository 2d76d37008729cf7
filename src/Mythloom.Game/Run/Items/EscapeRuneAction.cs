using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Offers a retreat from an endless run. The rune is used up even if the player stays.</summary>
sealed class EscapeRuneAction : OfferingItemAction
{
    static BaseGameplayMode Mode => BaseGameplayMode.instance!;

    /// <summary>Not while a battle's chest is open: entering the stage again would refill it.</summary>
    public override bool IsAllowToUse() =>
        base.IsAllowToUse() && GameManager.CurrentGameMode == GameMode.Endless && CombatController.instance?.CombatListerner is null;

    protected override ItemOfferData Draw() => new();

    protected override void Show()
    {
        DialogueUIController.instance.ForceCloseUIDialogue();
        DialogueEventBroadcaster.Clear();
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, Mode.InThisRun(() =>
        {
            DialogueEventBroadcaster.PerformAction += OnPerform;
            EventDialogueProvider.ShowProviderNonSave(FixDialogueLoader.instance.RetreatDialogue, Mode.InThisRun(Stay));
        }));
    }

    static void Stay()
    {
        ForgetOffer();
        DialogueEventBroadcaster.PerformAction -= OnPerform;
        Mode.OnRefreshState();
    }

    static void OnPerform(int index, Vector2 position)
    {
        ForgetOffer();
        DialogueEventBroadcaster.PerformAction -= OnPerform;
        QuestnAchievementController.instance.Register(KeyEvent.LoopRewards, KeyEventFlags.GetCount(KeyEvent.LoopRewards));
        KeyEventFlags.SetCount(KeyEvent.LoopRewards, 0);
        Mode.OnRetreat();
    }
}
