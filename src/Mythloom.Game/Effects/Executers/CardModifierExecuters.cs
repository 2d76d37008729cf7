using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    protected DeckIndex Pile(int index) => (DeckIndex)Whole(index);

    protected CardType Type(int index) => (CardType)Whole(index);
}

/// <summary>Parameters: modifier, stacks.</summary>
public sealed class AddGlobalCardModifierExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.AddGlobalCardModifier(Whole(0), UtilitiesFunction.IntValue(Number(1) * strengthMul));
}

/// <summary>Parameters: pile, card type, modifier, stacks.</summary>
public sealed class AddModifierToAllCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.drawManager.OnAddModifierToAllCard(Pile(0), Type(1), Whole(2), Whole(3), (int)strengthMul);
}

/// <summary>Parameters: pile, card type, modifier, stacks, number of cards.</summary>
public sealed class AddModifierToRandomCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        targetEntity.drawManager.OnAddModifierToRandomCard(Pile(0), Type(1), Whole(2), Whole(3), Whole(4), (int)strengthMul);
}

/// <summary>Same parameters. A higher strength puts more stacks on the same cards instead of choosing cards again.</summary>
public sealed class AddModifierToRandomCardMultipleStackExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if ((int)strengthMul is not 0 and int times)
            ownerEntity.drawManager.OnAddModifierToRandomCard(Pile(0), Type(1), Whole(2), Whole(3) * times, Whole(4), 1);
    }
}

/// <summary>Parameters: modifier, stacks, comparison (0 equal, -1 below, otherwise above), the mana cost to compare with.</summary>
public sealed class AddModifierToHandWithCostConditionExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int compared = Whole(3);
        Func<int, bool> condition = Number(2) switch
        {
            0 => cost => cost == compared,
            -1 => cost => cost < compared,
            _ => cost => cost > compared,
        };
        ownerEntity.drawManager.OnAddModifierToHandWithCostCondition(Whole(0), Whole(1), (int)strengthMul, condition);
    }
}

/// <summary>Parameters: 0 for the first card in hand (otherwise the last), modifier, stacks.</summary>
public sealed class AddModifierToCardAtEdgeExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var cards = ownerEntity.drawManager;
        int index = Number(0) == 0 ? 0 : cards.CardNumber - 1;
        if (cards.CardNumber == 0 || cards.HandAt(index) is not { } card) return;
        cards.OnAddModIntoCards(Whole(1), Whole(2), [card]);
        if (card.IsDirty) ownerEntity.AddHandExecuteJob(HandChange.InteractWithCardBehaviorData(index, card));
    }
}

/// <summary>Parameters: pile, card type, modifier, factor.</summary>
public sealed class MultiplyModStackForAllCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.MultiplyModifierStackForAllCard(Pile(0), Type(1), Whole(2), Number(3) * strengthMul);
}

/// <summary>Parameters: pile, card type, modifier, factor, number of cards.</summary>
public sealed class MultiplyModStackForRandomCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.MultiplyModifierStackForRandomCard(Pile(0), Type(1), Whole(2), Number(3) * strengthMul, Whole(4));
}

/// <summary>Parameters: number of cards, turns.</summary>
public sealed class IncreaseLifeTimeRandomCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.IncreaseLifeTimeRandomCard(Whole(0), Whole(1));
}

/// <summary>Parameters: card number, its pile, its new pile.</summary>
public sealed class SwapDeckIndexExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.OnSwapDeckIndex(Whole(0), Pile(1), Pile(2));
}

public sealed class SwapDrawAndDiscardPileExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.SwapWholePile();
}

public sealed class DuplicatePileExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.drawManager.DuplicatePile(Pile(0));
}

public sealed class ShuffleHandExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.ShuffleHand();
}

/// <summary>Draws a defence card if an attack card was discarded for this one and the pile has any, otherwise an attack card.</summary>
public sealed class SwapCardTypeInDrawPileExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (source?.subSourceData is not [CardBehaviorData given, ..]) return;
        bool isDefense = given.record!.cardType.Contains(CardType.Attack) && ownerEntity.GetCardNumberByCardType(CardType.Defense, DeckIndex.InDrawPipe) > 0;
        ownerEntity.DrawByType(1, isDefense ? CardType.Defense : CardType.Attack);
    }
}
