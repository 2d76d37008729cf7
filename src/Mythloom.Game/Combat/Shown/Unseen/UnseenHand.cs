using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// The hand of a battle without a screen. It plays cards by the same rules as the hand on the screen, and answers at once when the player would have to select
/// some.
/// </summary>
public sealed class UnseenHand : IHandView
{
    /// <summary>Selects one of the offered cards; by default the first. Computer players can set it.</summary>
    public Func<IReadOnlyList<CardBehaviorData>, int> Pick { get; set; } = static _ => 0;

    /// <summary>The value of a card in hand. When cards must be given up, those with the lowest value are selected; among equals the leftmost.</summary>
    public Func<CardBehaviorData, float> KeepValue { get; set; } = static _ => 0;

    public bool IsPlayable { get; private set; }

    public bool IsModifying => false;

    static CombatController Battle => CombatController.instance;

    static PlayerUnit Hero => Battle.playerUnit;

    /// <summary>Plays the card at an index of the hand. Returns false if that is not possible now.</summary>
    [UnusedByGame]
    public bool TryPlay(int index)
    {
        if (!IsPlayable || Hero.drawManager.HandAt(index) is not { } card || !HandRules.IsHasEnoughMana(card) || !HandRules.IsAllowToPlay(Hero, card))
            return false;
        UnseenCard view = new(card, index);
        if (card.record!.requiredDiscardTime > 0) return TryPlayForOthers(view);
        bool isForetell = card.record.cardEffects.Contains(CardEffect.Foretell)
            && Hero.drawManager.ShowTopCard()?.record!.cardType.Contains(CardType.Attack) == true;
        Hero.PlayCard(view, isAuto: false, onFail: null, isTriggerCondition: true, isForetell);
        return true;
    }

    public void SetPlayable(bool isPlayable) => IsPlayable = isPlayable;

    /// <summary>Cards that are due to transform do so at the moment when the hand on the screen would show it.</summary>
    public void AddJob(HandLogData job, Action? callback)
    {
        for (int i = 0; i < Hero.CardNumber; i++) Hero.drawManager.HandAt(i)!.TryTransform();
        callback?.Invoke();
    }

    public void ForceExecute(HandLogData job, Action? callback) => AddJob(job, callback);

    public void ModifyHand(DiscardParam param)
    {
        var picked = PickFromHand(param, except: null);
        if (!HandRules.IsEnough(param, picked.Count) && param.onCancel is { } cancel)
        {
            cancel();
            return;
        }
        if (param.onConfirmDiscard?.Invoke() == false) return;
        if (param.type is not (ModifyHandType.Choose or ModifyHandType.SelectGeneratedCardToTransform)) Hero.FinishDiscard(picked, param.type);
        param.callback?.Invoke(picked);
    }

    public void ChooseCard(DiscardParam param) => ModifyHand(param);

    public void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards)
    {
        if (cards.Count == 0) return;
        var views = Views(cards);
        var taken = views[Pick(cards)];
        views.Remove(taken);
        taken.cardData.OnAdded();
        Hero.InsertCard(taken, taken.Index, taken.cardData, isDrawing: true, isInsertAfterCancelDiscard: false);
        param.callback?.Invoke(views);
    }

    public void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards) => param.callback?.Invoke(Views(cards));

    public void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback)
    {
        if (cards.Count == 0) return;
        var views = Views(cards);
        var taken = views[Pick(cards)];
        param.callback?.Invoke(views);
        callback(taken);
    }

    public void Preload() { }

    public void Init() { }

    public void CleanUp() { }

    public void Dispose() => IsPlayable = false;

    public void SetRemind(bool isRemind) { }

    public void OnUpdateInMainPhase() { }

    public void RefreshHandCost(CardCostType type) { }

    public void TemporaryHide() { }

    public void AssignCardByKey(int key, ICardContainer card) { }

    public void UnModifyCard(ICardContainer card) { }

    static List<ICardContainer> Views(List<CardBehaviorData> cards) => cards.ConvertAll(static ICardContainer (card) => new UnseenCard(card, -1));

    /// <summary>Plays a card for which other cards must be given up.</summary>
    bool TryPlayForOthers(UnseenCard view)
    {
        var record = view.cardData.record!;
        DiscardParam param = new() { max = record.requiredDiscardTime, type = record.modifyHandType };
        var picked = PickFromHand(param, view.cardData);
        if (!HandRules.IsEnough(param, picked.Count)) return false;
        Hero.RemoveCardThatDiscard(view);
        bool isAllowed = false;
        Hero.OnTryToPlayCard(view, view.cardData, () => isAllowed = true);
        if (!isAllowed) return true;
        Hero.FinishDiscard(picked, param.type);
        Hero.AddCardPlayCounter(view.cardData);
        Hero.ExecuteCardById(view, picked.ConvertAll(static card => card.cardData), isAuto: false, isTriggerCondition: true);
        return true;
    }

    List<ICardContainer> PickFromHand(DiscardParam param, CardBehaviorData? except)
    {
        List<ICardContainer> picked = [];
        var hand = Hero.drawManager.GetHand()!;
        foreach (int i in Enumerable.Range(0, hand.Count).OrderBy(place => KeepValue(hand[place])))
        {
            if (ReferenceEquals(hand[i], except)) continue;
            if (HandRules.IsAllowToPush(Hero, param, picked, hand[i], out _)) picked.Add(new UnseenCard(hand[i], i));
            // Without a required number, one card is enough.
            if (param.max < 1 && picked.Count > 0) break;
        }
        return picked;
    }
}
