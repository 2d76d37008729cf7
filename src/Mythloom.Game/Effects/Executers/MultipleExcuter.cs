using Mythloom.Game.Combat;

namespace Mythloom.Game.Effects;

/// <summary>An executer that queues one job for each time it is to be run, instead of one job of that strength.</summary>
public class MultipleExcuter : Executer
{
    public MultipleExcuter()
    {
    }

    public MultipleExcuter(IUnit ownerEntity, IUnit targetEntity) : base(ownerEntity, targetEntity)
    {
    }
}
