using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>What an effect comes from: the play of a card, a skill, or neither.</summary>
public interface IExecuteSource
{
    float cost { get; }

    int LifeTime { get; }

    int StrengthMul { get; set; }

    bool IsForetell { get; set; }

    int DiceRolled { get; set; }

    EffectSource effectSource { get; }

    /// <summary>The card behind it, if any.</summary>
    IExecuterSourceData? sourceData { get; }

    /// <summary>Cards that were given up for it.</summary>
    IReadOnlyList<IExecuterSourceData>? subSourceData { get; }

    /// <summary>Stacks of a modifier on the card. With <paramref name="isConsumed"/> the modifier is removed.</summary>
    int GetModifierStack(int idCharge, bool isConsumed);
}
