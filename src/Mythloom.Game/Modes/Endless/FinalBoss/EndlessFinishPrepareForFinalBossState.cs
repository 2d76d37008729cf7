namespace Mythloom.Game.Modes;

/// <summary>Entered only by a run that was left after its choice at the last campfire.</summary>
public sealed class EndlessFinishPrepareForFinalBossState : EndlessState
{
    public override void OnEnter(object[] data) => parent.GoFightFinalBoss();
}
