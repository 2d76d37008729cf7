using Mythloom.Game.Combat;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Balance;

/// <summary>Plays every card that can be paid for, in the order of the costs, and thinks of nothing else.</summary>
public sealed class CarelessMind(bool isDearestFirst) : Mind
{
    public override int ChooseFromHand()
    {
        var hero = CombatController.instance.playerUnit;
        var hand = hero.GetHand()!;
        var playable = Enumerable.Range(0, hand.Count).Where(place => HandRules.IsHasEnoughMana(hand[place]) && HandRules.IsAllowToPlay(hero, hand[place]));
        return playable.DefaultIfEmpty(-1).MaxBy(place => place < 0 ? 0 : isDearestFirst ? hand[place].Cost : -hand[place].Cost);
    }
}
