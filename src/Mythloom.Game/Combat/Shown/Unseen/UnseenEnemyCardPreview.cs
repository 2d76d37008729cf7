using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Shows no card and calls back at once.</summary>
public sealed class UnseenEnemyCardPreview : IEnemyCardPreview
{
    public void Init(CardBehaviorData card, float speed) { }

    public void Show(float speed) { }

    public void ImmedateInit(CardBehaviorData card) { }

    public void Hide() { }

    public void Missed(string type, Action? callback) => callback?.Invoke();
}
