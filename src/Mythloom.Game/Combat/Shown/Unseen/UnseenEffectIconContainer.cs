using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Shows no icons.</summary>
public class UnseenEffectIconContainer : IEffectIconContainer
{
    public virtual void Init(TargetType side) { }

    public virtual void Add(IEffect effect) { }

    public virtual void Remove(string key) { }

    public virtual void UpdateStack(IEffect effect, int stack) { }

    public virtual void Transform(string from) { }

    public virtual void UpdateCooldown(IEffect effect) { }

    public virtual void UpdateIcon(IEffect effect) { }

    public virtual void SetActiveIcon(IEffect effect) { }

    public virtual void Dispose() { }
}
