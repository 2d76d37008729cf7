using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A card that was played, and the play with what the player gave and rolled for it.</summary>
public readonly struct CardExecutePassiveData(CardBehavior play)
{
    public readonly CardBehaviorData _data = play.data;
    public readonly CardBehavior _play = play;
}
