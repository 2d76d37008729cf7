namespace Mythloom.Game.Combat;

/// <summary>The button of a skill.</summary>
public interface ISkillUIContainer
{
    static readonly ISkillUIContainer Unseen = new UnseenSkillUIContainer();

    void SetParent(SkillBehavior skill);

    /// <summary>A negative id means an empty slot.</summary>
    void Init(int id);

    void SetVisible(bool isVisible);

    /// <summary>The position among the buttons, in canvas units.</summary>
    void SetPosition(float x, float y);

    void SetCost(bool isEnough);

    /// <param name="cooldown">The remaining cooldown in turns.</param>
    /// <param name="fillAmount">The remaining share of the cooldown. Above 0, a press is refused.</param>
    void SetCooldown(int cooldown, float fillAmount);

    void SetSilent(bool isSilent);

    /// <summary>Called when the player cancels the selection of cards that the skill requires.</summary>
    void OnForceCancel();
}
