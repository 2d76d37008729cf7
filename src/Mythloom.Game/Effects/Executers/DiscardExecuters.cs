using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>The "given cards": those the player gave up to play this one. Stops at the first entry that is no card.</summary>
    protected List<CardBehaviorData> SubCards()
    {
        List<CardBehaviorData> cards = [];
        if (source?.subSourceData is not { } given) return cards;
        foreach (var each in given)
        {
            if (each is not CardBehaviorData card) break;
            cards.Add(card);
        }
        return cards;
    }
}

/// <summary>Parameter: a nested step that runs once per discarded card, or 0 for none.</summary>
public sealed class DiscardAllHandExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int discarded = targetEntity.DiscardAllHand();
        if (Number(0) > 0) RunNested(Nested(0, 1), stepData, position, discarded, 1);
    }
}

/// <summary>Parameter: a nested step whose strength is the number of discarded cards, or 0 for none.</summary>
public sealed class DiscardAllHandMulExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int discarded = ownerEntity.DiscardAllHand();
        if (Number(0) > 0) RunNested(Nested(0, 1), stepData, position, 1, discarded);
    }
}

/// <summary>Returns the whole hand to the draw pile and draws as many cards.</summary>
public sealed class GlideExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int moved = ownerEntity.drawManager.MoveAllCardToDrawPile();
        Draw(() => ownerEntity.OnDraw(moved, null));
    }
}

public sealed class GlideByCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int discarded = ownerEntity.DiscardAllHand();
        Draw(() => ownerEntity.OnDraw(discarded, null));
    }
}

public sealed class DiscardRandomExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        for (int i = 0; i < strengthMul * Number(0); i++) targetEntity.DiscardRandom();
    }
}

public sealed class BurnCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.drawManager.BurnCard(Whole(0));
}

/// <summary>Parameters: pile, number of copies, card number.</summary>
public sealed class BurnCardByIDExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.drawManager.BurnCardByID(Pile(0), Whole(1), Whole(2));
}

public sealed class BurnHandThenExecuteExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        ownerEntity.BurnHand();
        RunNested(Nested(0, 1), stepData, position, 1, strengthMul);
    }
}

/// <summary>Parameter: a nested step whose strength is the number of burned cards.</summary>
public sealed class BurnHandThenExecuteByCountExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int burned = ownerEntity.BurnHand();
        if (burned >= 1) RunNested(Nested(0, 1), stepData, position, 1, burned);
    }
}

/// <summary>Multiplies the strength of the card's later steps by the number of colours in hand.</summary>
public sealed class BurnHandThenExecuteByColorCountExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (source is not null) source.StrengthMul *= ownerEntity.GetColorInHand();
        ownerEntity.BurnHand();
    }
}

/// <summary>Parameters: card type, above 0 if a given card must have it (otherwise none may), the nested step.</summary>
public sealed class BurnCardThenCheckCardTypeExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        if (SubCards() is { Count: > 0 } given && given.Exists(card => card.CardType.Contains(type)) != Number(1) > 0) return;
        RunNested(Nested(2, 3), stepData, position, 1, strengthMul);
    }
}

/// <summary>Parameters: number of the card to discard, number of the card that replaces each.</summary>
public sealed class DiscardByIdThenAddCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int discarded = targetEntity.drawManager.DiscardByID(Whole(0), PlayerDeckDataManager.MAX_CARD_IN_HAND);
        targetEntity.drawManager.AddCardByData(new Int2(Whole(1), 0), discarded);
    }
}

/// <summary>Replaces every card in hand with a new copy, without modifiers.</summary>
public sealed class RemoveHandThenCopyExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        foreach (var card in ownerEntity.drawManager.RemoveHand() ?? []) AddNew(ownerEntity, card.id);
    }
}

public sealed class ActiveAllCardInHandExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.ExecuteCardByEffect(CardEffect.All, null);
}

public sealed class ActiveHighestCardCostExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int index = ownerEntity.drawManager.GetHighestCostCardInHand().Index;
        if (index >= 0) ownerEntity.ExecuteCardByIndex(index);
    }
}

/// <summary>Gives back the mana cost of the given cards, up to a limit.</summary>
public sealed class ConsumeSubSourceCostExecuterType : Executer
{
    const int MostMana = 10;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (source?.subSourceData is not { } given) return;
        int mana = 0;
        foreach (var card in given)
        {
            if (card.Cost > 0) mana += card.RawCost;
        }
        targetEntity.OnAddMana(Math.Min(mana, MostMana), stepData);
    }
}

/// <summary>Parameters: 1 for no pile, 2 for the discard pile (otherwise the draw pile), copies of each given card.</summary>
public sealed class AddConsumedCardIntoPileExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (Whole(0) == 1 || SubCards() is not { Count: > 0 } given) return;
        if (Whole(0) == 2) targetEntity.drawManager.AddCardToDiscardPile([.. given], Whole(1));
        else targetEntity.drawManager.AddCardToDrawPile([.. given], Whole(1));
    }
}

/// <summary>Adds a new copy of each given card to the hand. Parameter: 1 turns this off.</summary>
public sealed class CreateCopyOfSourceCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (Whole(0) == 1) return;
        foreach (var card in SubCards())
        {
            if (RoomInHand <= 0) return;
            AddNew(targetEntity, card.id);
        }
    }
}

/// <summary>Parameter: a nested step whose strength is the number of given cards.</summary>
public sealed class UsingSubSourceCountAsStrengthMulExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int given = source?.subSourceData?.Count ?? 0;
        if (given > 0) RunNested(Nested(0, 1), stepData, position, 1, given);
    }
}

/// <summary>Parameters: below 0 if cards in hand weaken the nested step, its base strength, the step.</summary>
public sealed class UsingHandCountAsCouterExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int cards = ownerEntity.drawManager.CardNumber;
        float strength = Number(1) + (Number(0) >= 0 ? cards : -cards);
        if (strength > 0) RunNested(Nested(2, 3), stepData, position, 1, strength);
    }
}
