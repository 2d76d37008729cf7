using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>A gem in a card. It changes the card for good and always in the same way.</summary>
public readonly struct CardModifierGem
{
    public readonly IReadOnlyList<ConfigModifierGemBehaviorRecord> behaviorRecords;
    public readonly int ID;

    /// <summary>A keyword text that the card's description ends with.</summary>
    public readonly string AppendDes;

    public CardModifierGem(int id) => throw new NotImplementedException();

    public CardModifierGem Clone() => this;

    public void Apply(ref CardExecutingInfo target) => throw new NotImplementedException();

    /// <summary>Adds the steps that the gem runs with every play.</summary>
    public void OnGetBonusExecute(List<ExecuterTargetData> list) => throw new NotImplementedException();

    public (string des, CardConsumeType consumeType) ProcessDes(string des, CardConsumeType baseCardConsume, List<CardEffect> cardEffectAdded) =>
        throw new NotImplementedException();
}
