/*
 * Shows one slot of the hero as a column: the lantern, below it either the card of the borrowed
 * passive or a notice, and a button. SetData fills it and must be called again when the slot
 * changes. After that, the card's icon reports its charges through ChargesChanged, and ShowButton
 * swaps the two buttons accordingly. Clicks go to the TreeOfSoulsView, which opens the selection
 * or handles the locked slot.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>A slot on the page of slots, with the borrowed passive or the unlock condition below.</summary>
sealed class ChoosePassiveElement : Node
{
    const float PlateTop = -236;

    readonly TreeOfSoulsView _manager;
    readonly int _index;
    readonly SoulLantern heroIcon = new(220) { Anchor = Anchor.Top };
    readonly PassiveCard passiveObj = new(new(356, 352)) { Anchor = Anchor.Top, Place = new(0, PlateTop) };
    readonly Panel _notice = new(cornerRadius: CornerRadius.Card) { Anchor = Anchor.Top, Place = new(0, PlateTop), Size = new(300, 130) };
    readonly Label desTxt = new(Theme.Type.Body) { Size = new(256, 100), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 22) };
    readonly TextButton _change = new("") { Anchor = Anchor.Top, Size = new(220, 60) };
    readonly TextButton _add = new("") { Anchor = Anchor.Top, Size = new(220, 60), Dye = Colour.Deed };

    public ChoosePassiveElement(TreeOfSoulsView view, int index)
    {
        _manager = view;
        _index = index;
        Size = new(passiveObj.Width, 660);
        heroIcon.Name = $"Lantern {index}";
        _change.Name = $"Change {index}";
        // Shares the name of the other button, as ShowButton never shows both at once.
        _add.Name = $"Change {index}";
        heroIcon.Clicked = _change.Clicked = _add.Clicked = OnChange;
        passiveObj.Icon.ChargesChanged += ShowButton;
        Add(new Picture(Colour.Brass) { Anchor = Anchor.Top, Place = new(0, -200), Size = new(3, 50) });
        Add(passiveObj, _notice.With(desTxt), heroIcon, _change, _add);
    }

    /// <summary>
    /// Asked anew at each use, with the view's current GodLevel.
    /// </summary>
    bool IsOpen => DataAdditionalPassiveAPI.IsUnlockSlot(_manager.GodLevel, _index);

    public void SetData(IDPassiveData slot)
    {
        bool isFilled = IsOpen && slot.idPassive > 0;
        heroIcon.Show(IsOpen, slot.idCharacter);
        (passiveObj.On, _notice.On) = (isFilled, !isFilled);
        if (isFilled) passiveObj.Show(slot.idPassive, SoulLook.NameWithLevel(slot.idCharacter));
        (desTxt.Text, desTxt.Colour) = IsOpen ? (Texts.General("soul_tree_empty_slot"), Colour.Text) : (_manager.WhyLocked(_index), Colour.Muted);
        // The buttons sit just below whichever plate is visible: the card ends at -236 - 352 =
        // -588, the notice at -236 - 130 = -366.
        _add.Place = _change.Place = new(0, PlateTop - (isFilled ? passiveObj.Height : _notice.Height) - Space.Medium);
        _add.Caption.Text = _change.Caption.Text = Texts.General(isFilled ? "change" : "add");
        // Needed for an empty or locked slot, where the card is not filled and raises no event. It
        // reads passiveObj.On, so it must follow the assignment above.
        ShowButton();
    }

    /// <summary>The button is lit while the slot is empty or its passive has no charges left.</summary>
    void ShowButton()
    {
        // The hidden card may still hold the charges of an earlier passive, hence the check of On.
        // A locked slot shows neither button.
        bool isReady = passiveObj.On && passiveObj.Icon.Stack > 0;
        (_change.On, _add.On) = (isReady, IsOpen && !isReady);
    }

    void OnChange()
    {
        if (IsOpen) _manager.SwitchSelectGodView(_index);
        else _manager.OnClickPassiveLocked(_index);
    }
}
