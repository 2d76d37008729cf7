using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>Whether a card is of the colour group that a number of the step names.</summary>
    protected Func<CardBehaviorData, bool> IsOfGroup(int index)
    {
        int group = Whole(index);
        return card => card.id.x / 1000 == group;
    }
}

/// <summary>Colour group; the card that its cards in hand become; the variants to choose from, if not the plain one.</summary>
public sealed class TransformCardFromACatToBCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (owner != TargetType.Self) return;
        ownerEntity.drawManager.TransformAllCard(IsOfGroup(0), () =>
        {
            int variant = Params.Count > 2 ? Whole(CombatController.instance.combatRNG.Next(2, Params.Count)) : 0;
            return ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(Whole(1), variant))!;
        });
    }
}

/// <summary>Colour group, the colour of the cards that its cards in hand become.</summary>
public sealed class TransformCardFromACatToBCatExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (owner != TargetType.Self) return;
        ownerEntity.drawManager.TransformAllCard(IsOfGroup(0),
            () => ConfigController.ConfigCardData.GetRandomCardByColor(CombatController.instance.combatRNG, Whole(1)));
    }
}

/// <summary>The card that becomes, what it becomes.</summary>
public sealed class TransformCardEverywhereType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.TransformAllCard(Whole(0), Whole(1));
}

public sealed class TransformIntoTheOldestCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (ownerEntity.GetOldestCardInHand(source) is { } oldest) ownerEntity.TransformCard(source?.sourceData as CardBehaviorData, oldest);
    }
}

/// <summary>Below 0 for the first card in hand, otherwise the last.</summary>
public sealed class TransformIntoTheEdgeCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (ownerEntity.GetHand() is { Count: > 0 } hand) ownerEntity.TransformCard(source?.sourceData as CardBehaviorData, hand[Number(0) < 0 ? 0 : ^1]);
    }
}

/// <summary>Below 0 for the first card in hand, otherwise the last.</summary>
public sealed class CloningIntoTheEdgeCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.CloningCard(Number(0) < 0 ? 0 : ownerEntity.drawManager.CardNumber - 1);
}

/// <summary>Card type.</summary>
public sealed class CloneCardByTypeExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        foreach (var card in ownerEntity.drawManager.GetCardDataByCardType(Type(0)) ?? []) ownerEntity.TransformCard(null, card.Clone());
    }
}

/// <summary>How many copies of the card that was played last.</summary>
public sealed class CloneLastCardExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (!ownerEntity.GetFixedCounter(CombatConfig.LAST_CARD_PLAYED_KEY, CounterType.Combat, out object? value) || value is not CardInHandData last) return;
        for (int i = 0; i < strengthMul * Number(0); i++)
            ownerEntity.drawManager.AddCardByData(new CardBehaviorData(last.Clone(), ownerEntity, DeckIndex.InDiscardPipe));
    }
}

/// <summary>Gem, number of cards.</summary>
public sealed class AddGemToRandomCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.drawManager.AddGemToRandomCard(Whole(0), (int)(Number(1) * strengthMul));
}

/// <summary>The gems to choose from.</summary>
public sealed class AddRandomGemToRandomCardExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.drawManager.AddGemToRandomCard((int)UtilitiesFunction.GetRandomElementOfList(Params), 1);
}

public sealed class RerollDynamicCostExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.RerollDynamicCost();
}

public sealed class RerollDynamicValuesExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.RerollDynamicValues();
}

public sealed class SetAllDynamicValueAsHighestValueExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.SetAllDynamicValueAsTheirRange(true);
}

public sealed class SetAllDynamicValueAsLowestValueExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.drawManager.SetAllDynamicValueAsTheirRange(false);
}

/// <summary>The card that the given cards become.</summary>
public sealed class TransformSubCardSourceExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        foreach (var card in SubCards()) card.Transform(new Int2(Whole(0), 0));
    }
}

