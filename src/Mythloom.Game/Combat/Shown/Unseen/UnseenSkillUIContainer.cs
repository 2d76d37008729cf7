namespace Mythloom.Game.Combat;

/// <summary>Shows no skill.</summary>
public class UnseenSkillUIContainer : ISkillUIContainer
{
    public virtual void SetParent(SkillBehavior skill) { }

    public virtual void Init(int id) { }

    public virtual void SetVisible(bool isVisible) { }

    public virtual void SetPosition(float x, float y) { }

    public virtual void SetCost(bool isEnough) { }

    public virtual void SetCooldown(int cooldown, float fillAmount) { }

    public virtual void SetSilent(bool isSilent) { }

    public virtual void OnForceCancel() { }
}
