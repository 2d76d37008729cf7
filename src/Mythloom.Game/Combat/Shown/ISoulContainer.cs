using System.Numerics;
using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The display of souls.</summary>
public interface ISoulContainer
{
    static readonly ISoulContainer Unseen = new UnseenSoulContainer();

    /// <summary>The start position for the effects of souls.</summary>
    Vector2 Position { get; }

    /// <param name="comboType">The colour of the souls.</param>
    /// <param name="convertedCombo">The soul type after all conversions by effects.</param>
    /// <param name="amount">The number of souls.</param>
    /// <param name="max">The first milestone.</param>
    void Init(ComboType comboType, ComboType convertedCombo, int amount, int max);

    void SetSoulType(ComboType soulType, ComboType convertedCombo);

    void SetMilestone(int milestone);

    void SetValue(int value);

    /// <summary>Called when a milestone is reached.</summary>
    void OnTriggerSoul();
}