/// <summary>Card type of the cards that the given ones become.</summary>
public sealed class TransformSubCardSourceToCardTypeExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = (CardType)Whole(0, (int)CardType.All);
        if (type == CardType.All || source?.subSourceData is not { } given) return;
        var cards = SubCards();
        if (ownerEntity.drawManager.GetRandomAddByCardType(given.Count, card => card.cardType.Contains(type)) is not { } ids) return;
        for (int i = 0; i < Math.Min(cards.Count, ids.Count); i++) cards[i].Transform(ids[i]);
    }
}

/// <summary>Modifier, stacks on each of the given cards.</summary>
public sealed class AddModToSourceExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        ownerEntity.drawManager.OnAddModIntoCards(Whole(0), (int)(Number(1) * strengthMul), SubCards());
        ownerEntity.UpdateCardMods();
    }
}

/// <summary>Keyword; the modifier of the given cards that have it, and of those that don't. Never both.</summary>
public sealed class AddModToSourceDependOnCardEffectExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        foreach (var card in SubCards())
        {
            bool isWithEffect = card.CardEffects.Contains((CardEffect)Whole(0));
            int removed = Whole(isWithEffect ? 2 : 1);
            while (card.mods.Exists(mod => mod.ID == removed)) card.RemoveMod(removed);
            card.AddMod(Whole(isWithEffect ? 1 : 2), 1);
        }
        ownerEntity.UpdateCardMods();
    }
}

/// <summary>Above 0 for one skill by chance, otherwise all; turns.</summary>
public sealed class ChangeSkillCooldownExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (Number(0) <= 0) ownerEntity.ChangeAllSkillCooldown(Whole(1));
        else if (ownerEntity.GetRandomValidSkillIndex() is >= 0 and int slot) ownerEntity.ChangeSkillCooldown(slot, Whole(1));
    }
}

public sealed class ResetSkillCooldownExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (ownerEntity.GetRandomValidSkillIndex() is >= 0 and int slot) ownerEntity.ResetSkillCooldown(slot);
    }
}

/// <summary>The three skills of the classes, not the hero's own.</summary>
public sealed class ResetAllCooldownExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        for (int slot = 0; slot < 3; slot++) targetEntity.ResetSkillCooldown(slot);
    }
}

/// <summary>The skill that takes the place of the one that was used.</summary>
public sealed class ChangeSourceSkillExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (source is SkillBehaviorData skill) ownerEntity.ChangeSkill(skill.index, Whole(0));
        else Log.Error("Can only change skill");
    }
}

/// <summary>Runs the step within its numbers as strong as a start value and something about the card that is played.</summary>
/// <param name="step">The place of the step; the start value stands before it.</param>
public abstract class CardStrengthExecuter(int step) : MultipleExcuter
{
    protected abstract float GetMulStrength();

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var nested = Nested(step, step + 1);
        Launch(nested, stepData, position, 1, Number(step - 1) + GetMulStrength());
    }
}

/// <summary>For each turn in hand, start value, the step.</summary>
public sealed class UsingCardLifeTimeAsStrengthExcecuterType() : CardStrengthExecuter(2)
{
    protected override float GetMulStrength() => Number(0) * (source?.LifeTime ?? 0);
}

/// <summary>For each colour in the deck, start value, the step.</summary>
public sealed class UsingCardColorInDeckAsStrengthExcecuterType() : CardStrengthExecuter(2)
{
    protected override float GetMulStrength() => Number(0) * ownerEntity.GetColorInDeck();
}

/// <summary>Modifier, for each of its stacks on the card, start value, the step. An enemy's cards count its mana instead.</summary>
public class UsingModifierStackAsStrengthMulExcecuterType() : CardStrengthExecuter(3)
{
    protected virtual bool IsConsumed => false;

    protected override float GetMulStrength() => Number(1) * (owner == TargetType.Enemy
        ? ownerEntity.GetEnergy(CardCostType.Mana)
        : source?.GetModifierStack(Whole(0), IsConsumed) ?? 0);
}

public sealed class ConsumeThenUseModifierStackAsStrengthMulExecuterType : UsingModifierStackAsStrengthMulExcecuterType
{
    protected override bool IsConsumed => true;
}
