using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The display of the enemy's next actions.</summary>
public interface IEnemyPanel : IUnitPanel
{
    static readonly IEnemyPanel Unseen = new UnseenUnitPanel();

    void Init(EnemyUnit enemy);

    void SetActions(List<CardBehaviorData> hand);

    /// <summary>Shows the forecast of the enemy's next turn, and of the effects on the hero at the start of the following one.</summary>
    void SetPredictData(ExecutersPredictData enemy, ExecutersPredictData player);

    /// <summary>Shows the forecast of a card of the hero for the enemy.</summary>
    void SetCardPredictData(ExecutersPredictData? data);
}
