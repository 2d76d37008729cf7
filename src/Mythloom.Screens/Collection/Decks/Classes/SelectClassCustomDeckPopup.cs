using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Library;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Selects the main class and the two sub classes of a deck. All classes are allowed; the hero only needs them when the deck is used.</summary>
public sealed class SelectClassCustomDeckPopup : PanelPopup
{
    const float Left = 250, RightTop = 60, RightFoot = 142;

    readonly DeckUIContainer _badge;
    readonly SelectClassContainer _list;
    readonly CurrentDeckPassiveInfo _passives = new() { Anchor = Anchor.TopRight, Place = new(-50, -RightTop) };
    readonly ClassCardPictures _cards = new() { Anchor = Anchor.TopRight };
    readonly ConfirmChangeClassPopup _confirmation;
    readonly Label _name = new(Theme.Type.Title) { Anchor = Anchor.Top, Place = new(0, -500), Wraps = false };
    readonly Label _about = new(Theme.Type.Body with { Size = 24 }) { Anchor = Anchor.Top, Place = new(0, -576), Size = new(380, 130), Align = Anchor.Top };
    readonly Label _reminder = new(Theme.Type.Body with { Colour = Colour.Muted }, Texts.General("choose_main_class_first"))
    {
        Anchor = Anchor.BottomRight, Place = new(-50, 40), Size = new(ClassCardPictures.ListWidth, 100), Align = Anchor.Centre,
        AutoSize = (Theme.Type.Smallest, 22),
    };

    readonly TextButton _equip, _done;
    SelectClassCustomDeckPopupParam _param = null!;
    DeckClassChoice _choice = new([-1, -1, -1]);
    int currentSlotIndex, currentClassID;

    public SelectClassCustomDeckPopup() : base(new(1700, 940), "select_main_class")
    {
        Panel.Place = new(0, -16);
        Panel.Add(new Node { Anchor = Anchor.TopLeft, Place = new(Left, 0), Size = default }.With(
            _badge = new(OnSelectClassSlot) { Anchor = Anchor.Top, Place = new(0, -90), Scale = new(1.3f) }, _name, _about,
            _equip = new("")
            {
                Name = "EquipClass", Anchor = Anchor.Top, Place = new(0, -806), Size = new(340, 84), Dye = Colour.Deed, Clicked = OnClickConfirm,
            }));
        Panel.Add(_list = new(OnSelect) { Anchor = Anchor.TopLeft, Place = new(2 * Left, -70) }, _passives, _cards, _reminder);
        _passives.SizeChanged += FitCards;
        Panel.Add(_done = new("", isCall: true)
        {
            Name = "ClassesDone", Anchor = Anchor.BottomRight, Place = new(-50, 50), Size = new(470, 84), Clicked = OnClickDone,
        });
        Add(_confirmation = new(OnChangeConfirmed, OnSwitchBack));
    }

    int[] Classes => _choice.Classes;

    public override void OnSetup(IPopupParam? param)
    {
        _param = (SelectClassCustomDeckPopupParam)param!;
        _choice = new(_param.Draft.Classes);
        _done.Caption.Text = Texts.General(_choice.HasMain ? "confirm" : "add_cards_btn");
        _list.Banned = _param.BannedClasses;
        _list.SelectFilter(0);
        OnSelectClassSlot(0);
    }

    /// <summary>Called by the close button and Escape. Asks for confirmation if there are unsaved changes.</summary>
    public override void Hide()
    {
        bool isNew = _choice.Accepted[0] < 0;
        if (isNew && _choice.HasMain) Message.Show(CommonPopupParam.ConfirmPopup(Abandon, "drop_deck_question"));
        else if (isNew) Abandon();
        else if (_choice.IsChanged) CustomDeckView.AskToSave(base.Hide, OnClickDone);
        else base.Hide();
    }

    protected override void WriteTexts() => Panel.Title = Texts.General(currentSlotIndex == 0 ? "select_main_class" : "select_sub_class");

    void Abandon()
    {
        base.Hide();
        _param.OnAbandoned();
    }

    void OnClickDone()
    {
        if (!_choice.HasMain)
        {
            FlashNoti.OnShow("main_class_required");
            return;
        }
        _param.OnBackFromSelectClass(Classes);
        base.Hide();
    }

    /// <summary>For an empty slot, selects the first class that the deck does not contain.</summary>
    void OnSelectClassSlot(int slotIndex)
    {
        if (slotIndex > 0 && !_choice.HasMain) return;
        currentSlotIndex = slotIndex;
        WriteTexts();
        OnSelect(Classes[slotIndex] > 0 ? Classes[slotIndex] : _list.Offered.Concat(FilterController.AllClasses).Except(Classes).First());
    }

    void OnSelect(int idClass)
    {
        int inSlot = Classes[currentSlotIndex];
        currentClassID = idClass;
        _name.Text = ClassBooks.Record(idClass).Name;
        _about.Text = ClassBooks.Record(idClass).Idea;
        (_equip.On, _equip.Caption.Text) =
            (inSlot > 0 || !Classes.Contains(idClass), Texts.General(inSlot < 1 ? "equip" : inSlot == idClass ? "remove" : "swap"));
        _equip.Subject = (currentSlotIndex, idClass);
        (_done.On, _reminder.On) = (_choice.HasMain, !_choice.HasMain);
        _badge.SetupUI(Classes, _param.Draft.Stored?.isFavorite == true, isError: false);
        _badge.SetHighLight(currentSlotIndex);
        _list.Show(Classes, currentSlotIndex, idClass);
        _passives.Init(Classes, currentSlotIndex, idClass);
        _cards.Show(idClass);
    }

    /// <summary>The cards use the space that the passives leave.</summary>
    void FitCards()
    {
        float top = RightTop + _passives.Height + Space.Large;
        _cards.Place = new(-50, -top);
        _cards.FitInto(Panel.Height - RightFoot - top);
    }

    void OnClickConfirm()
    {
        if (currentSlotIndex > 0 && currentClassID == Classes[0] && Classes[currentSlotIndex] > 0)
            Message.Show(new("notice", "swap_main_class_confirm", new ButtonData("confirm", ButtonType.Tier1, EquipClassToSlot)));
        else EquipClassToSlot();
    }

    void EquipClassToSlot()
    {
        if (!ClassChanger.IsDone(_choice.Equip(currentSlotIndex, currentClassID))) return;
        AudioController.SPlayAudioCue("gem_attached");
        OnSelectClassSlot(_choice.NextSlot);
        if (_param.Draft.CardsOutside(Classes) is { Count: > 0 } cards) _confirmation.OnShow(_choice.Replacements, cards);
    }

    void OnChangeConfirmed()
    {
        _choice.Accept();
        _param.OnBackFromSelectClass(Classes);
    }

    void OnSwitchBack()
    {
        _choice.SwitchBack();
        OnSelectClassSlot(_choice.NextSlot);
    }
}
