using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>The most cards a hand holds.</summary>
    protected const int HandLimit = 12;

    protected int RoomInHand => HandLimit - ownerEntity.drawManager.CardNumber;

    /// <summary>Draws only while nothing forbids it.</summary>
    protected void Draw(Action draw) => ownerEntity.TryDrawFromPool(draw, null);

    /// <summary>Makes a new card.</summary>
    protected static void AddNew(IUnit unit, Int2 id) => unit.AddCardById(id, false, null);

    /// <summary>New cards for the player to pick from, one for each number from the index on.</summary>
    protected List<CardBehaviorData> Pool(int index)
    {
        List<CardBehaviorData> pool = [];
        for (int i = index; i < Params.Count; i++) pool.Add(new(new Int2(Whole(i), 0), ownerEntity, DeckIndex.InDrawPipe));
        foreach (var card in pool) card.Refresh();
        return pool;
    }
}

/// <summary>Number of cards.</summary>
public sealed class DrawExecuterType : Executer
{
    public override float GetValueStrength() => Number(0) * strengthMul;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() => ownerEntity.OnDraw((int)GetValueStrength(), null));
}

/// <summary>Card, how many.</summary>
public sealed class DrawCardByIdExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int count = Math.Max((int)(strengthMul * Whole(2, 1)), 1);
        for (int i = 0; i < count; i++) AddNew(ownerEntity, Card(0));
    }
}

/// <summary>Card, how many.</summary>
public sealed class AddCardToDrawPoolExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        targetEntity.AddCardToDrawPile(Card(0), (int)(strengthMul * Whole(2, 1)), position, null);
}

/// <summary>The size that the hand is filled up to.</summary>
public sealed class DrawUntilExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() =>
    {
        int missing = (int)(Number(0) * strengthMul) - ownerEntity.drawManager.CardNumber;
        if (missing > 0) ownerEntity.OnDraw(missing, null);
    });
}

/// <summary>Card type, how many.</summary>
public sealed class AddRandomCardByCardType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.drawManager.OnRandomAddByCardType((int)(Number(1) * strengthMul), Type(0));
}

/// <summary>Card type.</summary>
public sealed class FillHandByCardType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        ownerEntity.OnRandomAddCardByCondition(RoomInHand, card => card.cardType.Contains(type), null);
    }
}

/// <summary>How many, card type.</summary>
public sealed class DrawThenDiscardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() =>
    {
        if (Params.Count >= 2) ownerEntity.DrawThenDiscard(Whole(0), Type(1));
    });
}

/// <summary>Above 0 for cards that cost at least, otherwise at most so much mana; the cost; how many.</summary>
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

/// <summary>Draws cards that pass a test, as long as there are any.</summary>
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

/// <summary>Above 0 for cards that cost at least, otherwise at most so much mana; the cost; how many.</summary>
public sealed class DrawCardByCostConditionExecuterType : DrawCardConditionExecuterType
{
    protected override bool IsAllowToDraw(CardBehaviorData data) =>
        data.CostType == CardCostType.Mana && (Number(0) > 0 ? data.Cost >= Number(1) : data.Cost <= Number(1));
}

/// <summary>Keyword, how many.</summary>
public sealed class DrawCardWithoutCardEffectExecuterType : DrawCardConditionExecuterType
{
    protected override int DrawTime() => Whole(1);

    protected override bool IsAllowToDraw(CardBehaviorData data) => !data.CardEffects.Contains((CardEffect)Whole(0));
}

/// <summary>Card type, how many.</summary>
public sealed class DrawRandomCardByCardTypeExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Draw(() => ownerEntity.DrawByType((int)strengthMul * Whole(1), Type(0)));
}

/// <summary>How many cards the player may look at and pick from.</summary>
public sealed class LookThenDrawExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int count = UtilitiesFunction.IntValue(strengthMul * Number(0));
        if (count > 0) ownerEntity.drawManager.LookThenDraw(count);
    }
}

/// <summary>Card type, how many.</summary>
public sealed class AddRandomCardToDrawPipeByCardTypeExecuter : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        ownerEntity.OnAddRandomCardToDrawPipe((int)(Number(1) * strengthMul), card => card.cardType.Contains(type));
    }
}

/// <summary>Card type, how many. A card never casts itself.</summary>
public sealed class CastRandomCardByCardType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = Type(0);
        int played = (source as CardBehavior)?.IDx ?? -1;
        ownerEntity.drawManager.DrawThenExecute((int)(Number(1) * strengthMul), card => card.cardType.Contains(type) && card.id.x != played);
    }
}

/// <summary>Card type, the most cards.</summary>
public sealed class DrawAndExecuteUntilCardTypeNotMatchExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        Draw(() => ownerEntity.drawManager.DrawAndExecuteUntil(Whole(1), card => !card.CardType.Contains(Type(0))));
}

/// <summary>How many copies of the picked card, then the cards to pick from.</summary>
public sealed class ChooseCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.LookThenAddMultiple(Whole(0), Pool(1));
}

/// <summary>A number without a meaning, then the cards to pick from.</summary>
public sealed class ChooseCardToActiveExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.ChooseToActive(Pool(1));
}

/// <summary>The card that is left out, how many.</summary>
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

/// <summary>Colour, how many.</summary>
public sealed class AddCardRandomByCardColorExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (owner != TargetType.Self) return;
        for (int i = 0; i < Whole(1) && RoomInHand > 0; i++)
            ownerEntity.drawManager.AddCardByData(ConfigController.ConfigCardData.GetRandomCardByColor(CombatController.instance.combatRNG, Whole(0)));
    }
}

/// <summary>Shows the card that comes next.</summary>
public sealed class RevealTopCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (targetEntity.drawManager.RevealTopCard() is { } card)
            CombatController.instance.ShowSomeCard(new() { type = ModifyHandType.Reveal, callback = PutBack }, [card]);
    }

    static void PutBack(List<ICardContainer> cards)
    {
        cards.Shuffle();
        foreach (var card in cards) card.GoToEmpty();
        CombatController.instance.ForceExecuteDeckJob(new(HandExecutingJobType.AddInitedCardIntoDrawPile, [cards], null), null);
    }
}

/// <summary>How many of the cards that were used up in this battle the player may pick from.</summary>
public sealed class GetBackConsumedCardExecuterType : Executer
{
    /// <summary>A bar, then number and variant in four digits each with a comma between.</summary>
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
