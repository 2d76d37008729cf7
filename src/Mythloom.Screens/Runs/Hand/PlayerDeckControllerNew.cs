using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>
/// The player's hand at the lower edge of a battle. It displays the changes of the hand one after the other and passes on the player's actions; it
/// contains no game rules. The node's position is the centre of the arc.
/// </summary>
public partial class PlayerDeckControllerNew : Node, IHandView
{
    /// <summary>Heights above the lower edge of the canvas: the centre of the arc, and the line above which a released card is played.</summary>
    const float FanHeight = 149, PlayHeight = 390;

    const int Prepared = 12;

    readonly Node _fan, _outSideHandCardContainer, _cardRecycleContainer, _yLimit;
    readonly Dictionary<int, CardContainer> _cardByKey = [];

    /// <summary>The card under the pointer or being dragged.</summary>
    CardContainer? _raised;

    /// <summary>The predicted result that the health bars currently show.</summary>
    ExecutersPredictData? _previewed;

    public PlayerDeckControllerNew()
    {
        Anchor = Anchor.Bottom;
        Place = new(0, FanHeight);
        Size = Vector2.Zero;
        deckUI = new(this);
        Add(_yLimit = new Node { Size = Vector2.Zero, Place = new(0, PlayHeight - FanHeight) });
        modifyCardContainer = new(this);
        Add(modifyCardContainer.Night);
        Add(_fan = new Node { Size = Vector2.Zero });
        Add(modifyCardContainer);
        Add(_outSideHandCardContainer = new Node { Size = Vector2.Zero });
        Add(_cardRecycleContainer = new Node { Size = Vector2.Zero, On = false });
    }

    /// <summary>Height above the lower edge of the window in pixels.</summary>
    public static float PlayLine => UIGameConfig.instance.yLimit is { Alive: true } mark ? mark.ScreenPlace.Y : UIGameConfig.yLimitScreenPoint;

    public PlayerDeckUI deckUI { get; }

    public ModifyCardContainer modifyCardContainer { get; }

    /// <summary>The displayed cards from left to right.</summary>
    public List<CardContainer> listCard { get; } = [];

    public PlayerUnit? playerUnit { get; private set; }

    public PlayForetellCard? Foretell { get; private set; }

    public PlayerDeckState State { get; private set; }

    public bool IsModifying => State == PlayerDeckState.Modify;

    /// <summary>Whether the player can play cards.</summary>
    public bool IsPlayable { get; private set; }

    /// <summary>True between the end of a battle and the next one.</summary>
    public bool isDisposed { get; private set; } = true;

    /// <summary>Index of the raised card; -1 for none.</summary>
    public int currentCard => _raised is null ? -1 : listCard.IndexOf(_raised);

    /// <summary>A node that a raised card may cover. The card is lowered when the pointer moves there.</summary>
    public Node? GivesWayTo { get; set; }

    /// <summary>The card that is enlarged above the hand; null while it is dragged and while the player selects cards.</summary>
    public CardContainer? RaisedCard => !IsModifying && _raised is { } card && card.currentState == card.HoverState ? card : null;

    public void Preload()
    {
        if (!PoolManager.CheckExist(PlayerDeckUI.CARD_POOL_NAME))
            PoolManager.AddNewPool(new(PlayerDeckUI.CARD_POOL_NAME, Prepared, () => new CardContainer(this), canExpand: true, _cardRecycleContainer));
        CardTrailControl.AddPool();
    }

    /// <summary>Prepares for a new battle, or for one that continues after loading. In the latter case the hand is dealt again.</summary>
    public void Init()
    {
        Preload();
        Clear();
        isDisposed = false;
        playerUnit = CombatController.instance?.playerUnit;
        Foretell = playerUnit is null ? null : new(this, playerUnit);
        new CardBack().PrepareExactly(CardContainer.FaceScale).Forget();
        foreach (var id in (DataAPIController.IsModelNull ? null : DataAPIController.GetRefData<List<CardInHandData>?>(DataPath.LIST_DECK_DATA_CHARACTER))?
            .Select(static card => card.id).Distinct() ?? []) PrepareCard(id).Forget();
        var hand = playerUnit?.GetHand() ?? [];
        foreach (var (i, card) in hand.Index())
            AddJob(HandChange.Draw(card), i == hand.Count - 1 ? PredictionManager.instance.StartPredict : null);
    }

    /// <summary>
    /// When a unit changes its phase, which ends the turn: closes all questions, and displays the hand as it is in the game state. What the last blow has still
    /// changed there was not displayed.
    /// </summary>
    public void CleanUp()
    {
        while (modifyCardContainer.IsOpen) modifyCardContainer.Cancel();
        Foretell?.Cancel();
        foreach (var card in ActiveCards().Where(static card => !card.IsLeaving))
        {
            if (PlaceInRules(card) >= 0)
            {
                InsertInitedCardIntoHand(card);
                continue;
            }
            RemoveFromFan(card);
            card.PutAway(isHeard: true);
        }
        _cardByKey.Clear();
        RefreshHand();
    }

