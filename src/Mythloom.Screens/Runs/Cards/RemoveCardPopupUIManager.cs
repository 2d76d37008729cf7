using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Lets the player choose cards to remove and plays the burning animation. The manager does the rest.</summary>
public sealed class RemoveCardPopupUIManager : CardWorkbench
{
    const int MostStacked = 5;
    const float CardScale = 1.2f;
    static readonly Vector2 Offset = new(18, 10);

    readonly List<(CardContainerUI Card, CardMaskingObject Fire)> stackCardUI = [];
    IRemoveCardManager? _manager;
    List<CardInHandData> _currentCardDatas = [];

    public RemoveCardPopupUIManager()
    {
        var hollow = AddCardSlot(CardScale, new(0, 50), MaterialIconKind.ContentCut);
        for (int i = 0; i < MostStacked; i++)
        {
            var card = hollow.Add(new CardContainerUI { Name = $"Picked card {i}", Place = Offset * i, Scale = new(CardScale), RestingScale = CardScale });
            card.Clicked = OnDeselect;
            stackCardUI.Add((card, Add(new CardMaskingObject())));
        }
        List.Tapped = OnSelect;
    }

    /// <summary>Starts again if it is already open.</summary>
    public void OnShow(IRemoveCardManager manager)
    {
        Open();
        _manager = manager;
        _currentCardDatas = [];
        Sheet.Interactable = true;
        ForceReloadData();
    }

    public void OnHide()
    {
        _manager = null;
        Close();
    }

    protected override void OnBack() => _manager?.OnLeave();

    protected override void OnConfirm() => OnRemoveCallback(null);

    /// <summary>Puts a card at the top of the list, so that a tutorial can point at it. Clears the selection.</summary>
    public void ForceInsertNewCard(CardInHandData card)
    {
        List.Setup([card, .. List.Cards.Where(other => !ReferenceEquals(other, card))], Texts.General(_manager!.OnEmptyTitle));
        _currentCardDatas = [];
        ShowBoard(hasWork: true);
        ShowPicks();
    }

    /// <summary>Confirms the selection, as the button does.</summary>
    /// <param name="callback">Called after the manager has been notified.</param>
    public void OnRemoveCallback(Action? callback)
    {
        if (_manager is not { } manager || _currentCardDatas.Count == 0 || !Sheet.Interactable) return;
        if (!manager.GetCost(_currentCardDatas.Count).IsEnoughCurrency())
        {
            RefusePrice();
            return;
        }
        AudioController.SPlayAudioCue("card_remove");
        Sheet.Interactable = false;
        var burning = stackCardUI.FindAll(static slot => slot.Card.On);
        foreach (var (card, fire) in burning)
            fire.SetMask(card, () =>
            {
                card.On = false;
                if (card == burning[^1].Card && _manager == manager) OnBurnt(manager, callback);
            });
    }

    void OnBurnt(IRemoveCardManager manager, Action? callback)
    {
        manager.OnRemove(_currentCardDatas);
        if (_manager == manager) OnShow(manager);
        callback?.Invoke();
    }

    void ForceReloadData()
    {
        var manager = _manager!;
        Board.Title = Texts.General(manager.OnHeaderTitle);
        (BackButton.Caption.Text, BackButton.On) = (Texts.General(manager.OnBackTitle), manager.IsShowBackButton);
        Hint.Text = Texts.General(manager.Hint);
        List.Setup(ConfigController.ConfigCardData.GetAndSortCursedCard(manager.GetCardData()), Texts.General(manager.OnEmptyTitle));
        ShowBoard(hasWork: List.Cards.Count > 0 || manager.IsShowingExchange);
        ShowPicks();
    }

    void OnSelect(int place)
    {
        if (_manager is not { } manager) return;
        if (manager.IsShowingExchange)
        {
            PreviewInfoCard.instance.OnSelect(List.Cards[place]);
            return;
        }
        if (!manager.IsAllowToRemoveMultipleStack) List.ClearMarks();
        bool isNew = !List.IsMarked(place);
        List.Mark(place, isNew);
        _currentCardDatas = List.Picked;
        if (isNew) manager.OnSelect(_currentCardDatas);
        if (manager.IsShowingExchange) ForceReloadData();
        else ShowPicks();
        if (!isNew) return;
        var top = stackCardUI[Math.Min(_currentCardDatas.Count, MostStacked) - 1].Card;
        Tweens.Complete(top);
        top.PunchScale(new(.08f), .2, 2);
    }

    void OnDeselect()
    {
        if (_manager is not { IsShowingExchange: false }) return;
        List.ClearMarks();
        _currentCardDatas = [];
        ShowPicks();
    }

    /// <summary>Shows the most recently selected cards on the stack.</summary>
    void ShowPicks()
    {
        var latest = _currentCardDatas.TakeLast(MostStacked).ToList();
        foreach (var (i, (card, _)) in stackCardUI.Index())
        {
            card.On = i < latest.Count;
            if (card.On) card.Init(latest[i], false);
        }
        ShowPrice(_manager!.GetCost(Math.Max(1, _currentCardDatas.Count)), _manager.OnFreeBtnTitle, isReady: latest.Count > 0 && List.Cards.Count > 0);
    }
}
