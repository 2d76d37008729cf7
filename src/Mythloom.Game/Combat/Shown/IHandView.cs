using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>The player's hand on the screen.</summary>
public interface IHandView
{
    /// <summary>True while the player is selecting cards for something.</summary>
    bool IsModifying { get; }

    void Preload();

    void Init();

    void CleanUp();

    void Dispose();

    void SetPlayable(bool isPlayable);

    void SetRemind(bool isRemind);

    void OnUpdateInMainPhase();

    /// <summary>Shows a change of the hand after the waiting ones.</summary>
    void AddJob(HandLogData job, Action? callback);

    /// <summary>Shows a change of the hand at once.</summary>
    void ForceExecute(HandLogData job, Action? callback);

    void RefreshHandCost(CardCostType type);

    void TemporaryHide();

    /// <summary>Connects a card that plays automatically with its view.</summary>
    void AssignCardByKey(int key, ICardContainer card);

    void UnModifyCard(ICardContainer card);

    void ModifyHand(DiscardParam param);

    void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards);

    void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards);

    void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback);

    void ChooseCard(DiscardParam param);
}
