using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public sealed partial class CardBehaviorModifier
{
    /// <summary>Keywords with this id or a higher one are not written on the card.</summary>
    const int FirstUnspoken = 100;

    public (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded)
    {
        switch (modifierType)
        {
            case CardBehaviorModifierType.AddCardEffect when Whole(0) < FirstUnspoken:
                return (CardText.AddKeyword(des, (CardEffect)Whole(0), cardEffectAdded), baseCardConsume);
            case CardBehaviorModifierType.HydroCharge when currentStack >= CardBehaviorData.HYDRO_CHARGE_FIRST_STAGE:
                return (CardText.AddKeyword(des, CardEffect.ActiveWhenDiscard, cardEffectAdded), baseCardConsume);
            case CardBehaviorModifierType.RemoveCardEffect when Whole(0) < FirstUnspoken:
                return (LocalizeConfig.Remove(des, LocalizeConfig.GetKeyByCardType((CardEffect)Whole(0))), baseCardConsume);
            // This kind changes nothing by itself, but steps and passives count its stacks, so the player must see them.
            case CardBehaviorModifierType.AddExecuter when record.isShowIcon:
                return (CardText.PutBefore(des, Texts.Card(KeyLocalize, currentStack)), baseCardConsume);
            case CardBehaviorModifierType.Escalate:
                return (CardText.PutBefore(des, Texts.Card("escalate_key", Number(0, 1))), baseCardConsume);
            case CardBehaviorModifierType.ChangeCardConsumeType when baseCardConsume == CardConsumeType.Normal:
                return Number(0) == (int)CardConsumeType.Consume
                    ? (CardText.PutBefore(des, Texts.Card(LocalizeConfig.KEY_CONSUME_EFFECT)), CardConsumeType.Consume)
                    : (des, baseCardConsume);
            case CardBehaviorModifierType.ChangeCardConsumeType when Number(0) == (int)CardConsumeType.Normal:
                return (LocalizeConfig.OnRemoveCardConsumeType(des, baseCardConsume), CardConsumeType.Normal);
            default:
                return (des, baseCardConsume);
        }
    }
}
