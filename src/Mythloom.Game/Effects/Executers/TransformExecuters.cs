using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>Tests whether a card belongs to the colour group that a parameter gives.</summary>
    protected Func<CardBehaviorData, bool> IsOfGroup(int index)
    {
        int group = Whole(index);
        return card => ConfigCardData.ColourOf(card.id) == group;
    }
}

/// <summary>Parameters: colour group, the card that its cards in hand turn into, optional variants to choose from.</summary>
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

/// <summary>Parameters: colour group, the colour of the cards that its cards in hand turn into.</summary>
public sealed class TransformCardFromACatToBCatExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (owner != TargetType.Self) return;
        ownerEntity.drawManager.TransformAllCard(IsOfGroup(0),
            () => ConfigController.ConfigCardData.GetRandomCardByColor(CombatController.instance.combatRNG, Whole(1)));
    }
}

/// <summary>Parameters: the old card, the new card.</summary>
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

/// <summary>Parameter: below 0 for the first card in hand, otherwise the last.</summary>
public sealed class TransformIntoTheEdgeCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (ownerEntity.GetHand() is { Count: > 0 } hand) ownerEntity.TransformCard(source?.sourceData as CardBehaviorData, hand[Number(0) < 0 ? 0 : ^1]);
    }
}

/// <summary>Parameter: below 0 for the first card in hand, otherwise the last.</summary>
public sealed class CloningIntoTheEdgeCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.CloningCard(Number(0) < 0 ? 0 : ownerEntity.drawManager.CardNumber - 1);
}

/// <summary>Parameter: card type.</summary>
public sealed class CloneCardByTypeExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        foreach (var card in ownerEntity.drawManager.GetCardDataByCardType(Type(0)) ?? []) ownerEntity.TransformCard(null, card.Clone());
    }
}

/// <summary>Parameter: number of copies of the card that was played last.</summary>
public sealed class CloneLastCardExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (!ownerEntity.GetFixedCounter(CombatConfig.LAST_CARD_PLAYED_KEY, CounterType.Combat, out object? value) || value is not CardInHandData last) return;
        for (int i = 0; i < strengthMul * Number(0); i++)
            ownerEntity.drawManager.AddCardByData(new CardBehaviorData(last.Clone(), ownerEntity, DeckIndex.InDiscardPipe));
    }
}

/// <summary>Parameters: gem, number of cards.</summary>
public sealed class AddGemToRandomCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.drawManager.AddGemToRandomCard(Whole(0), (int)(Number(1) * strengthMul));
}

/// <summary>Parameters: the gems to choose from.</summary>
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

/// <summary>Parameter: the card that the given cards turn into.</summary>
public sealed class TransformSubCardSourceExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        foreach (var card in SubCards()) card.Transform(new Int2(Whole(0), 0));
    }
}

/// <summary>Parameter: type of the cards that the given cards turn into.</summary>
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

/// <summary>Parameters: modifier, stacks for each of the given cards.</summary>
public sealed class AddModToSourceExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        ownerEntity.drawManager.OnAddModIntoCards(Whole(0), (int)(Number(1) * strengthMul), SubCards());
        ownerEntity.UpdateCardMods();
    }
}

/// <summary>Each given card gets exactly one of two modifiers. Parameters: keyword, the modifier for cards that have it, the modifier for the others.</summary>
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

/// <summary>Parameters: above 0 for one random skill (otherwise all), turns.</summary>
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

/// <summary>Resets the three class skills, but not the hero's own.</summary>
public sealed class ResetAllCooldownExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        for (int slot = 0; slot < 3; slot++) targetEntity.ResetSkillCooldown(slot);
    }
}

/// <summary>Parameter: the skill that replaces the one just used.</summary>
public sealed class ChangeSourceSkillExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (source is SkillBehaviorData skill) ownerEntity.ChangeSkill(skill.index, Whole(0));
        else Log.Error("Can only change skill");
    }
}

/// <summary>Runs a nested step whose strength is a base value plus a value taken from the played card.</summary>
/// <param name="step">Index of the parameter at which the nested step begins; the base value is the parameter before it.</param>
public abstract class CardStrengthExecuter(int step) : MultipleExcuter
{
    protected abstract float GetMulStrength();

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var nested = Nested(step, step + 1);
        RunNested(nested, stepData, position, 1, Number(step - 1) + GetMulStrength());
    }
}

/// <summary>Parameters: strength per turn in hand, base value, the nested step.</summary>
public sealed class UsingCardLifeTimeAsStrengthExcecuterType() : CardStrengthExecuter(2)
{
    protected override float GetMulStrength() => Number(0) * (source?.LifeTime ?? 0);
}

/// <summary>Parameters: strength per colour in the deck, base value, the nested step.</summary>
public sealed class UsingCardColorInDeckAsStrengthExcecuterType() : CardStrengthExecuter(2)
{
    protected override float GetMulStrength() => Number(0) * ownerEntity.GetColorInDeck();
}

/// <summary>For an enemy its mana counts instead. Parameters: modifier, strength per stack on the card, base value, the nested step.</summary>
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
