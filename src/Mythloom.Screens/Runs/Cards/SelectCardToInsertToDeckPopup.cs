using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Lets the player choose up to a number of cards for the deck. It has no back button, but it can be confirmed without any card.</summary>
public sealed class SelectCardToInsertToDeckPopup : CardListPanel, ICardPreviewSelectedDelegate
{
    const int Columns = 4;

    readonly Heading _heading = new() { Place = new(0, 370) };
    readonly TextButton btnConfirm, _takeNone;
    InsertCardParam param;
    bool isSelected;

    public SelectCardToInsertToDeckPopup() : base(Columns, cardScale: 1.15f)
    {
        BackButton.On = false;
        List.PassTapsTo(this);
        Sheet.Add(_heading, btnConfirm = Way(isCall: true), _takeNone = Way(isCall: false));

        TextButton Way(bool isCall) => new("", isCall)
        {
            Name = "Confirm cards", Anchor = Anchor.BottomRight, Place = new(-60, 32), Size = new(300, 88), Clicked = OnConfirm,
        };
    }

    public bool IsSelectable => true;

    public int MaxCardSelect => param.maxCardSelect;

    protected override bool TakesEscape => Interactable;

    public void OnShow(InsertCardParam asked, IReadOnlyList<CardInHandData> cardData)
    {
        Open();
        (param, isSelected) = (asked, false);
        List.Setup(cardData);
        (_heading.On, _heading.Text) = (cardData.Count <= Columns, Texts.General(MaxCardSelect == 1 ? "choose_a_card" : "choose_amount_card", MaxCardSelect));
        (btnConfirm.Caption.Text, _takeNone.Caption.Text) = (Texts.General("confirm"), Texts.General("take_none"));
        Count();
    }

    public void OnHide() => Close();

    public void OnSelect(CardInHandData card) => Count();

    public void OnDeselect(CardInHandData card) => Count();

    /// <summary>Escape only clears the selection. It does not close the panel, because the offer was already paid for.</summary>
    protected override void OnBack()
    {
        if (List.Picked.Count == 0) FlashNoti.OnShow("pick_or_take_none");
        List.ClearMarks();
        Count();
    }

    void OnConfirm()
    {
        if (isSelected) return;
        isSelected = true;
        param.onSelected(List.Picked);
    }

    void Count()
    {
        Hint.Text = Texts.General("select_paladin_cards", List.Picked.Count, MaxCardSelect);
        (btnConfirm.On, _takeNone.On) = (List.Picked.Count > 0, List.Picked.Count == 0);
    }
}
