using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A card above the enemy that shows its next action.</summary>
public interface IEnemyCardPreview
{
    static readonly IEnemyCardPreview Unseen = new UnseenEnemyCardPreview();

    /// <summary>Sets the card, which is still face down.</summary>
    void Init(CardBehaviorData card, float speed);

    void Show(float speed);

    void ImmedateInit(CardBehaviorData card);

    void Hide();

    void Missed(string type, Action? callback);
}
