using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Hand;

/// <summary>
/// Displays the changes of the hand one after the other. Changes refer to cards by their index at that moment; if they also contain the card itself,
/// it is found even if its index has changed.
/// </summary>
public partial class PlayerDeckControllerNew
{
    /// <summary>The centre of the stage, near which cards are shown that were not played by the player.</summary>
    static readonly Vector2 Middle = Vector2.Zero;

    readonly Queue<(HandLogData Job, Action? Callback)> _jobs = [];

    /// <summary>Whether a queued change is being displayed.</summary>
    public bool isExecuting { get; private set; }

    public void AddJob(HandLogData job, Action? callback)
    {
        if (isDisposed)
        {
            Log.Error("unit feedback already disposed");
            return;
        }
        _jobs.Enqueue((job, callback));
        if (!isExecuting) StartRoutine(TryExecute());
    }

    public void ForceExecute(HandLogData job, Action? callback)
    {
        if (!isDisposed) StartRoutine(ForceOnExecute(job, callback));
    }

    /// <summary>Displays a change without sound or delay if that is supported, otherwise as usual but without waiting for the queue.</summary>
    [UnusedByGame]
    public void OnForceExecute(HandLogData log)
    {
        if (isDisposed) return;
        switch (log.type)
        {
            case HandExecutingJobType.Draw:
                AddCardFromDrawPile(HandChange.Draw(log));
                break;
            case HandExecutingJobType.InsertAlreadyExistCard:
                var (card, place) = HandChange.InsertAlreadyExistCard(log);
                InitCard(deckUI.OnGenCard(place, 1), card);
                break;
            case HandExecutingJobType.InteractWithCardBehaviorData:
                Find(HandChange.InteractWithCardBehaviorData(log))?.InteractWithCardData();
                break;
            default:
                // The first step of the other changes already takes effect at once.
                ForceExecute(log, null);
                break;
        }
    }

    IEnumerator<Wait> TryExecute()
    {
        while (!isExecuting && _jobs.TryDequeue(out var next))
        {
            isExecuting = true;
            // Runs in a routine of its own, so that an error in one change does not stop the battle.
            yield return StartRoutine(OnExecute(next.Job));
            isExecuting = false;
            FindIndices();
            next.Callback?.Invoke();
        }
    }

    IEnumerator<Wait> ForceOnExecute(HandLogData job, Action? callback)
    {
        yield return StartRoutine(OnExecute(job));
        callback?.Invoke();
    }

    /// <summary>An iterator, so that the arguments are read inside its routine as well: an error there ends only this change.</summary>
    IEnumerator<Wait> OnExecute(HandLogData job)
    {
        var steps = StepsOf(job);
        while (steps.MoveNext()) yield return steps.Current;
    }

