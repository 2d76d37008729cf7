using System.Numerics;

namespace Mythloom.Game.Combat;

/// <summary>The figure of a unit and its animations.</summary>
public interface IUnitFeedback
{
    static readonly IUnitFeedback Unseen = new UnseenUnitFeedback();

    /// <summary>The position of effects on the unit.</summary>
    Vector2 CenterPos { get; }

    void SetActive(bool isActive);

    /// <summary>Returns the figure to its normal position.</summary>
    void SetPosition();

    /// <summary>Starts to load the figure of a skin.</summary>
    void SetupGraphics(int skinId);

    /// <summary>Shows or hides the additional figure of the special form.</summary>
    void ShowSpecialForm(bool isShown);

    void OnGetHit(DamageTable damage);

    void OnHealing(float amount);

    void OverHealing(float amount);

    /// <summary>Health is set directly, without a hit. Called before the panel shows it.</summary>
    void OnHealthSet(float health);

    void OnImmune();

    void Dodge();

    void Missed();

    void OnDead();
}
