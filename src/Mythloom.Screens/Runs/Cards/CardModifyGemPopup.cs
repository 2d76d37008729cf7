using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Lets the player choose a card and a gem to insert, or a card to remove its gem from. It takes the payment; the manager changes the card.</summary>
public sealed class CardModifyGemPopup : CardWorkbench
{
    const float CardScale = 1.2f;

    readonly Node cardHolder;
    readonly CardContainerUI cardUI = new() { Name = "Picked card", Scale = new(CardScale), RestingScale = CardScale };
    readonly CardTooltipTrigger _words;
    readonly GemTray _tray = new() { Place = new(200, 50) };
    readonly GemAnimation _stage = new();

    /// <summary>On the edge of the card's picture, where it covers neither souls nor rules.</summary>
    readonly RoundButton btnInfo = new(MaterialIconKind.InformationVariant, 26)
    {
        Name = "Card info", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(0, -130),
    };
    ICardModifyGemManager Manager = null!;
    List<CardInHandData> _listCard = [];
    CardModifyGemState _state;
    bool IsShowGemValue;

    public CardModifyGemPopup()
    {
        cardHolder = AddCardSlot(CardScale, default, MaterialIconKind.RecordCircle).With(cardUI, btnInfo);
        btnInfo.Clicked = OnClickInfo;
        cardUI.Add(_words = new CardTooltipTrigger(cardUI));
        cardUI.Clicked = () => PreviewInfoCard.instance.OnSelect(cardUI.data!);
        Board.Add(_tray);
        Add(_stage);
        (List.Tapped, _tray.Changed) = (OnSelectCard, ShowPicks);
    }

    bool IsAttaching => _state == CardModifyGemState.Attach;

    CardInHandData? CurrentCard => List.Picked.FirstOrDefault();

    public void OnShow(List<CardInHandData> cards, BlackSmithData dataState, ICardModifyGemManager manager, bool isShowGemValue)
    {
        Open();
        _listCard = [.. cards];
        _state = dataState.type;
        Manager = manager;
        IsShowGemValue = isShowGemValue;
        (Board.Title, BackButton.Caption.Text) = (Texts.General(IsAttaching ? "attach_gem_service" : "remove_gem_service"), Texts.General(manager.KeyLeave));
        (_words.ExplainsGem, _tray.On, cardHolder.Place) = (!IsAttaching, IsAttaching, new(IsAttaching ? -230 : 0, 50));
        Hint.Text = Texts.General(IsAttaching ? "attach_gem_hint" : "remove_gem_hint");
        if (manager.Warning.Length > 0) Hint.Text += $"\n{manager.Warning}";
        ShowBoard(hasWork: cards.Count > 0);
        Reset(Texts.General(!IsAttaching ? "no_card_has_gem" : manager.IsUseGemWithInventory ? "no_card_takes_gem" : "every_card_has_gem"));
    }

    protected override void OnBack() => Close(Manager.OnReturn);

    protected override void OnConfirm()
    {
        if (!GemService.TryPay(Manager))
        {
            RefusePrice();
            return;
        }
        var card = CurrentCard!;
        // Copied, because the manager may change the card.
        var (before, from) = (card.Clone(), cardUI.ScreenPlace);
        int gem = IsAttaching ? _tray.Picked : card.GetGemID();
        bool goesOn = Manager.OnAction(_state, card, gem, out var status);
        _listCard.RemoveAll(listed => ReferenceEquals(listed, card));
        Sheet.Interactable = false;
        cardUI.On = false;
        btnInfo.On = false;
        Action done = goesOn ? () => Reset() : () => Close(Manager.OnAutoReturn);
        if (!IsAttaching) _stage.Remove(before, status, from, done);
        else if (!goesOn && Manager.IsRemoveCardIfAttachFail) _stage.Burn(before, from, done);
        else _stage.Attach(before, gem, from, done);
    }

    void OnClickInfo() => PopupController.instance.ShowPopup(new CardInfoPopupParam(CurrentCard!));

    /// <param name="emptyText">Shown if there are no cards.</param>
    void Reset(string emptyText = "")
    {
        Sheet.Interactable = true;
        List.Setup(_listCard, emptyText);
        _tray.Show([], IsShowGemValue, "pick_card_first");
        ShowPicks();
    }

    void OnSelectCard(int place)
    {
        if (List.IsMarked(place)) return;
        List.ClearMarks();
        List.Mark(place, true);
        var gems = GemService.GemsFor(CurrentCard!, Manager);
        _tray.Show(gems, IsShowGemValue, gems.Count > 0 ? "pick_gem" : "card_takes_no_gem");
        ShowPicks();
    }

    void ShowPicks()
    {
        var card = CurrentCard;
        (cardUI.On, btnInfo.On) = (card != null, card != null && IsAttaching);
        if (card != null) cardUI.Init(_tray.Preview(card), true);
        ShowPrice(Manager.Cost, "confirm", isReady: card != null && (!IsAttaching || _tray.Picked > 0));
    }
}
