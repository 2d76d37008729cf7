using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    protected int RoomInHand => PlayerDeckDataManager.MAX_CARD_IN_HAND - ownerEntity.drawManager.CardNumber;

    /// <summary>Runs the draw unless drawing is forbidden.</summary>
    protected void Draw(Action draw) => ownerEntity.TryDrawFromPool(draw, null);

    /// <summary>Adds a new card to the hand.</summary>
    protected static void AddNew(IUnit unit, Int2 id) => unit.AddCardById(id, false, null);

    /// <summary>New cards for the player to pick from, one for each parameter from <paramref name="index"/> on.</summary>
    protected List<CardBehaviorData> Pool(int index)
    {
        List<CardBehaviorData> pool = [];
        for (int i = index; i < Params.Count; i++) pool.Add(new(new Int2(Whole(i), 0), ownerEntity, DeckIndex.InDrawPipe));
        foreach (var card in pool) card.Refresh();
        return pool;
    }
}

/// <summary>Parameter: number of cards.</summary>
public sealed class DrawExecuterType : Executer
{
    public override float GetValueStrength() => Number(0) * strengthMul;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() => ownerEntity.OnDraw((int)GetValueStrength(), null));
}

/// <summary>Parameters: card number, variant, how many.</summary>
public sealed class DrawCardByIdExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int count = Math.Max((int)(strengthMul * Whole(2, 1)), 1);
        for (int i = 0; i < count; i++) AddNew(ownerEntity, Card(0));
    }
}

/// <summary>Parameters: card number, variant, how many.</summary>
public sealed class AddCardToDrawPoolExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        targetEntity.AddCardToDrawPile(Card(0), (int)(strengthMul * Whole(2, 1)), position, null);
}

/// <summary>Parameter: the number of cards in hand to draw up to.</summary>
public sealed class DrawUntilExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() =>
    {
        int missing = (int)(Number(0) * strengthMul) - ownerEntity.drawManager.CardNumber;
        if (missing > 0) ownerEntity.OnDraw(missing, null);
    });
}

/// <summary>Parameters: card type, how many.</summary>
public sealed class AddRandomCardByCardType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.drawManager.OnRandomAddByCardType((int)(Number(1) * strengthMul), Type(0));
}

/// <summary>Parameter: card type.</summary>
public sealed class FillHandByCardType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        ownerEntity.OnRandomAddCardByCondition(RoomInHand, card => card.cardType.Contains(type), null);
    }
}

/// <summary>Parameters: how many, card type.</summary>
public sealed class DrawThenDiscardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() =>
    {
        if (Params.Count >= 2) ownerEntity.DrawThenDiscard(Whole(0), Type(1));
    });
}

/// <summary>Parameters: above 0 for cards that cost at least (otherwise at most) this much, the mana cost, how many.</summary>
public sealed class AddCardByCostConditionExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        bool isAtLeast = Number(0) > 0;
        float cost = Number(1);
        ownerEntity.OnRandomAddCardByCondition(Math.Min((int)(Number(2) * strengthMul), RoomInHand),
            card => card.costType == CardCostType.Mana && (isAtLeast ? card.cost >= cost : card.cost <= cost), null);
    }
}

/// <summary>Draws cards that meet a condition, as long as there are any.</summary>
public class DrawCardConditionExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float count = Math.Min(strengthMul * DrawTime(), RoomInHand);
        Draw(() =>
        {
            for (int i = 0; i < count; i++) ownerEntity.DrawByCondition(IsAllowToDraw);
        });
    }

    protected virtual int DrawTime() => Whole(2);

    protected virtual bool IsAllowToDraw(CardBehaviorData data) => true;
}

/// <summary>Parameters: above 0 for cards that cost at least (otherwise at most) this much, the mana cost, how many.</summary>
public sealed class DrawCardByCostConditionExecuterType : DrawCardConditionExecuterType
{
    protected override bool IsAllowToDraw(CardBehaviorData data) =>
        data.CostType == CardCostType.Mana && (Number(0) > 0 ? data.Cost >= Number(1) : data.Cost <= Number(1));
}

/// <summary>Parameters: the keyword that the cards must not have, how many.</summary>
public sealed class DrawCardWithoutCardEffectExecuterType : DrawCardConditionExecuterType
{
    protected override int DrawTime() => Whole(1);

    protected override bool IsAllowToDraw(CardBehaviorData data) => !data.CardEffects.Contains((CardEffect)Whole(0));
}

