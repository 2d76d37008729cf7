using Mythloom.Game.Combat;

namespace Mythloom.Tests.Balance;

/// <summary>Plays well, but only a few cards a turn: long battles make both sides weaker, and a score must not reward waiting for that.</summary>
public sealed class SlowMind : SensibleMind
{
    const int CardsInTurn = 2;

    int _turn, _playedBefore;

    public override bool TryUseSkill() => Fighter.TryUseSkill();

    public override int ChooseFromHand()
    {
        var battle = CombatController.instance;
        int played = battle.playerUnit.NumberOfCardsPlayedInBattle;
        if (battle.CurrentTurn != _turn) (_turn, _playedBefore) = (battle.CurrentTurn, played);
        return played - _playedBefore < CardsInTurn ? base.ChooseFromHand() : -1;
    }
}
