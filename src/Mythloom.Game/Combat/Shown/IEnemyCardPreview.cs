using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A card above the enemy that shows what it does next. As it stands here it shows nothing and answers at once.</summary>
public interface IEnemyCardPreview
{
    static readonly IEnemyCardPreview Unseen = new Nothing();

    /// <summary>Takes the card, still face down.</summary>
    void Init(CardBehaviorData card, float speed)
    {
    }

    void Show(float speed)
    {
    }

    void ImmedateInit(CardBehaviorData card)
    {
    }

    void Hide()
    {
    }

    void Missed(string type, Action? callback) => callback?.Invoke();

    sealed class Nothing : IEnemyCardPreview;
}