/// <summary>Parameters: card type, how many.</summary>
public sealed class DrawRandomCardByCardTypeExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() => ownerEntity.DrawByType((int)strengthMul * Whole(1), Type(0)));
}

/// <summary>Parameter: how many cards the player is shown to pick from.</summary>
public sealed class LookThenDrawExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int count = UtilitiesFunction.IntValue(strengthMul * Number(0));
        if (count > 0) ownerEntity.drawManager.LookThenDraw(count);
    }
}

/// <summary>Parameters: card type, how many.</summary>
public sealed class AddRandomCardToDrawPipeByCardTypeExecuter : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        ownerEntity.OnAddRandomCardToDrawPipe((int)(Number(1) * strengthMul), card => card.cardType.Contains(type));
    }
}

/// <summary>Parameters: card type, how many. The card itself is excluded.</summary>
public sealed class CastRandomCardByCardType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        int played = (source as CardBehavior)?.IDx ?? -1;
        ownerEntity.drawManager.DrawThenExecute((int)(Number(1) * strengthMul), card => card.cardType.Contains(type) && card.id.x != played);
    }
}

/// <summary>Plays cards from the pile until one is of another type. Parameters: card type, the maximum number of cards.</summary>
public sealed class DrawAndExecuteUntilCardTypeNotMatchExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        Draw(() => ownerEntity.drawManager.DrawAndExecuteUntil(Whole(1), card => !card.CardType.Contains(Type(0))));
}

/// <summary>Parameters: copies of the picked card, then the cards to pick from.</summary>
public sealed class ChooseCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.LookThenAddMultiple(Whole(0), Pool(1));
}

/// <summary>Parameters: one that is not used, then the cards to pick from.</summary>
public sealed class ChooseCardToActiveExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.ChooseToActive(Pool(1));
}

/// <summary>Parameters: the card that is not drawn, how many.</summary>
public sealed class DrawCardThatNotIdExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        Draw(() => ownerEntity.drawManager.OnBlindDrawButNotWithId(Whole(1) * (int)strengthMul, Whole(0)));
}

public sealed class DrawHighestCardCostExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() =>
    {
        var id = ownerEntity.drawManager.GetHighestCostCardInDrawPile();
        if (id != Int2.Zero) ownerEntity.AddCardById(id, true, null);
    });
}

/// <summary>Parameters: colour, how many.</summary>
public sealed class AddCardRandomByCardColorExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (owner != TargetType.Self) return;
        for (int i = 0; i < Whole(1) && RoomInHand > 0; i++)
            ownerEntity.drawManager.AddCardByData(ConfigController.ConfigCardData.GetRandomCardByColor(CombatController.instance.combatRNG, Whole(0)));
    }
}

/// <summary>Shows the next card of the draw pile.</summary>
public sealed class RevealTopCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (targetEntity.drawManager.ShowTopCard() is { } card)
            CombatController.instance.ShowSomeCard(new() { type = ModifyHandType.Reveal, callback = PutBack }, [card]);
    }

    static void PutBack(List<ICardContainer> cards)
    {
        cards.Shuffle();
        foreach (var card in cards) card.GoToEmpty();
        CombatController.instance.ForceExecuteDeckJob(HandChange.AddInitedCardIntoDrawPile(cards), null);
    }
}

/// <summary>Parameter: how many of the cards consumed in this battle the player may pick from.</summary>
public sealed class GetBackConsumedCardExecuterType : Executer
{
    /// <summary>Each entry is a separator, then number and variant with four digits each and a comma between.</summary>
    const int EntryLength = 10;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (!ownerEntity.GetFixedCounter(CombatConfig.LAST_COMSUMED_CARD_PLAYED_KEY, CounterType.Combat, out object? value) || value is not string consumed)
            return;
        int total = consumed.Length / EntryLength;
        List<int> picked = [];
        if (Whole(0) >= total) picked.AddRange(Enumerable.Range(0, total));
        while (picked.Count < Math.Min(Whole(0), total))
        {
            int index = CombatController.instance.combatRNG.Next(0, total);
            if (!picked.Contains(index)) picked.Add(index);
        }
        ownerEntity.drawManager.LookThenDraw(picked.ConvertAll(index =>
            new CardBehaviorData(new CardInHandData(consumed.Substring(EntryLength * index + 1, EntryLength - 1)), ownerEntity, DeckIndex.InDrawPipe)));
    }
}
