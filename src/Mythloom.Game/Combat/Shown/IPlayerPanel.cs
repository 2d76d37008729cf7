namespace Mythloom.Game.Combat;

/// <summary>What the hero has to act with.</summary>
public interface IPlayerPanel : IUnitPanel
{
    static readonly IPlayerPanel Unseen = new UnseenUnitPanel();

    void Init(float hp, float maxHp, int earth, int maxEarth);

    void SetMana(int mana);

    void ChangeMana(int change);

    void SetMaxMana(int mana);

    void ChangeMaxMana(int change);

    void ChangeEarth(int earth);

    void ChangeMaxEarth(int earth);

    void SetActiveEarthEssence(bool isActive);

    void SetCostSwitchForm(bool isAffordable);

    void SetCostSwitchForm(int cost);

    /// <summary>Describes the form, or the way back from it.</summary>
    void ChangeFormDes(bool isUsingForm);

    void SetActiveChangeForm(bool isActive);

    void RemoveForm();

    /// <summary>What a card would do to the hero.</summary>
    void SetPredictData(ExecutersPredictData? data);

    /// <summary>What the enemy's next turn will do to the hero.</summary>
    void SetEnemyPredictData(ExecutersPredictData? data);
}
