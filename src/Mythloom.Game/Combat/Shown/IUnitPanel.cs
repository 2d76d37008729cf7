namespace Mythloom.Game.Combat;

/// <summary>The display of a unit's health and block.</summary>
public interface IUnitPanel
{
    void ChangeCurrentHP(float change);

    void SetCurrentHP(float hp);

    void SetMaxHP(float maxHp, float currentHp);

    void OnChangeShield(float change);

    void OnSetShield(float shield);

    void OnHide();
}