    IEnumerator<Wait> StepsOf(HandLogData job) => job.type switch
    {
        HandExecutingJobType.Draw => Draw(HandChange.Draw(job)),
        HandExecutingJobType.Execute => Do(View(HandChange.Execute(job)).GoToExecute),
        HandExecutingJobType.MultipleTimeExecute => Repeat(HandChange.MultipleTimeExecute(job)),
        HandExecutingJobType.ExecuteByCardKey => ExecuteByCardKey(HandChange.ExecuteByCardKey(job)),
        HandExecutingJobType.MultipleTimeExecuteByCardKey => RepeatByCardKey(HandChange.MultipleTimeExecuteByCardKey(job)),
        HandExecutingJobType.InsertInitedCard => Insert([View(HandChange.InsertInitedCard(job))]),
        HandExecutingJobType.InsertListInitedCard => Insert(Views(HandChange.InsertListInitedCard(job))),
        HandExecutingJobType.InsertAlreadyExistCard => Appear([HandChange.InsertAlreadyExistCard(job)]),
        HandExecutingJobType.InsertAlreadyListExistCard => Appear(HandChange.InsertAlreadyListExistCard(job)),
        HandExecutingJobType.AutoExecuteInHand => MoveOutOfHand(HandChange.AutoExecuteInHand(job)),
        HandExecutingJobType.CardFleet => Fleet(Find(HandChange.CardFleet(job))),
        HandExecutingJobType.AutoExecuteWhenDraw => ShowOutsideHand(HandChange.AutoExecuteWhenDraw(job)),
        HandExecutingJobType.DoubleAutoExecuteInStartingHand => ShowFromStartingHand(HandChange.DoubleAutoExecuteInStartingHand(job)),
        HandExecutingJobType.Discard => Go(HandChange.Discard(job), static card => card.DiscardState, 0),
        HandExecutingJobType.MoveCardIntoAnotherPipe => MoveBetweenPiles(HandChange.MoveCardIntoAnotherPipe(job)),
        HandExecutingJobType.DiscardByIndex => RemoveFromHand(Find(HandChange.DiscardByIndex(job)), static card => card.DiscardState, 0),
        HandExecutingJobType.MoveCardToDrawPileByIndex =>
            RemoveFromHand(Find(HandChange.MoveCardToDrawPileByIndex(job)), static card => card.GoBackToDrawPileState, .2),
        HandExecutingJobType.MoveAllCardToDrawPile => RemoveAllFromHand(listCard, static card => card.GoBackToDrawPileState, .2),
        HandExecutingJobType.MoveCardToDrawPile => Go(HandChange.MoveCardToDrawPile(job), static card => card.GoBackToDrawPileState, .3),
        HandExecutingJobType.CardTransform => Transform(HandChange.CardTransform(job)),
        HandExecutingJobType.AddCardToDrawPile => AddCardToDrawPile(HandChange.AddCardToDrawPile(job)),
        HandExecutingJobType.SetCardBehaviorData => SetData(HandChange.SetCardBehaviorData(job)),
        HandExecutingJobType.InteractWithCardBehaviorData => Interact(Find(HandChange.InteractWithCardBehaviorData(job))),
        HandExecutingJobType.UpdateTimeLife => Do(() => listCard.ForEach(static card => card.SetTimeLife())),
        HandExecutingJobType.Cloning => Clone(HandChange.Cloning(job)),
        HandExecutingJobType.ExecuteInDiscardPanel => ExecuteInDiscardPanel(View(HandChange.ExecuteInDiscardPanel(job))),
        HandExecutingJobType.BurnCard => Do(View(HandChange.BurnCard(job)).GoToBurn, 1.3),
        HandExecutingJobType.BurnCardByKey => Do(() => _cardByKey.GetValueOrDefault(HandChange.BurnCardByKey(job))?.GoToBurn(), .15),
        HandExecutingJobType.BurnCardByIndices => RemoveAllFromHand(FindAll(HandChange.BurnCardByIndices(job)), static card => card.BurnState, .15),
        HandExecutingJobType.AddInitedCardIntoDrawPile => SendToDrawPile(Views(HandChange.AddInitedCardIntoDrawPile(job))),
        HandExecutingJobType.CloneCardFromPosition => CloneFrom(HandChange.CloneCardFromPosition(job)),
        HandExecutingJobType.DrawThenBurn => BurnInMiddle([HandChange.DrawThenBurn(job)], DeckIndex.InDrawPipe, 0),
        HandExecutingJobType.InsertGemInHand => InsertGems(HandChange.InsertGemInHand(job)),
        HandExecutingJobType.BurnSameCardFromPile => BurnFromPile(HandChange.BurnSameCardFromPile(job)),
        HandExecutingJobType.InteractWithCMiltipleardBehaviorData => Interact(FindAll(HandChange.InteractWithCMiltipleardBehaviorData(job))),
        HandExecutingJobType.RemoveCardByIndices => RemoveAllFromHand(FindAll(HandChange.RemoveCardByIndices(job)), static card => card.ConsumeState, .15),
        HandExecutingJobType.MoveCardTrailIntoAnotherPipe => SwapPiles(HandChange.MoveCardTrailIntoAnotherPipe(job)),
        HandExecutingJobType.MoveHandAround => MoveAround(HandChange.MoveHandAround(job)),
        HandExecutingJobType.UpdateHandData => Do(FindIndices),
        HandExecutingJobType.FivePieceSet => ShowSet(HandChange.FivePieceSet(job)),
        _ => Do(static () => { }),
    };

    /// <summary>Without the cards that were never displayed.</summary>
    static List<CardContainer> Views(IEnumerable<ICardContainer> cards) => [.. cards.OfType<CardContainer>()];

    static CardContainer View(ICardContainer card) => (CardContainer)card;

    static Wait Pause(double seconds) => UnitFeedbackJobManager.instance.Pause(seconds);

    static void PlayArrival() => AudioController.instance.PlayAudioCueSO("card_draw");

    CardContainer? At(int index) => index >= 0 && index < listCard.Count ? listCard[index] : null;

    /// <summary>Finds a card by its index, or by the card itself if that is known and has moved.</summary>
    CardContainer? Find((int Index, CardBehaviorData? Card) held)
    {
        var there = At(held.Index);
        if (held.Card is null || ReferenceEquals(there?.cardData, held.Card)) return there;
        return listCard.Find(view => ReferenceEquals(view.cardData, held.Card));
    }

