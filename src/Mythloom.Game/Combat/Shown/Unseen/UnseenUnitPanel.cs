using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Shows nothing of either unit.</summary>
public class UnseenUnitPanel : IPlayerPanel, IEnemyPanel
{
    public virtual void ChangeCurrentHP(float change) { }

    public virtual void SetCurrentHP(float hp) { }

    public virtual void SetMaxHP(float maxHp, float currentHp) { }

    public virtual void OnChangeShield(float change) { }

    public virtual void OnSetShield(float shield, bool isHit = false) { }

    public virtual void OnHide() { }

    public virtual void Init(float hp, float maxHp, int earth, int maxEarth) { }

    public virtual void SetMana(int mana) { }

    public virtual void ChangeMana(int change) { }

    public virtual void SetMaxMana(int mana) { }

    public virtual void ChangeMaxMana(int change) { }

    public virtual void ChangeEarth(int earth) { }

    public virtual void ChangeMaxEarth(int earth) { }

    public virtual void SetActiveEarthEssence(bool isActive) { }

    public virtual void SetCostSwitchForm(bool isAffordable) { }

    public virtual void SetCostSwitchForm(int cost) { }

    public virtual void ChangeFormDes(bool isUsingForm) { }

    public virtual void SetActiveChangeForm(bool isActive) { }

    public virtual void RemoveForm() { }

    public virtual void SetPredictData(ExecutersPredictData? data) { }

    public virtual void SetEnemyPredictData(ExecutersPredictData? data) { }

    public virtual void Init(EnemyUnit enemy) { }

    public virtual void SetActions(List<CardBehaviorData> hand) { }

    public virtual void SetPredictData(ExecutersPredictData enemy, ExecutersPredictData player) { }

    public virtual void SetCardPredictData(ExecutersPredictData? data) { }
}
