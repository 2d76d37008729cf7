using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Health and block of a unit.</summary>
public interface IUnitPanel
{
    void ChangeCurrentHP(float change)
    {
    }

    void SetCurrentHP(float hp)
    {
    }

    void SetMaxHP(float maxHp, float currentHp)
    {
    }

    void OnChangeShield(float change)
    {
    }

    void OnSetShield(float shield)
    {
    }

    void OnHide()
    {
    }
}

/// <summary>What the hero has to act with. As it stands here it shows nothing and answers at once.</summary>
public interface IPlayerPanel : IUnitPanel
{
    static readonly IPlayerPanel Unseen = new Nothing();

    void Init(float hp, float maxHp, int earth, int maxEarth)
    {
    }

    void SetMana(int mana)
    {
    }

    void ChangeMana(int change)
    {
    }

    void SetMaxMana(int mana)
    {
    }

    void ChangeMaxMana(int change)
    {
    }

    void ChangeEarth(int earth)
    {
    }

    void ChangeMaxEarth(int earth)
    {
    }

    void SetActiveEarthEssence(bool isActive)
    {
    }

    void SetCostSwitchForm(bool isAffordable)
    {
    }

    void SetCostSwitchForm(int cost)
    {
    }

    /// <summary>Describes the form, or the way back from it.</summary>
    void ChangeFormDes(bool isUsingForm)
    {
    }

    void SetActiveChangeForm(bool isActive)
    {
    }

    void RemoveForm()
    {
    }

    /// <summary>What a card would do to the hero.</summary>
    void SetPredictData(ExecutersPredictData? data)
    {
    }

    /// <summary>What the enemy's next turn will do to the hero.</summary>
    void SetEnemyPredictData(ExecutersPredictData? data)
    {
    }

    sealed class Nothing : IPlayerPanel;
}

/// <summary>What the enemy is about to do. As it stands here it shows nothing and answers at once.</summary>
public interface IEnemyPanel : IUnitPanel
{
    static readonly IEnemyPanel Unseen = new Nothing();

    void Init(EnemyUnit enemy)
    {
    }

    void SetActions(List<CardBehaviorData> hand)
    {
    }

    /// <summary>What the enemy's next turn will do, and what the start of the hero's then does to the hero.</summary>
    void SetPredictData(ExecutersPredictData enemy, ExecutersPredictData player)
    {
    }

    /// <summary>What a card of the hero would do to the enemy.</summary>
    void SetCardPredictData(ExecutersPredictData? data)
    {
    }

    sealed class Nothing : IEnemyPanel;
}
