using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>What the player may do with the cards in hand. The hand on the screen and the one that nobody sees ask the same.</summary>
public static class HandRules
{
    /// <summary>Gems can make any card free and let it draw, so no choice of cards rules out a loop. Turns without one stay far below this.</summary>
    public const int MostCardsInTurn = 30;

    /// <summary>
    /// How often copies of the same card may be free within a turn. Free cards that draw others would otherwise follow each other until the enemy has fallen.
    /// </summary>
    public const int FreePlays = 2;

    public static bool IsTurnFull(PlayerUnit unit) => unit.CardPlayedInTurn >= MostCardsInTurn;

    /// <summary>The lowest price of the card in Mana after earlier copies this turn. Cards made in battle, and puzzles, have none.</summary>
    public static int LeastCost(IUnit unit, CardBehaviorData card)
    {
        if (unit.self != TargetType.Self || unit.CardPlayedInTurn < FreePlays || card.record!.isSubCard) return 0;
        if (GameManager.CurrentGameMode == GameMode.Challenge || CombatController.instance.FixCombatListener is not null) return 0;
        float played = unit.GetCounter(CounterType.Turn, UnitCounterType.CardPlayed, CardBehaviorModifier.PlayedKey(card.id));
        return Math.Max(0, (int)played - FreePlays + 1);
    }

    public static bool IsHasEnoughMana(CardBehaviorData card) => card.GetOwnerEnergy() >= card.GetCost();

    /// <summary>Whether the card may be played at all, whatever it costs.</summary>
    public static bool IsAllowToPlay(PlayerUnit unit, CardBehaviorData card) =>
        !IsTurnFull(unit) && unit.IsPlayable(card) && !card.CardEffects.Contains(CardEffect.Unplayerable)
        && (!card.record!.cardEffects.Contains(CardEffect.Foretell) || unit.drawManager.IsHaveAnyCardLeft());

    /// <summary>Whether a card may join those that the player has picked for something.</summary>
    /// <param name="message">The reason for a refusal; null when the screen shows it already.</param>
    public static bool IsAllowToPush(PlayerUnit unit, DiscardParam param, IReadOnlyList<ICardContainer> picked, CardBehaviorData card, out string? message)
    {
        message = null;
        switch (param.type)
        {
            case ModifyHandType.NormalDiscard or ModifyHandType.UniqueDiscard when card.CardEffects.Contains(CardEffect.CantBeDiscarded):
            case ModifyHandType.SelectCardThenReturn or ModifyHandType.Reveal:
                return false;
            case ModifyHandType.SwapCardTypeInDrawPile:
                return picked.Count == 0 && IsAllowToSwap(unit, card, out message);
            case ModifyHandType.SelectGeneratedCardToTransform:
                if (card.isOriginal) message = "need_to_be_generated_card";
                return !card.isOriginal;
            case ModifyHandType.UniqueDiscard when IsUsedUp(picked, card):
                return false;
            default:
                return !IsFull(param, picked.Count);
        }
    }

    /// <summary>Whether the player may confirm: exactly so many cards, or with a maximum below 1 any number up to its amount, but one at least.</summary>
    public static bool IsEnough(DiscardParam param, int count) => count == param.max || (count > 0 && param.max < 1);

    static bool IsFull(DiscardParam param, int count) => param.max >= 1 ? count >= param.max : param.max <= -2 && count >= -param.max;

    static bool IsUsedUp(IReadOnlyList<ICardContainer> picked, CardBehaviorData card) => picked.Any(other => other.cardData.id.x == card.id.x)
        || (DataAPIController.GetRefData<List<int>?>(DataPath.LIST_CARD_DISCARDED_IN_ROUND)?.Contains(card.id.x) ?? false);

    static bool IsAllowToSwap(PlayerUnit unit, CardBehaviorData card, out string? message)
    {
        message = null;
        var types = (ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(card.id.x, 0)) ?? card.record!).cardType;
        bool isAttack = types.Contains(CardType.Attack), isDefense = types.Contains(CardType.Defense);
        if (!isAttack && !isDefense) return false;
        if (isAttack && unit.GetCardNumberByCardType(CardType.Defense, DeckIndex.InDrawPipe) > 0) return true;
        if (isDefense && unit.GetCardNumberByCardType(CardType.Attack, DeckIndex.InDrawPipe) > 0) return true;
        message = isDefense ? "dont_have_attack_card" : "dont_have_defense_card";
        return false;
    }
}
