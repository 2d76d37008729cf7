using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The row of icons for the passives and buffs of a unit.</summary>
public interface IEffectIconContainer
{
    static readonly IEffectIconContainer Unseen = new UnseenEffectIconContainer();

    void Init(TargetType side);

    void Add(IEffect effect);

    void Remove(string key);

    void UpdateStack(IEffect effect, int stack);

    /// <summary>Updates the icon of an effect that was converted into another.</summary>
    void Transform(string from);

    void UpdateCooldown(IEffect effect);

    void UpdateIcon(IEffect effect);

    void SetActiveIcon(IEffect effect);

    void Dispose();
}
