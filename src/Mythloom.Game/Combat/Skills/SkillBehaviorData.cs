using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The use of a skill as the source of effects.</summary>
public sealed class SkillBehaviorData(int index) : IExecuteSource
{
    readonly List<IExecuterSourceData> _given = [];

    /// <summary>The slot of the skill.</summary>
    public readonly int index = index;

    public float cost => 0;

    public int LifeTime => 0;

    public int StrengthMul { get; set; } = 1;

    public bool IsForetell { get; set; }

    public int DiceRolled { get; set; }

    public EffectSource effectSource => EffectSource.General;

    public IExecuterSourceData? sourceData => null;

    /// <summary>The cards that were given up for the skill.</summary>
    public IReadOnlyList<IExecuterSourceData> subSourceData => _given;

    public void SetSubSource(List<ICardContainer>? subs)
    {
        if (subs is null) return;
        foreach (var card in subs) _given.Add(card.cardData);
    }

    public int GetModifierStack(int idCharge, bool isConsumed) => 0;
}
