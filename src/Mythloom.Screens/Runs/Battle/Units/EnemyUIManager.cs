using Mythloom.Game.Combat;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The displays of the enemy, including its next cards.</summary>
public sealed class EnemyUIManager : UnitUIManager, IEnemyPanel
{
    /// <summary>Height above the floor from which an enemy overlaps the usual place of its next cards.</summary>
    const float Tall = 540;

    readonly UnitFeedbackManager _figure;
    bool _isDisposed;

    public EnemyUIManager(UnitFeedbackManager figure) : base(figure)
    {
        _figure = figure;
        Add(actionContainer = new EnemyActionContainer { Anchor = Anchor.Bottom, Pivot = Anchor.Centre });
    }

    public EnemyActionContainer actionContainer { get; }

    /// <summary>Whether the enemy is that tall.</summary>
    public bool IsTall => _figure.Top > Tall;

    /// <summary>Keeps the forecast from overlapping the button for the next cards.</summary>
    protected override float ForecastLeft => actionContainer.Place.X + 52;

    public void Init(EnemyUnit enemy)
    {
        _isDisposed = false;
        OnShow();
        SetMaxHP(enemy.unitHealthManager.MaxHp, enemy.unitHealthManager.CurrentHP);
        OnSetShield(enemy.armorManager.CurrentBlock);
        actionContainer.Place = IsTall ? new(170, 950) : new(376, 930);
    }

    public void SetActions(List<CardBehaviorData> hand) => actionContainer.Init(hand);

    public void SetPredictData(ExecutersPredictData enemy, ExecutersPredictData player)
    {
        CombatController.instance.playerUnit.SetupEnemyPredict(player);
        predictContainer.Init(enemy);
        actionContainer.Refresh();
    }

    public void SetCardPredictData(ExecutersPredictData? data)
    {
        if (data is null)
        {
            UnPredict();
            return;
        }
        float lost = data.damagePureToEnemy + Math.Max(data.damageToEnemy - shieldContainer.CurrentShield, 0);
        Preview(data.isTargetDead, lost, -data.damageToEnemy);
    }

    public override void OnHide()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        base.OnHide();
    }
}
