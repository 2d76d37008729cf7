using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// The enemy's hand: the cards of its next turn, and the values that card effects read while it plays one, such as the number of cards in hand.
/// </summary>
public sealed class EnemyDeckDataManager(EnemyUnit parent)
{
    public readonly List<CardBehaviorData> hands = [];
    MonsterActionData? currentAction;

    public int Energy => currentAction?.specialMana ?? 0;

    public int CardNumber => currentAction?.cardInHandCount ?? 0;

    public int GetCardNumberByCardType => currentAction?.cardNumberByCardType ?? 0;

    public int GetColorInHand => currentAction?.colorInHand ?? 0;

    public void SetHand(ListMonsterActionCollection actions)
    {
        hands.Clear();
        foreach (var action in actions.data)
        {
            CardInHandData card = new(action.id, CardInHandData.DYNAMIC_COST_DEFAULT, action.lifeTime, isOriginal: true, null, [.. action.gems]);
            hands.Add(new(card, parent, DeckIndex.InHand));
        }
    }

    public void SetCurrentAction(MonsterActionData? currentAction) => this.currentAction = currentAction;

    public void RefreshCardMod()
    {
        foreach (var card in hands) card.Refresh();
    }
}
