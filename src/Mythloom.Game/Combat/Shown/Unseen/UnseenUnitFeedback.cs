using System.Numerics;

namespace Mythloom.Game.Combat;

/// <summary>Shows no figure.</summary>
public class UnseenUnitFeedback : IUnitFeedback
{
    public Vector2 CenterPos => Vector2.Zero;

    public virtual void SetActive(bool isActive) { }

    public virtual void SetPosition() { }

    public virtual void SetupGraphics(int skinId) { }

    public virtual void ShowSpecialForm(bool isShown) { }

    public virtual void OnGetHit(DamageTable damage) { }

    public virtual void OnHealing(float amount) { }

    public virtual void OnHealthSet(float health) { }

    public virtual void OverHealing(float amount) { }

    public virtual void OnImmune() { }

    public virtual void Dodge() { }

    public virtual void Missed() { }

    public virtual void OnDead() { }
}
