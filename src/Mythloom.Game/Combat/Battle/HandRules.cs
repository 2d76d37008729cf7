using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The rules for playing and selecting cards, shared by the hand on the screen and the one of battles without a screen.</summary>
public static class HandRules
{
    /// <summary>
    /// Gems can make any card free and let it draw others, so endless turns cannot be ruled out by the choice of cards. Normal turns stay far below this limit.
    /// </summary>
    public const int MostCardsInTurn = 30;

    /// <summary>
    /// How often copies of the same card can be free within a turn. Otherwise free cards that draw others could be played until the enemy is defeated.
    /// </summary>
    public const int FreePlays = 2;

    /// <summary>
    /// After so many cards in a turn every further one has a minimum cost, which rises with each. Hands of different free cards could otherwise defeat a
    /// boss before his first turn.
    /// </summary>
    const int PlaysOfALongTurn = 8;

    public static bool IsTurnFull(PlayerUnit unit) => unit.CardPlayedInTurn >= MostCardsInTurn;

    /// <summary>Whether so many cards were played this turn that every further one has a minimum cost.</summary>
    public static bool IsTurnLong(IUnit unit) => unit.CardPlayedInTurn >= PlaysOfALongTurn;

    /// <summary>
    /// The minimum mana cost of the card after those played this turn, and the rule that sets it. Cards created in battle and cards of puzzles have none.
    /// </summary>
    /// <param name="isFree">Whether the card costs nothing by itself.</param>
    public static (int Mana, MinimumCost Rule) LeastCost(IUnit unit, CardBehaviorData card, bool isFree)
    {
        if (unit.self != TargetType.Self || unit.CardPlayedInTurn < FreePlays || card.record!.isSubCard) return default;
        var battle = CombatController.instance;
        if (GameManager.CurrentGameMode == GameMode.Challenge || battle.FixCombatListener is not null) return default;
        // A turn's cards are drawn before those of the last turn are forgotten.
        if (battle.IsIn(PhaseType.StartPhase)) return default;
        int copies = isFree ? (int)unit.GetCounter(CounterType.Turn, UnitCounterType.CardPlayedForFree, CardBehaviorModifier.PlayedKey(card.id)) : 0;
        int ofCopies = copies - FreePlays + 1, ofLongTurn = unit.CardPlayedInTurn - PlaysOfALongTurn + 1;
        return Math.Max(ofCopies, ofLongTurn) <= 0 ? default
            : ofCopies >= ofLongTurn ? (ofCopies, MinimumCost.FreeCopies)
            : (ofLongTurn, MinimumCost.LongTurn);
    }

    public static bool IsHasEnoughMana(CardBehaviorData card) => card.GetOwnerEnergy() >= card.GetCost();

    /// <summary>Whether the card can be played at all, regardless of its cost.</summary>
    public static bool IsAllowToPlay(PlayerUnit unit, CardBehaviorData card) =>
        !IsTurnFull(unit) && unit.IsPlayable(card) && !card.CardEffects.Contains(CardEffect.Unplayerable) && LackOfCards(unit, card) is null
        && (!card.record!.cardEffects.Contains(CardEffect.Foretell) || unit.drawManager.IsHaveAnyCardLeft());

    /// <summary>Null if the rest of the hand has the cards that must be selected to play this one; otherwise the key of the notice.</summary>
    public static string? LackOfCards(PlayerUnit unit, CardBehaviorData card) =>
        LackOfCards(unit, card.record!.requiredDiscardTime, card.record.modifyHandType, card);

    /// <summary>The same for a number of cards. What is missing can also be one in the draw pile.</summary>
    /// <param name="played">The card that asks for them; null for a skill.</param>
    public static string? LackOfCards(PlayerUnit unit, int count, ModifyHandType type, CardBehaviorData? played = null)
    {
        if (count == 0) return null;
        string lack = "hand_too_small";
        DiscardParam param = new() { max = count, type = type };
        List<ICardContainer> picked = [];
        foreach (var card in unit.GetHand() ?? [])
        {
            if (ReferenceEquals(card, played)) continue;
            if (IsAllowToPush(unit, param, picked, card, out string? message)) picked.Add(new UnseenCard(card, -1));
            else if (message is not null) lack = message;
        }
        return IsEnough(param, picked.Count) ? null : lack;
    }

    /// <summary>Whether the card can be added to the player's current selection.</summary>
    /// <param name="message">The reason for a refusal; null if the screen already shows it.</param>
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

    /// <summary>
    /// Whether the player can confirm the selection: with exactly the required number of cards or, if that number is below 1, with at least one card.
    /// </summary>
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
