namespace Mythloom.Game.Config;

/// <summary>When an effect loses its stacks or ends. "Its" phases are those of the unit that carries it.</summary>
public enum StatModLifeTimeType
{
    None = 0,
    UseTime = 1,
    EndPhase = 2,
    ItsEndPhase = 3,
    EnemmyEndPhase = 4,
    AutoRemove = 5,
    ItsStartPhase = 6,
    StartPhase = 7,
}
