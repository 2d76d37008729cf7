using System.Numerics;

namespace Mythloom.Game.Combat;

/// <summary>The figure of a unit and what can be seen to happen to it.</summary>
public interface IUnitFeedback
{
    static readonly IUnitFeedback Unseen = new UnseenUnitFeedback();

    /// <summary>Where effects on the unit are shown.</summary>
    Vector2 CenterPos { get; }

    void SetActive(bool isActive);

    /// <summary>Back to its resting place.</summary>
    void SetPosition();

    /// <summary>Loads the figure of a skin. Nothing waits for it.</summary>
    void SetupGraphics(int skinId);

    /// <summary>The second figure that one form has.</summary>
    void ShowSpecialForm(bool isShown);

    void OnGetHit(DamageTable damage);

    void OnHealing(float amount);

    void OverHealing(float amount);

    void OnImmune();

    void Dodge();

    void Missed();

    void OnDead();
}
