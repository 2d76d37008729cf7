using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>The source of effects that come from neither a card nor a skill.</summary>
public sealed class EmptySource(EffectSource effectSource) : IExecuteSource
{
    public float cost => 0;

    public int LifeTime => 0;

    public int StrengthMul { get; set; } = 1;

    public bool IsForetell { get; set; }

    public int DiceRolled { get; set; }

    public EffectSource effectSource { get; set; } = effectSource;

    public IExecuterSourceData? sourceData => null;

    public IReadOnlyList<IExecuterSourceData>? subSourceData => null;

    public int GetModifierStack(int idCharge, bool isConsumed) => 0;
}