    List<CardContainer> FindAll(IEnumerable<(int Index, CardBehaviorData? Card)> held) => [.. held.Select(Find).OfType<CardContainer>().Distinct()];

    static IEnumerator<Wait> Do(Action action, double seconds = 0)
    {
        action();
        if (seconds > 0) yield return Pause(seconds);
    }

    static IEnumerator<Wait> Go(ICardContainer card, Func<CardContainer, CardState> way, double seconds)
    {
        var view = View(card);
        return Do(() => view.GotoState(way(view)), seconds);
    }

    IEnumerator<Wait> Draw(CardBehaviorData data)
    {
        PlayArrival();
        var card = AddCardFromDrawPile(data);
        yield return Pause(.1);
        card.TryTransform();
    }

    static IEnumerator<Wait> Repeat((ICardContainer Card, bool IsFirst) turn) => Repeat(View(turn.Card), turn.IsFirst);

    IEnumerator<Wait> RepeatByCardKey((int Key, bool IsFirst) turn) => Repeat(_cardByKey.GetValueOrDefault(turn.Key), turn.IsFirst);

    /// <summary>Shows that a card is executed several times.</summary>
    static IEnumerator<Wait> Repeat(CardContainer? card, bool isFirst)
    {
        if (card is null) yield break;
        if (isFirst) card.CardBeingInteract();
        else card.GotoState(card.AutoExecuteDoubleState);
        yield return Pause(isFirst ? .2 : .7);
    }

    IEnumerator<Wait> ExecuteByCardKey((int Key, int HydroCharge, bool IsDiscarded) played)
    {
        if (!_cardByKey.Remove(played.Key, out var card)) yield break;
        if (played.IsDiscarded && played.HydroCharge >= CardBehaviorData.HYDRO_CHARGE_SECOND_STAGE)
        {
            card.GotoState(card.GoBackToDrawPileState);
            yield break;
        }
        card.GoToExecute();
        yield return Pause(.15);
    }

    IEnumerator<Wait> Insert(List<CardContainer> cards)
    {
        PlayArrival();
        foreach (var card in cards) InsertInitedCardIntoHand(card);
        foreach (var card in cards)
        {
            if (card.IsTransforming)
            {
                card.IsTransforming = false;
                card.GotoState(card.TransformingState, card.cardData);
            }
            else if (!card.TryTransform())
            {
                card.OnGoBackToPosision();
            }
            card.SetBtn(IsPlayable);
        }
        ArrangeCards();
        yield break;
    }

    /// <summary>Adds cards that are already visible elsewhere, one after the other.</summary>
    IEnumerator<Wait> Appear(List<(CardBehaviorData Card, Vector2 Place)> cards)
    {
        PlayArrival();
        List<CardContainer> added = [];
        foreach (var (data, place) in cards)
        {
            var card = deckUI.OnGenCard(place, 1 / CardContainer.FaceScale);
            listCard.Add(card);
            deckUI.CalculatePos();
            card.Init(data, listCard.Count - 1);
            card.GoToEmpty();
            added.Add(card);
        }
        Renumber();
        foreach (var card in added)
        {
            yield return Wait.Frames(2);
            // A later change may have removed the card in the meantime.
            if (!listCard.Contains(card)) continue;
            if (!card.TryTransform()) card.OnSpawn();
            ArrangeCards();
        }
    }

    IEnumerator<Wait> MoveOutOfHand((int Index, int Key, CardBehaviorData? Card) acting)
    {
        if (Find((acting.Index, acting.Card)) is not { } card) yield break;
        PlayArrival();
        RemoveFromFan(card);
        PutOutside(card);
        card.GoToEmpty();
        card.MoveTo(Middle + Chance.Looks.InsideUnitCircle(), .15);
        card.RotateTo(Vector2.UnitY, .1);
        card.ScaleTo(1, .1);
        _cardByKey[acting.Key] = card;
        yield return Pause(.3);
    }

    /// <summary>Removes a card from the hand.</summary>
    IEnumerator<Wait> RemoveFromHand(CardContainer? card, Func<CardContainer, CardState> way, double seconds) =>
        RemoveAllFromHand(card is null ? [] : [card], way, seconds);

    IEnumerator<Wait> Fleet(CardContainer? card)
    {
        PlayArrival();
        return RemoveFromHand(card, static fleeting => fleeting.FleetingState, .2);
    }

    IEnumerator<Wait> RemoveAllFromHand(List<CardContainer> cards, Func<CardContainer, CardState> way, double seconds)
    {
        if (cards.Count == 0) yield break;
        foreach (var card in cards.ToList())
        {
            PutOutside(card);
            RemoveFromFan(card);
            card.GotoState(way(card));
        }
        if (seconds > 0) yield return Pause(seconds);
    }

