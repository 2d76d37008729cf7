using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// The extra steps that the card adds to a play, and its description.
public sealed partial class CardBehaviorData
{
    readonly List<CardEffect> _cardEffectAdded = [];

    /// <summary>The steps of gems and, in the first run, the echo. Null when there are none.</summary>
    public List<ExecuterTargetData>? GetBonusExecuter(bool isFirstExecute, int diceRolled)
    {
        List<ExecuterTargetData>? steps = null;
        foreach (var gem in gems) gem.OnGetBonusExecute(steps ??= []);
        if (isFirstExecute && (CardEffects.Contains(CardEffect.Echo) || IsEchoingNow(diceRolled)))
        {
            (steps ??= []).Add(Echo(id.x, id.y));
            IsEcho = true;
        }
        return steps;
    }

    /// <summary>The step that adds a copy of a card.</summary>
    public static ExecuterTargetData Echo(int idX, int idY) =>
        new((int)ExecuterType.DrawCardById, TargetType.Self, new([idX, idY, 1], ""), "", XCostPower.None, 0, 1);

    /// <summary>A modifier may give a keyword under a condition. During a play only the echo keyword is checked.</summary>
    bool IsEchoingNow(int diceRolled)
    {
        foreach (var mod in defaultMod ?? [])
        {
            if (mod.modifierType == CardBehaviorModifierType.ConditionalEffect && (CardEffect)(int)mod.Params[1] == CardEffect.Echo &&
                ConfigController.ConfigConditionExecuter.GetRecordByKeySearch((int)mod.Params[0]) is { } condition && owner is not null &&
                CheckCondition.CheckConditionExecuter(owner.self, this, condition, false, false, diceRolled)) return true;
        }
        return false;
    }

    public void ProcessDes(ref string des)
    {
        _cardEffectAdded.Clear();
        des = des.Replace("{dynamicValue}", RolledValue());
        if (MinimumCost != MinimumCost.None)
            des = CardText.PutBefore(des, Texts.Card(MinimumCost == MinimumCost.LongTurn ? "long_turn_key" : "free_twice_key"));
        if (gems.Count == 0 && mods.Count == 0 && _handModifiers.Count == 0) return;

        // The card's text names its own keywords already.
        _cardEffectAdded.AddRange(record!.cardEffects);
        var consumeType = record.cardConsumeType;
        foreach (var gem in gems) (des, consumeType) = gem.ProcessDes(des, consumeType, _cardEffectAdded);
        foreach (var mod in mods.Where(static mod => mod.isActive)) (des, consumeType) = mod.ProcessDes(des, consumeType, _cardEffectAdded);
        // Effects on the hand, such as being consumed, mean nothing to an enemy's cards.
        if (owner?.self != TargetType.Enemy) foreach (var mod in _handModifiers) (des, consumeType) = mod.ProcessDes(des, consumeType, _cardEffectAdded);
        // Gems decide in the end whether the card is consumed.
        if (CardConsumeType == CardConsumeType.Normal) des = LocalizeConfig.OnRemoveCardConsumeType(des, consumeType);
        des = CardText.EmptyLines.Replace(des, "");
    }

    /// <summary>For example "5 (3 - 7)"; only the range while nothing was rolled.</summary>
    string RolledValue()
    {
        if (IsDynamicValue >= 0)
        {
            var slot = defaultMod![IsDynamicValue];
            string range = $" ({slot.Params[0]} - {slot.Params[1]})";
            return slot.currentStack < 0 ? range : slot.currentStack + range;
        }
        foreach (var built in record?.defaultCardMod ?? [])
        {
            if (ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(built.x) is { modifierType: CardBehaviorModifierType.DynamicValue } value)
                return $"({value.parameter[0]} - {value.parameter[1]})";
        }
        return "{dynamicValue}";
    }
}