    /// <summary>Cleans up after the battle. The remaining cards sink out of sight.</summary>
    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        if (Active) listCard.ForEach(static card => card.Sink());
        Clear();
    }

    public void SetPlayable(bool isPlayable)
    {
        IsPlayable = isPlayable;
        foreach (var card in listCard)
        {
            card.SetBtn(isPlayable);
            if (isPlayable) card.RefreshRules();
        }
    }

    public void SetRemind(bool isRemind)
    {
        foreach (var card in listCard) card.SetRemind(isRemind);
    }

    public void RefreshHandCost(CardCostType type)
    {
        foreach (var card in listCard) card.UpdateCost(type);
    }

    public void AssignCardByKey(int key, ICardContainer card) => _cardByKey[key] = (CardContainer)card;

    public void TemporaryHide() => OnHoverCardByIndex(-1);

    /// <summary>Removes a card from the displayed hand and closes the gap.</summary>
    public void RemoveFromFan(CardContainer card)
    {
        if (!listCard.Remove(card)) return;
        card.HandIndex = -1;
        if (_raised == card) _raised = null;
        Renumber();
    }

    /// <summary>Inserts a card at the position that it has in the hand of the game state, unless it is displayed there already.</summary>
    public void InsertInitedCardIntoHand(CardContainer card)
    {
        if (listCard.Contains(card)) return;
        var hand = playerUnit!.GetHand()!;
        int index = PlaceIn(hand, card), place = index < 0 ? -1 : listCard.FindIndex(other => PlaceIn(hand, other) > index);
        listCard.Insert(place < 0 ? listCard.Count : place, card);
        ReturnToFan(card);
        Renumber();
    }

    /// <summary>Adds a new card at the right end, from its current position.</summary>
    public void InitCard(CardContainer card, CardBehaviorData data)
    {
        listCard.Add(card);
        deckUI.CalculatePos();
        card.Init(data, listCard.Count - 1);
        card.OnSpawn();
        ArrangeCards();
    }

    public CardContainer AddCardFromDrawPile(CardBehaviorData data)
    {
        var card = deckUI.OnGenCard();
        InitCard(card, data);
        return card;
    }

    /// <summary>Rebuilds the displayed hand from the game state, after an error.</summary>
    public void RefreshHand()
    {
        modifyCardContainer.Cancel();
        _raised = null;
        var hand = playerUnit?.GetHand() ?? [];
        while (listCard.Count > hand.Count)
        {
            var surplus = listCard[^1];
            listCard.RemoveAt(listCard.Count - 1);
            surplus.Release();
        }
        for (int i = 0; i < hand.Count; i++)
        {
            if (i == listCard.Count) listCard.Add(deckUI.OnGenCard());
            if (listCard[i].isDispose || !ReferenceEquals(listCard[i].cardData, hand[i])) listCard[i].Init(hand[i], i);
        }
        Renumber();
        foreach (var card in listCard) card.OnGoBackToPosision();
    }

    /// <summary>Paints a card in advance as it is seen in the hand and when dragged.</summary>
    public static Task PrepareCard(Int2 id) =>
        Task.WhenAll(CardContainerUI.Prepare(id, CardContainer.FaceScale), HeldCard.Prepare(id, CardContainer.FaceScale));

    /// <summary>Makes the card a child of the hand again, wherever it was.</summary>
    internal void ReturnToFan(CardContainer card) => card.MoveTo(_fan);

    internal void PutOutside(CardContainer card) => card.MoveTo(_outSideHandCardContainer);

    internal Node Fan => _fan;

    /// <summary>Index of the card in the hand of the game state; -1 if it is no longer there.</summary>
    internal int PlaceInRules(CardContainer card) => PlaceIn(playerUnit?.GetHand() ?? [], card);

    protected override void OnDisabled() => GameManager.SwitchCursor(CursorMode.Normal);

    protected override void OnLateUpdate()
    {
        GameManager.SwitchCursor(
            _raised is null ? CursorMode.Normal : _raised.currentState == _raised.DraggingState ? CursorMode.Dragging : CursorMode.Hover);
        var outcome = IsPlayable && !IsModifying && !isExecuting ? _raised?.PredictData : null;
        if (outcome == _previewed) return;
        _previewed = outcome;
        CombatController.instance?.PreviewPredictData(outcome);
    }

    protected override void OnEnabled() => UIGameConfig.instance.yLimit = _yLimit;

    static IEnumerable<CardContainer> ActiveCards() =>
        PoolManager.GetCustomPool(PlayerDeckUI.CARD_POOL_NAME)?.OfType<CardContainer>().Where(card => card.Active && !card.isDispose).ToList() ?? [];

    /// <summary>Updates the displayed indices of all cards and moves them to their positions.</summary>
    void Renumber()
    {
        for (int i = 0; i < listCard.Count; i++) listCard[i].HandIndex = i;
        deckUI.CalculatePos();
        ArrangeCards();
    }

    /// <summary>Updates the indices of all cards in the game state, which may be ahead of the display.</summary>
    void FindIndices()
    {
        var hand = playerUnit?.GetHand() ?? [];
        foreach (var card in listCard)
        {
            if (PlaceIn(hand, card) is >= 0 and var index) card.SetIndex(index);
        }
    }

    static int PlaceIn(List<CardBehaviorData> hand, CardContainer card) => hand.FindIndex(data => ReferenceEquals(data, card.cardData));

    void Clear()
    {
        StopRoutines();
        _jobs.Clear();
        isExecuting = false;
        _raised = null;
        _isHeld = false;
        State = PlayerDeckState.Normal;
        modifyCardContainer.Close();
        Foretell?.Close();
        _cardByKey.Clear();
        listCard.Clear();
        PoolManager.DisablePool(PlayerDeckUI.CARD_POOL_NAME);
    }
}
