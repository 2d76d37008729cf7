using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Deck;

/// <summary>Records the animations of the hand that the player would see.</summary>
sealed class HandNotes : IHandView
{
    public List<HandLogData> Jobs { get; } = [];

    public List<CardBehaviorData>? Offered { get; private set; }

    public bool IsPlayable { get; private set; }

    public bool IsModifying => false;

    public IEnumerable<HandExecutingJobType> Kinds => Jobs.Select(job => job.type);

    public void AddJob(HandLogData job, Action? callback)
    {
        Jobs.Add(job);
        callback?.Invoke();
    }

    public void ForceExecute(HandLogData job, Action? callback) => AddJob(job, callback);

    public void SetPlayable(bool isPlayable) => IsPlayable = isPlayable;

    public void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards)
    {
        Offered = [.. cards];
        param.callback!(cards.Skip(1).Select(ICardContainer (card) => new UnseenCard(card, -1)).ToList());
    }

    public void Preload() { }
    public void Init() { }
    public void CleanUp() { }
    public void Dispose() { }
    public void SetRemind(bool isRemind) { }
    public void OnUpdateInMainPhase() { }
    public void RefreshHandCost(CardCostType type) { }
    public void TemporaryHide() { }
    public void AssignCardByKey(int key, ICardContainer card) { }
    public void UnModifyCard(ICardContainer card) { }
    public void ModifyHand(DiscardParam param) { }
    public void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards) { }
    public void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback) { }
    public void ChooseCard(DiscardParam param) { }
}
