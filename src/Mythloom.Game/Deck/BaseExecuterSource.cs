using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Deck;

/// <summary>The source of effects that come from no card. A struct, so every effect works on its own copy.</summary>
public struct BaseExecuterSource(int lifeTime, int strengthMul) : IExecuteSource
{
    public static readonly BaseExecuterSource Zero = new(0, 1);

    public int LifeTime { get; } = lifeTime;

    public int StrengthMul { get; set; } = strengthMul;

    public bool IsForetell { get; set; }

    public int DiceRolled { get; set; }

    public readonly float cost => 0;

    public readonly EffectSource effectSource => EffectSource.General;

    public readonly IExecuterSourceData? sourceData => null;

    public readonly IReadOnlyList<IExecuterSourceData>? subSourceData => null;

    public readonly int GetModifierStack(int idCharge, bool isConsumed) => 0;
}
