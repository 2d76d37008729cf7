using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The gauge of souls.</summary>
public interface ISoulContainer
{
    static readonly ISoulContainer Unseen = new UnseenSoulContainer();

    /// <summary>Where the power of souls sets out from.</summary>
    Vector2 Position { get; }

    /// <param name="comboType">The colour of the souls.</param>
    /// <param name="convertedCombo">What effects make of it.</param>
    /// <param name="amount">How many there are.</param>
    /// <param name="max">The first mark.</param>
    void Init(ComboType comboType, ComboType convertedCombo, int amount, int max);

    void SetSoulType(ComboType soulType, ComboType convertedCombo);

    void SetMilestone(int milestone);

    void SetValue(int value);

    /// <summary>A mark was reached.</summary>
    void OnTriggerSoul();
}
