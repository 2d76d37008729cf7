namespace Mythloom.Game.Combat;

/// <summary>The display of the hero's mana, forms and other resources.</summary>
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

    /// <summary>Describes what changing the form does.</summary>
    void ChangeFormDes(bool isUsingForm);

    void SetActiveChangeForm(bool isActive);

    void RemoveForm();

    /// <summary>Shows the forecast of a card for the hero.</summary>
    void SetPredictData(ExecutersPredictData? data);

    /// <summary>Shows the forecast of the enemy's next turn for the hero.</summary>
    void SetEnemyPredictData(ExecutersPredictData? data);
}
