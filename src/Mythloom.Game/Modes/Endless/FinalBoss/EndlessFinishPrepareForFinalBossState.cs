namespace Mythloom.Game.Modes;

/// <summary>Only entered when a run is resumed after the choice at the last campfire.</summary>
public sealed class EndlessFinishPrepareForFinalBossState : EndlessState
{
    public override void OnEnter() => parent.GoFightFinalBoss();
}
