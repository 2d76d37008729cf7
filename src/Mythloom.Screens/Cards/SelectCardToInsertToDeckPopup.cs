using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Lets the player pick up to so many cards for the deck. There is no way back, but he may confirm without any.</summary>
public sealed class SelectCardToInsertToDeckPopup : CardListPanel, ICardPreviewSelectedDelegate
{
    readonly TextButton btnConfirm;
    InsertCardParam param;
    bool isSelected;

    public SelectCardToInsertToDeckPopup() : base(columns: 5)
    {
        BackButton.On = false;
        List.Serve(this);
        Sheet.Add(btnConfirm = new TextButton("", isCall: true)
        {
            Name = "Confirm cards", Anchor = Anchor.BottomRight, Place = new(-60, 32), Size = new(300, 88), Clicked = OnConfirm,
        });
    }

    public bool IsSelectable => true;

    public int MaxCardSelect => param.maxCardSelect;

    public void OnShow(InsertCardParam asked, IReadOnlyList<CardInHandData> cardData)
    {
        Open();
        (param, isSelected) = (asked, false);
        List.Setup(cardData);
        Count();
    }

    public void OnHide() => Close();

    public void OnSelect(CardInHandData card) => Count();

    public void OnDeselect(CardInHandData card) => Count();

    protected override void OnBack() => OnHide();

    void OnConfirm()
    {
        if (isSelected) return;
        isSelected = true;
        param.onSelected(List.Picked);
    }

    void Count()
    {
        Hint.Text = Texts.General("select_paladin_cards", List.Picked.Count, MaxCardSelect);
        btnConfirm.Caption.Text = Texts.General(List.Picked.Count > 0 ? "confirm" : "take_none");
    }
}
