using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>What the enemy is about to do.</summary>
public interface IEnemyPanel : IUnitPanel
{
    static readonly IEnemyPanel Unseen = new UnseenUnitPanel();

    void Init(EnemyUnit enemy);

    void SetActions(List<CardBehaviorData> hand);

    /// <summary>What the enemy's next turn will do, and what the start of the hero's then does to the hero.</summary>
    void SetPredictData(ExecutersPredictData enemy, ExecutersPredictData player);

    /// <summary>What a card of the hero would do to the enemy.</summary>
    void SetCardPredictData(ExecutersPredictData? data);
}
