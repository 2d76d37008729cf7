using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The hand as the player sees and plays it.</summary>
public interface IHandView
{
    /// <summary>The player is choosing cards for something.</summary>
    bool IsModifying { get; }

    void Preload();

    void Init();

    void CleanUp();

    void Dispose();

    void SetPlayable(bool isPlayable);

    void SetRemind(bool isRemind);

    void OnUpdateInMainPhase();

    /// <summary>Plays a change of the hand after those that wait.</summary>
    void AddJob(HandLogData job, Action? callback);

    /// <summary>Plays a change of the hand at once.</summary>
    void ForceExecute(HandLogData job, Action? callback);

    void RefreshHandCost(CardCostType type);

    void TemporaryHide();

    /// <summary>Binds a card that plays itself to its picture.</summary>
    void AssignCardByKey(int key, ICardContainer card);

    void UnModifyCard(ICardContainer card);

    void ModifyHand(DiscardParam param);

    void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards);

    void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards);

    void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback);

    void ChooseCard(DiscardParam param);
}
