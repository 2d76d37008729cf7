using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The monster of a battle. It has no piles: its turns are sets of cards that it plays in a fixed order.</summary>
public partial class EnemyUnit : UnitIngame
{
    public override TargetType self => TargetType.Enemy;

    public List<ListMonsterActionCollection> lsActionQueue { get; protected set; } = [];

    public int currentQueueIndex { get; protected set; }

    public int LevelEnhance { get; protected set; }

    public CharacterTier Tier { get; protected set; }

    public EnemyDeckDataManager deckManager { get; protected set; } = null!;

    public int idMonster { get; protected set; }

    public void OnSwapPhase(DataEnemyInCombat dataEnemy, bool isResetPassive, bool isForceUpdateGraphic) => throw new NotImplementedException();
    public void SetFixActionQueue(List<ListMonsterActionCollection> actions, int colorInDeck, bool isOverrideQueueIndex) => throw new NotImplementedException();
    public void UpdateGraphic(int skinID) => throw new NotImplementedException();
    public void OnNewActiveAction() => throw new NotImplementedException();
    public void SetActionData(int indexAction) => throw new NotImplementedException();
    public void OnExitExecute() => throw new NotImplementedException();
    public void StopExecute() => throw new NotImplementedException();
    public void AddThenExecute(CardBehaviorData card) => throw new NotImplementedException();
    public void Retry() => throw new NotImplementedException();
    public void StartPredict() => throw new NotImplementedException();
    public void StopPredict() => throw new NotImplementedException();
    public void ManualPredict() => throw new NotImplementedException();
}
