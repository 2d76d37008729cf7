using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;

namespace Mythloom.Game.Events;

/// <summary>The player may end the run here and keep everything gained.</summary>
public sealed class RetreatEvent : Encounter
{
    public override StageEventType Type => StageEventType.Retreat;

    public override void OnPerform(int index, Vector2 pos) => CloseDialogue(() =>
    {
        if (BaseGameplayMode.instance is { CanRetreat: true } mode) IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, mode.OnRetreat);
        else OnEndCallback();
    });
}
