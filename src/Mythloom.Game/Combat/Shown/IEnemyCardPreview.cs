using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A card above the enemy that shows what it does next.</summary>
public interface IEnemyCardPreview
{
    static readonly IEnemyCardPreview Unseen = new UnseenEnemyCardPreview();

    /// <summary>Takes the card, still face down.</summary>
    void Init(CardBehaviorData card, float speed);

    void Show(float speed);

    void ImmedateInit(CardBehaviorData card);

    void Hide();

    void Missed(string type, Action? callback);
}
