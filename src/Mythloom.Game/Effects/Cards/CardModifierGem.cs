using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>A gem in a card. It changes the card permanently and always in the same way.</summary>
public readonly struct CardModifierGem
{
    public readonly IReadOnlyList<ConfigModifierGemBehaviorRecord> behaviorRecords;
    public readonly int ID;

    /// <summary>Text that is appended to the card's description.</summary>
    public readonly string AppendDes;

    public CardModifierGem(int id)
    {
        var gem = ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(id)!;
        ID = id;
        AppendDes = gem.appendDes;
        behaviorRecords = gem.behaviors.ConvertAll(behavior => ConfigController.ConfigModifierGemBehavior.GetRecordByKeySearch(behavior)!);
    }

    [UnusedByGame]
    public CardModifierGem Clone() => this;

    public void Apply(ref CardExecutingInfo target)
    {
        foreach (var behavior in behaviorRecords)
        {
            if (!Apply(behavior, ref target)) return;
        }
    }

    /// <summary>Returns false when the remaining entries of the gem must be skipped.</summary>
    static bool Apply(ConfigModifierGemBehaviorRecord behavior, ref CardExecutingInfo target)
    {
        float Number(int index) => index < behavior.parameters.Count ? behavior.parameters[index] : 0;
        int value = (int)Number(0);
        switch (behavior.modifierGemType)
        {
            case ModifierGemType.AddCardEffect:
                target.Add((CardEffect)value);
                return true;
            case ModifierGemType.RemoveCardEffect:
                target.Remove((CardEffect)value);
                return true;
            case ModifierGemType.ChangeCardConsumeType:
                target.consumeType = (CardConsumeType)value;
                return true;
            case ModifierGemType.AddCost:
                if (target.cost < 0 || target.isSetMana || target.cost == 0 && Number(0) < 0) return false;
                target.cost += CombatConfig.ConvertCost(target.costType, value);
                return true;
            case ModifierGemType.MultiplyCost:
                if (target.cost < 0 || target.isSetMana) return false;
                target.cost = target.cost > 0 ? MathF.Ceiling(Number(0) * target.cost) : CombatConfig.ConvertCost(target.costType, (int)Number(1));
                return true;
            case ModifierGemType.ChangeCostType:
                if (target.cost < 0) return true;
                if (target.costType == (CardCostType)value) return false;
                target.cost *= (float)CombatConfig.ConvertCost((CardCostType)value, 1) / CombatConfig.ConvertCost(target.costType, 1);
                target.costType = (CardCostType)value;
                target.costModifier = Number(1);
                return false;
            case ModifierGemType.AddCombo:
                // A negative number stands for the energy spent plus a bonus, so subtracting raises it.
                bool isEnergySpent = target.combo < 0;
                target.combo += isEnergySpent ? -value : value;
                return !isEnergySpent;
            case ModifierGemType.ChangeComboType:
                target.soulType = (ComboType)value;
                return true;
            case ModifierGemType.AddExecuterTime:
                target.executeTime += value;
                return true;
            default:
                return true;
        }
    }

    /// <summary>Adds the gem's own steps, which run with every play.</summary>
    public void OnGetBonusExecute(List<ExecuterTargetData> list)
    {
        foreach (var behavior in behaviorRecords)
        {
            if (behavior.modifierGemType == ModifierGemType.AddExecuter) list.AddRange(behavior.executerData);
        }
    }

    public (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded)
    {
        foreach (var behavior in behaviorRecords)
        {
            int value = behavior.parameters is [float first, ..] ? (int)first : 0;
            switch (behavior.modifierGemType)
            {
                case ModifierGemType.RemoveCardEffect:
                    des = LocalizeConfig.Remove(des, LocalizeConfig.GetKeyByCardType((CardEffect)value));
                    break;
                case ModifierGemType.AddCardEffect when (CardEffect)value != CardEffect.All:
                    des = CardText.AddKeyword(des, (CardEffect)value, cardEffectAdded);
                    break;
                case ModifierGemType.ChangeCardConsumeType when baseCardConsume != CardConsumeType.Normal:
                    if (value == (int)CardConsumeType.Normal) des = LocalizeConfig.OnRemoveCardConsumeType(des, baseCardConsume);
                    baseCardConsume = CardConsumeType.Normal;
                    break;
                case ModifierGemType.ChangeCardConsumeType when value == (int)CardConsumeType.Consume:
                    des = CardText.PutBefore(des, Texts.Card(LocalizeConfig.KEY_CONSUME_EFFECT));
                    baseCardConsume = CardConsumeType.Consume;
                    break;
            }
        }
        return (AppendDes.Length > 0 ? des + "\n" + AppendedText() : des, baseCardConsume);
    }

    /// <summary>On a card, the numbers of the gem's text are named after the gem, because "step1" is the card's.</summary>
    string AppendedText() => (Texts.Written(GameConfig.KEYWORD_LOCALIZE_TABLE, AppendDes) ?? "").Replace("{", $"{{{RuleNumber.Gem}{ID}.");
}