    /// <summary>Initialises a card that is shown outside the hand for a moment.</summary>
    CardContainer InitOutsideHand(CardContainer card, CardBehaviorData data, CardState entry)
    {
        PutOutside(card);
        card.SetEntryState(entry);
        card.Init(data, -1);
        return card;
    }

    IEnumerator<Wait> ShowOutsideHand((CardBehaviorData Card, int Key) acting)
    {
        var card = deckUI.OnGenCard();
        InitOutsideHand(card, acting.Card, card.EmptyState);
        card.ScaleTo(1, .1);
        card.MoveTo(Middle + new Vector2(Chance.Looks.NextFloat(-1, 1), 0), .15);
        _cardByKey[acting.Key] = card;
        yield return Pause(.3);
    }

    IEnumerator<Wait> ShowFromStartingHand((CardBehaviorData Card, Vector2 Place, int Key) acting)
    {
        var card = deckUI.OnGenCard(acting.Place, 1);
        _cardByKey[acting.Key] = InitOutsideHand(card, acting.Card, card.EmptyState);
        yield return Pause(.5);
    }

    static IEnumerator<Wait> MoveBetweenPiles((PileMove Cards, DeckIndex From, bool IsWaiting) move)
    {
        AudioController.instance.PlayAudioCueSO("shuffle");
        SendTrails(move.Cards, move.From);
        if (move.IsWaiting) yield return Pause(.5);
    }

    static IEnumerator<Wait> SwapPiles((int Count, DeckIndex From) move)
    {
        const int fewest = 4;
        return MoveBetweenPiles((new PileMove(Math.Max(move.Count, fewest), []), move.From, false));
    }

    static void SendTrails(PileMove move, DeckIndex from)
    {
        bool isDrawPile = from == DeckIndex.InDrawPipe;
        var (start, target) = (PlayerDeckUI.PileInWorld(from), PlayerDeckUI.PileInWorld(isDrawPile ? DeckIndex.InDiscardPipe : DeckIndex.InDrawPipe));
        // Always bends upwards, because the piles lie at the lower edge of the window.
        float height = target.Y >= start.Y ? -.4f : .4f;
        for (int i = 0; i < move.Count; i++)
        {
            var trail = CardTrailControl.Get();
            trail.ScreenPlace = Layers.WorldToPixels(start);
            trail.PileToPile(.5f, height, target, true, .05 * i);
            if (i < move.Cards.Count) trail.ShowFace(move.Cards[i]);
        }
    }

    IEnumerator<Wait> Transform((int Index, CardBehaviorData Card) entry)
    {
        if (Find(entry) is { } card) card.GotoState(card.TransformingState, entry.Card);
        yield break;
    }

    IEnumerator<Wait> SetData((int Index, CardBehaviorData Card) entry)
    {
        At(entry.Index)?.SetCardData(entry.Card, false);
        yield break;
    }

    IEnumerator<Wait> AddCardToDrawPile((Int2 Id, Vector2 Place, int Count) added)
    {
        var card = deckUI.OnGenCard(added.Place + Chance.Looks.InsideUnitCircle(), 0);
        InitOutsideHand(card, new CardBehaviorData(ConfigController.ConfigCardData.GetRecordByKeySearch(added.Id)!, null, DeckIndex.InDeck), card.EmptyState);
        card.ScaleTo(1, .15);
        yield return Pause(.35);
        var from = card.ScreenPlace;
        card.Release();
        for (int i = 0; i < added.Count; i++) SendToDrawPile(from);
        yield return Pause(.15);
    }

    IEnumerator<Wait> SendToDrawPile(List<CardContainer> cards)
    {
        foreach (var card in cards) card.GotoState(card.GoBackToDrawPileState);
        yield return Pause(.15);
    }

    static void SendToDrawPile(Vector2 from)
    {
        var trail = CardTrailControl.Get();
        trail.ScreenPlace = from;
        trail.Init(PlayerDeckUI.PileInWorld(DeckIndex.InDrawPipe), true);
    }

    static IEnumerator<Wait> Interact(CardContainer? card)
    {
        if (card is null) yield break;
        // The card must have reached its position before it can transform.
        if (card.cardData.NeededToTransformTo.x > 0 && card.currentState == card.BackToPositionState) yield return Wait.Seconds(.2);
        card.InteractWithCardData();
    }

    static IEnumerator<Wait> Interact(List<CardContainer> cards)
    {
        foreach (var card in cards) card.InteractWithCardData();
        if (cards.Count > 0) yield return Pause(.2);
    }

