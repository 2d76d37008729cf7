using System.Numerics;
using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>
/// The selection area above the hand: the cards that the player has selected, or from which he can choose. It knows which cards are allowed and how
/// many. Further requests are queued while it is open.
/// </summary>
public sealed class ModifyCardContainer : Node
{
    const float WIDTH = 235, SPACE = 15, ScaleAlone = 1.3f, ScaleInRow = 1.08f;

    /// <summary>Heights above the centre of the hand.</summary>
    const float CardHeight = 523, TitleHeight = 795, ButtonHeight = 237;

    readonly PlayerDeckControllerNew _parent;
    readonly Picture _night = new(Colour.Night.Fade(.62f)) { Size = new(6000, 3000), Alpha = 0, On = false, Catches = true };
    readonly Heading _title;
    readonly TextButton _confirm, _back;
    readonly Queue<Action> _paramQueue = [];
    DiscardParam _param = new();

    public ModifyCardContainer(PlayerDeckControllerNew parent)
    {
        _parent = parent;
        Size = Vector2.Zero;
        Add(_title = new Heading { Place = new(0, TitleHeight), On = false });
        Add(_confirm = new TextButton("", isCall: true) { Size = new(320, 96), Place = new(0, ButtonHeight), On = false, Clicked = OnClickConfirm });
        Add(_back = new TextButton(Texts.General("back"), icon: MaterialIconKind.ArrowLeft)
        {
            Size = new(210, 78), Place = new(295, ButtonHeight), On = false, Clicked = OnClickBack,
        });
    }

    /// <summary>Darkens the stage, but not the hand.</summary>
    public Node Night => _night;

    /// <summary>In the order in which they were selected.</summary>
    public List<CardContainer> listCard { get; private set; } = [];

    public Button ConfirmButton => _confirm;

    public bool IsOpen { get; private set; }

    bool IsEnough => _param.type == ModifyHandType.Reveal || listCard.Count > 0 && HandRules.IsEnough(_param, listCard.Count);

    public static float StepOf(int count) => WIDTH + SPACE - SPACE * Math.Max(0, count - 6);

    /// <summary>Distance from the centre to the first card of a row.</summary>
    public static float GetStartPos(int count) => -StepOf(count) * Math.Max(0, count - 1) / 2;

    public bool Holds(CardContainer card) => IsOpen && listCard.Contains(card);

    /// <param name="initCard">The cards to choose from; empty if the player selects from his hand.</param>
    public void OnShow(DiscardParam param, List<CardContainer> initCard)
    {
        _param = param;
        listCard = initCard;
        IsOpen = true;
        ClickJudge.OnChanged(_parent);
        var (_, _, button) = Words();
        _confirm.Caption.Text = Texts.General(param.btnDiscard.Length > 0 ? param.btnDiscard : button);
        _back.On = param.onCancel is not null;
        _title.On = true;
        ShowNight(true);
        RecalculatePos();
    }

    /// <summary>Returns whether a card of the hand can be selected, and otherwise the reason.</summary>
    public bool IsAllowToPush(CardContainer card, out string? reason) =>
        HandRules.IsAllowToPush(_parent.playerUnit!, _param, listCard, card.cardData, out reason);

    public void Push(CardContainer card)
    {
        listCard.Add(card);
        RecalculatePos();
    }

    public void Pop(CardContainer card)
    {
        listCard.Remove(card);
        RecalculatePos();
    }

    /// <summary>Moves the given card to the hand, if any, and passes the remaining ones to the callback of the request.</summary>
    public void PopAndReturn(CardContainer? card, bool isDrawing)
    {
        if (card is not null)
        {
            listCard.Remove(card);
            _parent.Insert(card, isDrawing);
        }
        Finish(_param.callback);
    }

    /// <summary>As <see cref="PopAndReturn"/>, but the card is not added to the hand.</summary>
    public void TakeOut(CardContainer card)
    {
        listCard.Remove(card);
        card.GoToEmpty();
        Finish(_param.callback);
    }

    public void AddToQueue(Action request) => _paramQueue.Enqueue(request);

    /// <summary>Cancels the selection, even if the player is not allowed to. Offered cards are all left.</summary>
    public void Cancel()
    {
        if (!IsOpen) return;
        if (_param.type is ModifyHandType.SelectCardThenReturn or ModifyHandType.Reveal)
        {
            PopAndReturn(null, false);
            return;
        }
        var onCancel = _param.onCancel;
        _parent.InsertCards(listCard, false);
        Finish(null);
        onCancel?.Invoke();
    }

