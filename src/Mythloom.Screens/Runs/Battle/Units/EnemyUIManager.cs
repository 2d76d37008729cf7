using Mythloom.Game.Combat;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>What the enemy has, and what it is about to do.</summary>
public sealed class EnemyUIManager : UnitUIManager, IEnemyPanel
{
    /// <summary>Units from the floor. Whoever is taller needs the room in which the coming actions stand otherwise.</summary>
    const float Tall = 540;

    readonly UnitFeedbackManager _figure;
    bool _isDisposed;

    public EnemyUIManager(UnitFeedbackManager figure) : base(figure)
    {
        _figure = figure;
        Add(actionContainer = new EnemyActionContainer { Anchor = Anchor.Bottom, Pivot = Anchor.Centre });
    }

    public EnemyActionContainer actionContainer { get; }

    /// <summary>The enemy fills the stage.</summary>
    public bool IsTall => _figure.Top > Tall;

    /// <summary>Clear of the button of its plans.</summary>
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
