namespace Mythloom.Game.Combat;

/// <summary>The display of a unit's health and block.</summary>
public interface IUnitPanel
{
    void ChangeCurrentHP(float change);

    void SetCurrentHP(float hp);

    void SetMaxHP(float maxHp, float currentHp);

    void OnChangeShield(float change);

    /// <param name="shield">The new amount.</param>
    /// <param name="isHit">Whether a hit has reduced it.</param>
    void OnSetShield(float shield, bool isHit = false);

    void OnHide();
}