    IEnumerator<Wait> Clone((CardBehaviorData Copy, int Index, CardBehaviorData? Card) cloned)
    {
        if (Find((cloned.Index, cloned.Card)) is not { } source) yield break;
        var card = deckUI.OnGenCard(source.Position, 1);
        card.Angle = source.Angle;
        card.Init(cloned.Copy, source.Index + 1);
        card.Alpha = 0;
        source.GotoState(source.CloningState);
        yield return Wait.Seconds(.3);
        card.Alpha = 1;
        InsertInitedCardIntoHand(card);
        card.GotoState(card.CloningState);
    }

    static IEnumerator<Wait> ExecuteInDiscardPanel(CardContainer card)
    {
        card.CardBeingInteract();
        yield return Pause(.3);
        card.GotoState(card.DiscardState);
    }

    IEnumerator<Wait> CloneFrom((CardBehaviorData Copy, Vector2 Place) cloned)
    {
        var card = deckUI.OnGenCard(cloned.Place, .4f);
        InitOutsideHand(card, cloned.Copy, card.EmptyState);
        card.GotoState(card.CloningState, card.DiscardState);
        card.MoveTo(cloned.Place - Vector2.UnitX, .3);
        card.ScaleTo(1, .3);
        yield break;
    }

    IEnumerator<Wait> BurnFromPile((Int2 Id, DeckIndex Pile, int Count) burnt)
    {
        const int mostShown = 6;
        if (burnt.Count < 1) return Do(static () => { });
        CardBehaviorData data = new(ConfigController.ConfigCardData.GetRecordByKeySearch(burnt.Id)!, null, DeckIndex.InDeck);
        return BurnInMiddle([.. Enumerable.Repeat(data, Math.Min(burnt.Count, mostShown))], burnt.Pile, 1.3f);
    }

    IEnumerator<Wait> BurnInMiddle(List<CardBehaviorData> cards, DeckIndex pile, float scatter)
    {
        List<CardContainer> burning = [];
        foreach (var data in cards)
        {
            PlayArrival();
            var card = deckUI.OnGenCardFromPile(pile);
            burning.Add(InitOutsideHand(card, data, card.EmptyState));
            card.MoveTo(Middle + Chance.Looks.InsideUnitCircle() * scatter, .2);
            card.ScaleTo(1, .2);
        }
        yield return Pause(.4);
        foreach (var card in burning) card.GoToBurn();
        yield return Pause(.15);
    }

    /// <summary>Shows the cards next to each other while each receives its gem.</summary>
    IEnumerator<Wait> InsertGems(List<(CardBehaviorData Card, int Index)> entries)
    {
        float first = ModifyCardContainer.GetStartPos(entries.Count), step = ModifyCardContainer.StepOf(entries.Count);
        modifyCardContainer.ShowNight(true);
        foreach (var (i, (data, index)) in entries.Index())
        {
            if (Find((index, data)) is not { } card) continue;
            card.GoToEmpty();
            PutOutside(card);
            card.ScaleTo(.8f, .2);
            card.RotateTo(Vector2.UnitY, .1);
            card.MoveTo(modifyCardContainer.PlaceInWorld(first + step * i), .1, () => card.GotoState(card.InsertGemState, data));
        }
        yield return Wait.Seconds(.9);
        modifyCardContainer.ShowNight(false);
        ArrangeCards();
    }

    IEnumerator<Wait> MoveAround(int[] formerPlaces)
    {
        PlayArrival();
        if (formerPlaces.Length == listCard.Count)
        {
            List<CardContainer> order = [.. formerPlaces.Select(place => listCard[place])];
            listCard.Clear();
            listCard.AddRange(order);
        }
        Renumber();
        yield return Pause(.25);
    }

    /// <summary>Shows how the five cards of a set combine above the hand.</summary>
    IEnumerator<Wait> ShowSet(IReadOnlyList<int> places)
    {
        Vector2[] pyramid = [new(0, 460), new(-235, 370), new(235, 370), new(-117.5f, 205), new(117.5f, 205)];
        List<CardContainer> cards = [.. places.Select(At).OfType<CardContainer>()];
        foreach (var (i, card) in cards.Index())
        {
            card.GoToEmpty();
            card.SetLayerToTop();
            card.RotateTo(Vector2.UnitY, .05);
            card.LocalMoveTo(i < pyramid.Length ? pyramid[i] : Vector2.Zero, .5);
        }
        yield return Wait.Seconds(.8);
        foreach (var card in cards) card.GotoState(card.TransformingState);
        yield return Wait.Seconds(.8);
        foreach (var card in cards) card.OnGoBackToPosision();
    }
}
