/*
 * Builds the page once and fills it on each OnShow with the hero chosen in TreeOfSoulsView. OnShow
 * reads the saved slots, updates figure, level and buttons, and passes one slot to each
 * ChoosePassiveElement. Resetting replaces the saved data after a confirmation and runs OnShow
 * again. The page starts hidden.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Mirages;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>The page of slots: the hero below the tree, and a lantern for each slot.</summary>
sealed class PassiveViewContainer : Node
{
    /// <summary>Positions of the lanterns, relative to the middle of the lower edge.</summary>
    static readonly Vector2[] LanternPlaces = [new(-750, 806), new(-380, 786), new(380, 786), new(750, 806)];

    readonly TreeOfSoulsView _parent;
    readonly StandingFigure heroIcon = new(new(360, 400)) { Anchor = Anchor.Bottom, Place = new(0, TreeOfSoulsView.FloorHeight) };
    readonly TitleRibbon levelTxt = new() { Anchor = Anchor.Bottom, Place = new(0, 38) };
    readonly ChoosePassiveElement[] choosePassiveElements;
    readonly TextButton rectResetBtn, rectEnhanceBtn;
    readonly NewsMark notiEnhance = new(isReward: false) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6) };

    public PassiveViewContainer(TreeOfSoulsView parent)
    {
        _parent = parent;
        Fill = true;
        On = false;
        levelTxt.Dye(Colour.Dusk);
        Add(new Dust(70) { Size = new(1700, 800), Blocks = false }, heroIcon, levelTxt);
        // The number of places decides the number of slot elements, and OnShow reads one saved
        // slot for each. The places themselves are used only there, as targets of the slide.
        choosePassiveElements = [.. LanternPlaces.Select((_, slot) =>
            Add(new ChoosePassiveElement(parent, slot) { Anchor = Anchor.Bottom, Pivot = Anchor.Top }))];
        Add(rectResetBtn = new("", icon: MaterialIconKind.Restore)
        {
            Name = "Reset passives", Anchor = Anchor.Bottom, Place = new(-565, 32), Size = new(320, 76), Clicked = OnResetPassive,
        });
        Add(rectEnhanceBtn = new("", icon: MaterialIconKind.ArrowUpBoldCircle)
        {
            Name = "Enhance", Anchor = Anchor.Bottom, Place = new(565, 32), Size = new(320, 76), Dye = Colour.Deed, Clicked = parent.OnClickEnhance,
        });
        rectEnhanceBtn.Add(notiEnhance);
    }

    /// <summary>
    /// Call it whenever the hero or his saved slots may have changed, as the elements keep no link
    /// to the data. Reset can be pressed only if some slot has a lender, and the mark on the
    /// enhance button depends on whether the hero is in enhanceSets.
    /// </summary>
    public void OnShow()
    {
        On = true;
        int hero = _parent.IDCharacter;
        var slots = DataAdditionalPassiveAPI.GetPassiveData(hero).idPassive;
        heroIcon.Show(DataAPIController.GetEquippedSkinId(hero));
        levelTxt.Text = SoulLook.NameWithLevel(hero);
        (rectResetBtn.Caption.Text, rectEnhanceBtn.Caption.Text) = (Texts.General("soul_tree_reset"), Texts.General("enhance"));
        (rectResetBtn.Interactable, notiEnhance.On) = (slots.Exists(static slot => slot.idCharacter > 0), HeroCollection.enhanceSets.Contains(hero));
        foreach (var (i, element) in choosePassiveElements.Index())
        {
            element.SetData(slots[i]);
            // The lanterns arrive one after the other: the first without delay, the fourth after
            // three intervals.
            element.SlideIn(new(0, Space.Huge), LanternPlaces[i], i * Timing.CardInterval);
        }
    }

    /// <summary>
    /// The data is replaced only in the confirmed callback. OnShow must follow it to read the new
    /// slots, which also replays the slide and updates the reset button.
    /// </summary>
    void OnResetPassive() => Message.Show(CommonPopupParam.ConfirmPopup(() =>
    {
        DataAdditionalPassiveAPI.CreateNewData(_parent.IDCharacter);
        OnShow();
    }, "confirm_reset_additional_passive"));
}
