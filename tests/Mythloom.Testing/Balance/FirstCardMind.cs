using Mythloom.Game.Combat;

namespace Mythloom.Tests.Balance;

/// <summary>Chooses roads and rewards like a <see cref="SensibleMind"/>, but always plays the first card of the hand that can be played.</summary>
public sealed class FirstCardMind : SensibleMind
{
    public override int ChooseFromHand()
    {
        var hero = CombatController.instance.playerUnit;
        return hero.GetHand()!.FindIndex(card => HandRules.IsHasEnoughMana(card) && HandRules.IsAllowToPlay(hero, card));
    }
}