    /// <summary>Closes at the end of a battle without calling any callbacks.</summary>
    public void Close()
    {
        _paramQueue.Clear();
        Hide();
        // Also resets a dark layer that was shown for another reason, because it would cover the next battle.
        Tweens.Kill(_night);
        (_night.Alpha, _night.On) = (0, false);
    }

    public void ShowNight(bool isShown)
    {
        Tweens.Kill(_night);
        if (isShown) _night.On = true;
        _night.TweenAlpha(isShown ? 1 : 0, .2).OnCompleted(() => _night.On = isShown);
    }

    /// <summary>Position of a card in the row.</summary>
    public Vector2 PlaceInWorld(float x) => Layers.PixelsToWorld(ToScreen(new(x, CardHeight)));

    public void OnClickConfirm()
    {
        var chosen = listCard;
        switch (_param.type)
        {
            case ModifyHandType.Reveal:
                PopAndReturn(null, false);
                break;
            case ModifyHandType.Choose:
                _parent.InsertCards(chosen, false);
                Finish(_param.callback);
                break;
            case ModifyHandType.SelectGeneratedCardToTransform:
                _param.callback?.Invoke([.. chosen]);
                foreach (var card in chosen) card.IsTransforming = true;
                _parent.InsertCards(chosen, true);
                Finish(null);
                break;
            default:
                if (_param.onConfirmDiscard?.Invoke() == false)
                {
                    _parent.InsertCards(chosen, false);
                    Finish(null);
                    break;
                }
                // The card objects may be reused for other cards before the callback runs.
                var given = chosen.ConvertAll(static ICardContainer (card) => new UnseenCard(card.cardData, card.Index));
                var callback = _param.callback;
                _parent.FinishDiscard(chosen, _param.type);
                Finish(_ => callback?.Invoke(given));
                break;
        }
    }

    void OnClickBack()
    {
        if (_param.onCancel is not null) Cancel();
    }

    /// <summary>Closes the selection, calls the callback and starts the next request.</summary>
    void Finish(Action<List<ICardContainer>>? answer)
    {
        var cards = listCard;
        Hide();
        _parent.FinishModifyHand();
        answer?.Invoke([.. cards]);
        // If the callback has opened another request, the queue waits for that one. A request that is no longer possible does not open.
        while (!IsOpen && _paramQueue.TryDequeue(out var next)) next();
    }

    void Hide()
    {
        if (!IsOpen) return;
        (listCard, IsOpen) = ([], false);
        _title.On = _confirm.On = _back.On = false;
        ShowNight(false);
    }

    void RecalculatePos()
    {
        var (open, enough, _) = Words();
        string key = _param.titleDisard.Length > 0 ? _param.titleDisard : IsEnough ? enough : open;
        _title.Text = key.Length > 0 ? Texts.General(key, _param.max is 0 or -1 ? Texts.General("any_number") : Math.Abs(_param.max)) : "";
        _confirm.On = IsEnough && _param.type != ModifyHandType.SelectCardThenReturn;
        float first = GetStartPos(listCard.Count), step = StepOf(listCard.Count), scale = listCard.Count == 1 ? ScaleAlone : ScaleInRow;
        foreach (var (i, card) in listCard.Index())
        {
            card.FinishGotoModifyPanel(false);
            card.MoveTo(PlaceInWorld(first + step * i), .2, () => card.FinishGotoModifyPanel(true));
            card.ScaleTo(card.ModifyState.RestingScale = scale, .2);
            card.RotateTo(Vector2.UnitY, .12);
        }
    }

    (string Open, string Enough, string Button) Words() => _param.type switch
    {
        ModifyHandType.NormalDiscard or ModifyHandType.UniqueDiscard => ("select_to_discard", "confirm_to_discard", "discard"),
        ModifyHandType.ConsumeDiscard or ModifyHandType.BurnToActivate => ("select_to_burn", "confirm_to_burn", "burn"),
        ModifyHandType.SelectCardThenReturn => ("select_to_take", "select_to_take", "confirm"),
        ModifyHandType.SwapCardTypeInDrawPile => ("select_to_swap", "select_to_swap", "confirm_to_swap"),
        ModifyHandType.SelectGeneratedCardToTransform => ("select_to_transform", "confirm_to_transform", "transform_btn"),
        ModifyHandType.Reveal => ("revealing_top_card", "revealing_top_card", "confirm"),
        _ => ("", "", "confirm"),
    };
}
