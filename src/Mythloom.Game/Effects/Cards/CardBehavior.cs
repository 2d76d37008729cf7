using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>One play of one card, and the source of every step that it puts into the job queue.</summary>
public class CardBehavior : IExecuteSource
{
    public CardBehaviorData data = null!;
    public List<CardBehaviorData>? subData = [];
    public TargetType owner;

    /// <summary>The card takes all the energy of its kind.</summary>
    public bool isUseSpecialMana;

    /// <summary>The card was the leftmost or the rightmost in hand.</summary>
    public bool isEdge;

    public float cost => data.Cost;

    public int LifeTime => data.lifeTime;

    public int StrengthMul { get; set; }

    public bool IsForetell { get; set; }

    public int DiceRolled { get; set; }

    public EffectSource effectSource => EffectSource.General;

    public IExecuterSourceData? sourceData => data;

    public IReadOnlyList<IExecuterSourceData>? subSourceData => subData;

    public int IDx => data.id.x;

    public void Init(TargetType owner, CardBehaviorData data, int cardIndex, int handCount, int diceRolled) => throw new NotImplementedException();

    public void SetSubSource(List<CardBehaviorData>? subData) => this.subData = subData;

    public int GetModifierStack(int idCharge, bool isConsumed) => throw new NotImplementedException();

    /// <summary>Runs the card once.</summary>
    /// <param name="position">Where on the screen its effects start.</param>
    /// <param name="isAuto">Not the player's own play: a repetition, or a card that works by itself. It costs nothing.</param>
    /// <param name="isPlayed">The card was really played.</param>
    /// <param name="isFirstExecute">The first run of this play.</param>
    public virtual void OnExecute(Vector2 position, bool isAuto, bool isPlayed, bool isFirstExecute) => throw new NotImplementedException();

    protected virtual void OnMainExecute(Vector2 position, bool isAuto, bool isPlayed, bool isFirstExecute) => throw new NotImplementedException();

    /// <summary>False when the attack was dodged.</summary>
    protected virtual bool TryExecute() => throw new NotImplementedException();

    protected virtual void OnTriggerCondition()
    {
    }

    protected virtual void OnFinishExecute(bool isAuto, ExecuteStepData stepData, IUnit unitSelf, float mana) => throw new NotImplementedException();

    protected virtual void OnApplyExecuters(Vector2 position, ExecuteStepData stepData, float mana, List<ExecuterTargetData> executerData) =>
        throw new NotImplementedException();

    protected virtual IUnit GetUnitSelf() => throw new NotImplementedException();

    protected virtual bool GetConditionValue(ConfigConditionExecuterRecord condition, bool isEdge) => throw new NotImplementedException();
}
