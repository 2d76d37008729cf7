namespace Mythloom.Game.Combat;

/// <summary>Health and block of a unit.</summary>
public interface IUnitPanel
{
    void ChangeCurrentHP(float change);

    void SetCurrentHP(float hp);

    void SetMaxHP(float maxHp, float currentHp);

    void OnChangeShield(float change);

    void OnSetShield(float shield);

    void OnHide();
}
