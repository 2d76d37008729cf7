/*
 * Lets the player fill the slots of a hero from a draft. OnShow starts a BorrowingDraft for the
 * hero and slot, and lanterns, hero cells and passive cards all read from it. Choosing a lender or
 * passive asks the draft first: Answer redraws the page on success and explains a refusal
 * otherwise. Turn moves to another slot by arrow, swipe or lantern. Only Done calls Save and
 * returns to the page of slots.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>The page for selecting passives: the slots above, the lending heroes on the left, and the two passives of the selected hero on the right.</summary>
sealed class SelectGodViewContainer : Node
{
    const float Left = -450, Right = 450, Slide = 60;

    readonly TreeOfSoulsView _parent;
    readonly SoulLantern[] passiveIconElements = new SoulLantern[GameConfig.MAX_ADDITIONAL_SKILL_QUANTITY];
    readonly ScrollGrid<HeroIconElement> scroller;
    readonly Label desEnhancementTxt = new(Theme.Type.Note with { Size = 22 })
    {
        Anchor = Anchor.Top, Place = new(0, -26), Size = new(780, 34), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 22),
    };
    readonly SwipeArea swipeInput = new() { Size = new(820, 600) };
    readonly Label _lender = new(Theme.Type.Carved(40)) { Anchor = Anchor.Top, Place = new(0, -22), Wraps = false };
    readonly Label _hint = new(Theme.Type.Body with { Size = 28, Colour = Colour.Muted }) { Size = new(620, 300), Align = Anchor.Centre };
    readonly PassiveCard[] _cards = new PassiveCard[2];
    readonly TextButton _done = new("", isCall: true) { Name = "Done", Place = new(Right, -462), Size = new(460, 100) };
    /// <summary>
    /// Set by OnShow, which must run before any handler or Refresh.
    /// </summary>
    BorrowingDraft _draft = null!;
    /// <summary>
    /// The heroes behind the cells. FillHero looks them up by index, so the list must match the
    /// count given to the scroller.
    /// </summary>
    List<HeroCollectionData> _heroCollectionData = [];

    public SelectGodViewContainer(TreeOfSoulsView parent)
    {
        _parent = parent;
        Fill = true;
        On = false;
        _done.Clicked = OnClickDone;
        Add(new PopupShade(.6f));
        var slots = Add(new Row { Place = new(0, 364), Align = Anchor.Centre, Spacing = 56 });
        slots.Add(new RoundButton(MaterialIconKind.ChevronLeft, 32) { Name = "Previous slot", Clicked = () => Turn(-1) });
        // The loop variable is new in each round, so each click handler keeps its own slot.
        foreach (int slot in Enumerable.Range(0, passiveIconElements.Length))
            passiveIconElements[slot] = slots.Add(new SoulLantern(170) { Name = $"Slot {slot}", Clicked = () => OnClickSlot(slot) });
        slots.Add(new RoundButton(MaterialIconKind.ChevronRight, 32) { Name = "Next slot", Clicked = () => Turn(1) });
        scroller = new(HeroIconElement.CellSize, static () => new(), FillHero) { Anchor = Anchor.Bottom, Place = new(0, 20), Size = new(800, 660) };
        Add(new Panel { Place = new(Left, -130), Size = new(860, 750) }.With(desEnhancementTxt, scroller));
        Add(new Panel { Place = new(Right, -70), Size = new(860, 630) }.With(swipeInput.With(_lender, _hint)), _done);
        foreach (int i in Enumerable.Range(0, _cards.Length))
        {
            // The cards lie 258 apart and are 244 high, at 96 and -162, which leaves a gap of 14.
            _cards[i] = swipeInput.Add(new PassiveCard(new(760, 244)) { Name = $"Lent passive {i}", Place = new(0, 96 - 258 * i), ClickSound = "press" });
            // The passive is read at the click, because the same card shows different passives as
            // the lender changes.
            _cards[i].Clicked = () => OnChoosePassive(_cards[i].Icon.PassiveID);
        }
        // Swiping left goes to the next slot and right to the previous one. Other directions give
        // 0 steps.
        swipeInput.Swiped += direction => Turn(direction switch { SwipeDirection.Left => 1, SwipeDirection.Right => -1, _ => 0 });
    }

    /// <summary>
    /// A new draft is made on each opening, so choices left without Done are not carried over. The
    /// candidates must be fetched before the scroller shows its cells.
    /// </summary>
    public void OnShow(int slotIndex)
    {
        (On, _draft) = (true, new(_parent.IDCharacter, slotIndex));
        _heroCollectionData = _draft.Candidates();
        desEnhancementTxt.Text = Texts.General("god_enhancement_can_selected", DataAdditionalPassiveAPI.GetRequiredLevelToUnlock(0));
        (_hint.Text, _done.Caption.Text) = (Texts.General("choose_god_passives_des"), Texts.General("soul_tree_done"));
        scroller.Show(_heroCollectionData.Count);
        Refresh();
    }

    void FillHero(HeroIconElement element, int index)
    {
        var hero = _heroCollectionData[index];
        int id = hero.record.id;
        // Counts loans in the draft, not in the saved data, so the tag follows choices that are
        // not saved yet.
        element.SetData(hero, id == _draft.Current.idCharacter, DataAdditionalPassiveAPI.GetQuantityPassiveWithCharacter(_draft.Slots, id));
        // Replaces the handler on each filling, because a cell can be given another hero. The id
        // is captured for this filling.
        element.Clicked = () => Answer(_draft.ChooseLender(id), id);
    }

    void OnChoosePassive(int idPassive) => Answer(_draft.ChoosePassive(idPassive), _draft.Current.idCharacter);

    /// <summary>
    /// The lender is needed only for the message about a level that is too low, which names him.
    /// Refresh runs only on success, since a refusal has nothing new to show.
    /// </summary>
    void Answer(BorrowingRefusal refusal, int lender)
    {
        if (refusal == BorrowingRefusal.None) Refresh();
        else if (refusal == BorrowingRefusal.LendsBoth) Gate.Refuse(Texts.General("select_full_passive"));
        else
            Gate.Refuse(Texts.General("god_enhance_too_low_select_passive",
                CharacterNameLocalizer.GetCharacterNameLocalized(lender), DataAdditionalPassiveAPI.GetRequiredLevelToUnlock(0)));
    }

    void OnClickSlot(int slot)
    {
        // Turn expects a distance, not a slot: from slot 1 to slot 3 it gets 2, and from 3 to 0 it
        // gets -3.
        if (_draft.IsOpen(slot)) Turn(slot - _draft.Slot);
        else _parent.OnClickPassiveLocked(slot);
    }

    void Turn(int steps)
    {
        // If the draft reports no turn, the page is neither redrawn nor moved.
        if (!_draft.Turn(steps)) return;
        Refresh();
        // Only the sign of the steps counts, so a jump over several slots slides as far as a
        // single step, 60 to the matching side.
        swipeInput.SlideIn(new(Math.Sign(steps) * Slide, 0));
    }

    void OnClickDone()
    {
        // Saving comes before the switch, because the page of slots reads the saved data when it
        // is shown.
        _draft.Save();
        _parent.SwitchPassiveView();
    }

    /// <summary>
    /// Brings the whole page in line with the draft and is called after each accepted change. The
    /// scroller is refreshed too, since selection and loan counts in the cells depend on the draft.
    /// </summary>
    void Refresh()
    {
        foreach (var (slot, lantern) in passiveIconElements.Index())
        {
            lantern.Show(_draft.IsOpen(slot), _draft.Slots[slot].idCharacter, isSelected: slot == _draft.Slot);
            lantern.ShowPassive(_draft.Slots[slot].idPassive);
        }
        scroller.Refresh();
        SetChoosePassive(_draft.Current.idCharacter);
    }

    /// <summary>
    /// A lender below 1 means that none is chosen for this slot. Then the hint takes the place of
    /// the name and both cards.
    /// </summary>
    void SetChoosePassive(int lender)
    {
        _hint.On = lender < 1;
        _lender.On = lender > 0;
        _cards[0].On = lender > 0;
        _cards[1].On = lender > 0;
        if (lender < 1) return;
        _lender.Text = SoulLook.NameWithLevel(lender);
        foreach (var (card, passive) in _cards.Zip(ConfigController.ConfigCharacter.GetRecordByKeySearch(lender)!.lsPassiveData))
        {
            // Gives the slot in the draft that borrows this passive, or -1 if none does. With slot
            // 0 selected, a passive found in slot 2 gets the "elsewhere" note with the number 3,
            // as players count from 1.
            int slot = _draft.Slots.FindIndex(borrowed => borrowed.idPassive == passive.id);
            string note = slot < 0 ? "soul_tree_card_free" : slot == _draft.Slot ? "soul_tree_card_chosen" : "soul_tree_card_elsewhere";
            card.Show(passive.id, Texts.General(note, slot + 1), slot == _draft.Slot);
        }
    }
}
