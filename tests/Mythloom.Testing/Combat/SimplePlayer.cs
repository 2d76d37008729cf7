using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Combat;

/// <summary>
/// Plays every card it can, the most expensive first; but Block first while the monster's next attack exceeds it. Never exchanges its Health for less Block.
/// </summary>
public static class SimplePlayer
{
    const int MostTurns = 100, MostCards = 60, EnoughBlock = 10;

    /// <summary>Fights the current battle to its end. Returns whether it was won.</summary>
    public static bool Finish(this Arena arena)
    {
        for (int turn = 0; arena.IsWon is null; turn++)
        {
            if (turn == MostTurns) throw new TimeoutException("Nobody wins.");
            arena.PlayWell();
            arena.EndTurn();
        }
        return arena.IsWon.Value;
    }

    /// <summary>Plays until nothing more can be played in this turn.</summary>
    public static void PlayWell(this Arena arena)
    {
        for (int cards = 0; cards < MostCards && arena.IsWon is null; cards++)
        {
            int best = Choose(arena.Hero, arena.Monster);
            if (best < 0 || !arena.Play(best)) return;
        }
    }

    /// <summary>The index of the card to play now, or -1.</summary>
    public static int Choose(PlayerUnit hero, EnemyUnit monster)
    {
        bool isThreatened = hero.armorManager.CurrentBlock < EnoughBlock
            && monster.CurrentCardBehaviorData.Exists(static card => card.CardType.Contains(CardType.Attack));
        int best = -1;
        float worth = float.MinValue;
        for (int i = 0; i < hero.CardNumber; i++)
        {
            var card = hero.drawManager.HandAt(i)!;
            float value = card.Cost + (isThreatened && card.CardType.Contains(CardType.Defense) ? EnoughBlock : 0);
            if (value <= worth || !HandRules.IsHasEnoughMana(card) || !HandRules.IsAllowToPlay(hero, card)) continue;
            if (hero.armorManager.CurrentBlock >= hero.unitHealthManager.CurrentHP || !card.record!.executerData.Exists(ExchangesHealth))
                (best, worth) = (i, value);
        }
        return best;
    }

    static bool ExchangesHealth(ExecuterTargetData step) =>
        ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id)?.executerType == ExecuterType.SwapHPWithBlock;
}
