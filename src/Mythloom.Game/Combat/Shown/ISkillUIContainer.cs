namespace Mythloom.Game.Combat;

/// <summary>The button of a skill.</summary>
public interface ISkillUIContainer
{
    static readonly ISkillUIContainer Unseen = new UnseenSkillUIContainer();

    void SetParent(SkillBehavior skill);

    /// <summary>Below 0 the slot is empty.</summary>
    void Init(int id);

    void SetVisible(bool isVisible);

    /// <summary>The place among the buttons, in canvas units.</summary>
    void SetPosition(float x, float y);

    void SetCost(bool isEnough);

    /// <param name="cooldown">Turns of rest.</param>
    /// <param name="fillAmount">The share of its rest that is left. Above 0 a press is refused.</param>
    void SetCooldown(int cooldown, float fillAmount);

    void SetSilent(bool isSilent);

    /// <summary>The player took back a press that asked for more.</summary>
    void OnForceCancel();
}
