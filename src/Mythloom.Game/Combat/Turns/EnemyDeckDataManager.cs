#pragma warning disable CS9113
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The enemy's hand: the cards it is about to play, and what it seems to hold while it plays one.</summary>
public sealed class EnemyDeckDataManager(EnemyUnit parent)
{
    public readonly List<CardBehaviorData> hands = [];

    public int Energy => throw new NotImplementedException();

    public int CardNumber => throw new NotImplementedException();

    public int GetCardNumberByCardType => throw new NotImplementedException();

    public int GetColorInHand => throw new NotImplementedException();

    public void SetHand(ListMonsterActionCollection actions) => throw new NotImplementedException();

    public void SetCurrentAction(MonsterActionData? currentAction) => throw new NotImplementedException();

    public void RefreshCardMod() => throw new NotImplementedException();
}
